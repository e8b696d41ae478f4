namespace Clipcaster.Engine.Platform;

/// <summary>Where a game reads and writes. A test gives folders of its own.</summary>
/// <param name="Saves">Per user, kept between starts.</param>
/// <param name="Content">What the game ships; never written to.</param>
public sealed record GameFolders(string Saves, string Content)
{
    /// <summary>The folders of a player's machine. A checkout reads its own content folder, an installed game the one beside it.</summary>
    public static GameFolders Default()
    {
        // Saving makes the folder, and tells the player when it cannot.
        string home = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);
        return new GameFolders(Path.Combine(home, "Clipcaster"), FindContent());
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
