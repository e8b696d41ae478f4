namespace Clipcaster.Game;

/// <summary>Writes the content folder of an installed game: everything as it is written, but the tables enciphered.</summary>
public static class ContentPack
{
    /// <summary>Answers why the folder cannot be used, or null when it is written.</summary>
    public static string? Write(string folder)
    {
        // What an earlier pack has left would be shipped as if it were content.
        if (Directory.Exists(folder) && Directory.EnumerateFileSystemEntries(folder).Any())
            return $"The folder '{folder}' is not empty.";
        string content = GameHost.Current.Folders.Content;
        foreach (string file in Directory.GetFiles(content, "*", SearchOption.AllDirectories))
        {
            string name = Path.GetRelativePath(content, file);
            if (name.Split(Path.DirectorySeparatorChar)[0] == TableSources.FolderName)
                continue;
            string target = Path.Combine(folder, name);
            Directory.CreateDirectory(Path.GetDirectoryName(target)!);
            File.Copy(file, target);
        }
        DAOLoader.Pack(folder);
        return null;
    }
}
