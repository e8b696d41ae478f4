namespace Clipcaster.Engine.Platform;

public enum LogLevel
{
    Log,
    Warning,
    Error,
    Assert,
    Exception,
}

public readonly record struct LogLine(LogLevel Level, string Message, string StackTrace, object? Context);

/// <summary>Takes the lines of one running game and hands them to whoever listens.</summary>
public sealed class GameLog
{
    bool writing;

    public event Action<LogLine>? Written;

    public void Write(LogLevel level, string message, object? context = null, string? stackTrace = null)
    {
        // A listener that logs would otherwise call itself for ever.
        if (writing)
            return;
        writing = true;
        try
        {
            Written?.Invoke(new LogLine(level, message, stackTrace ?? "", context));
        }
        finally
        {
            writing = false;
        }
    }
}
