/*
 * Copies the whole content folder into a temporary one, lets a test write or edit files there by
 * relative path, and deletes the copy on Dispose.
 */
namespace Clipcaster.Game.Tests;

/// <summary>The real content in a folder of its own, for a test that changes it.</summary>
public sealed class ContentCopy : IDisposable
{
    public ContentCopy()
    {
        // Folder is already set here, as property initialisers run before the constructor's body,
        // so PathOf can be used.
        string content = GameFolders.FindContent();
        foreach (string file in Directory.EnumerateFiles(content, "*", SearchOption.AllDirectories))
            File.Copy(file, PathOf(Path.GetRelativePath(content, file)));
    }

    public string Folder { get; } = Directory.CreateTempSubdirectory("clipcaster-content").FullName;

    public void Write(string file, string text) => File.WriteAllText(PathOf(file), text);

    public void Replace(string file, string old, string text)
    {
        string before = File.ReadAllText(PathOf(file));
        // Without this, a text that is not in the file would leave it unchanged and the test would
        // not notice.
        Assert.Contains(old, before);
        Write(file, before.Replace(old, text));
    }

    public void Dispose() => Directory.Delete(Folder, recursive: true);

    string PathOf(string file)
    {
        string path = Path.Combine(Folder, file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        return path;
    }
}
