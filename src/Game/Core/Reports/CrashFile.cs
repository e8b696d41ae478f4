namespace Clipcaster.Game.Core;

/// <summary>What the game leaves beside the saves when it crashes: the failure, and the lines before it.</summary>
public static class CrashFile
{
    /// <summary>The preference that tells which crash the player has heard of.</summary>
    const string ToldKey = "crash_told";

    public static string PathIn(GameHost host) => Path.Combine(host.Folders.Saves, "crash.txt");

    /// <summary>Answers what to tell the player.</summary>
    public static string Write(GameHost host, object failure)
    {
        string path = PathIn(host);
        try
        {
            Directory.CreateDirectory(host.Folders.Saves);
            var lines = host.Get<RecentLines>();
            File.WriteAllText(path, $"Clipcaster {host.Device.Version}, {host.Clock.UtcNow:u}\n{lines.Text}{lines.HideFolders($"{failure}")}\n");
            return $"Clipcaster has crashed. What happened stands in {path}";
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return $"Clipcaster has crashed, and {path} could not be written: {exception.Message}";
        }
    }

    /// <summary>The latest crash; empty when there was none.</summary>
    public static string Read(GameHost host)
    {
        try
        {
            return File.Exists(PathIn(host)) ? File.ReadAllText(PathIn(host)) : "";
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return "";
        }
    }

    /// <summary>Whether the game has crashed since this was asked last.</summary>
    public static bool IsNews(GameHost host)
    {
        string when = File.Exists(PathIn(host)) ? $"{File.GetLastWriteTimeUtc(PathIn(host)).Ticks}" : "";
        if (when == PlayerPrefsCustom.GetString(ToldKey))
            return false;
        PlayerPrefsCustom.SetString(ToldKey, when);
        PlayerPrefsCustom.Save();
        return when != "";
    }
}
