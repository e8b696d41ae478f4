namespace Clipcaster.Game.Core;

/// <summary>The latest lines of the log, for whoever has to find out why something failed.</summary>
public sealed class RecentLines : IHostService
{
    const int Capacity = 80;

    readonly Queue<string> entries = new();
    (string Path, string Alias)[] folders = [];

    /// <summary>Oldest first, a line each.</summary>
    public string Text => string.Concat(entries.Select(entry => entry + "\n"));

    /// <summary>The player's own folders bear their name, and what is written here may leave the machine.</summary>
    public string HideFolders(string text)
    {
        foreach (var (path, alias) in folders)
            if (path.Length > 1)
                text = text.Replace(path, alias);
        return text;
    }

    public bool Mentions(string text) => entries.Any(entry => entry.Contains(text));

    void IHostService.Attach(GameHost host)
    {
        folders =
        [
            (host.Folders.Saves, "[saves]"),
            (host.Folders.Content, "[content]"),
            (Environment.GetFolderPath(Environment.SpecialFolder.UserProfile, Environment.SpecialFolderOption.DoNotVerify), "[home]"),
        ];
        host.Log.Written += Take;
    }

    void Take(LogLine line)
    {
        if (line.Level == LogLevel.Warning)
            return;
        Keep($"{line.Level} {line.Message}");
        if (line.Level == LogLevel.Exception)
            Keep(line.StackTrace);
    }

    void Keep(string entry)
    {
        if (entries.Count == Capacity)
            entries.Dequeue();
        entries.Enqueue(HideFolders(entry));
    }
}
