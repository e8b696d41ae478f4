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
    const int MostUnheard = 100;

    readonly List<LogLine> unheard = [];
    Action<LogLine>? written;
    bool writing;

    /// <summary>The first listener also gets what was written before it came, such as slips in files read at the start.</summary>
    public event Action<LogLine>? Written
    {
        add
        {
            written += value;
            foreach (var line in unheard)
                value?.Invoke(line);
            unheard.Clear();
        }
        remove => written -= value;
    }

    public void Write(LogLevel level, string message, object? context = null, string? stackTrace = null)
    {
        // A listener that logs would otherwise call itself for ever.
        if (writing)
            return;
        writing = true;
        try
        {
            var line = new LogLine(level, message, stackTrace ?? "", context);
            if (written != null)
                written(line);
            else if (unheard.Count < MostUnheard)
                unheard.Add(line);
        }
        finally
        {
            writing = false;
        }
    }
}
