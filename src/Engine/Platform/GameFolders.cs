namespace Clipcaster.Engine.Platform;

/// <summary>Where a game reads and writes. A test gives folders of its own.</summary>
/// <param name="Saves">Per user, kept between starts.</param>
/// <param name="Content">What the game ships; never written to.</param>
public sealed record GameFolders(string Saves, string Content)
{
    /// <summary>What can be made again at any time. The system may empty it.</summary>
    public string Cache { get; init; } = Path.Combine(Saves, "Cache");

    /// <summary>The folders of a player's machine. A checkout reads its own content folder, an installed game the one beside it.</summary>
    public static GameFolders Default()
    {
        // Saving makes the folder, and tells the player when it cannot.
        string home = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);
        string saves = Path.Combine(home, "Clipcaster");
        return new GameFolders(saves, FindContent()) { Cache = FindCache() is { } caches ? Path.Combine(caches, "Clipcaster") : Path.Combine(saves, "Cache") };
    }

    /// <summary>Where the system's programs keep such things; none where it has no such place.</summary>
    static string? FindCache()
    {
        string home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile, Environment.SpecialFolderOption.DoNotVerify);
        return OperatingSystem.IsWindows() || home == "" ? null
            : OperatingSystem.IsMacOS() ? Path.Combine(home, "Library", "Caches")
            : Environment.GetEnvironmentVariable("XDG_CACHE_HOME") is { } chosen && Path.IsPathRooted(chosen) ? chosen
            : Path.Combine(home, ".cache");
    }

    /// <summary>The nearest "content" folder at or above the program.</summary>
    public static string FindContent()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
        {
            var content = Path.Combine(folder.FullName, "content");
            if (Directory.Exists(content))
                return content;
        }
        return Path.Combine(AppContext.BaseDirectory, "content");
    }
}
