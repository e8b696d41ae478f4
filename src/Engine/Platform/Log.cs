namespace Clipcaster.Engine.Platform;

/// <summary>Writes to the log of the running game.</summary>
public static class Log
{
    public static void Info(string message, object? context = null) => GameHost.Current.Log.Write(LogLevel.Log, message, context);

    public static void Warning(string message, object? context = null) => GameHost.Current.Log.Write(LogLevel.Warning, message, context);

    public static void Error(string message, object? context = null) => GameHost.Current.Log.Write(LogLevel.Error, message, context);

    public static void Exception(Exception exception, object? context = null) =>
        GameHost.Current.Log.Write(LogLevel.Exception, $"{exception.GetType().Name}: {exception.Message}{Where(context)}", context, exception.StackTrace);

    static string Where(object? context) =>
        context switch
        {
            Scenes.Component component => $" (in {component.GetType().Name} of {component.Object.Path})",
            Scenes.SceneObject item => $" (in {item.Path})",
            _ => "",
        };
}
