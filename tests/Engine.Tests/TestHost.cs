using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Platform;

namespace Clipcaster.Engine.Tests;

/// <summary>A host with folders of its own. An error in the log fails the test that caused it.</summary>
public sealed class TestHost : HeadlessHost
{
    readonly string folder;
    readonly List<string> errors = [];

    TestHost(string folder)
        : base(new GameFolders(Path.Combine(folder, "saves"), Path.Combine(folder, "content")), seed: 7)
    {
        this.folder = folder;
        ContentTypes.Add(typeof(TestHost).Assembly);
        Log.Written += line =>
        {
            if (line.Level >= LogLevel.Error)
                errors.Add(line.Message);
        };
    }

    /// <summary>Starts a host whose content folder holds these files.</summary>
    public static TestHost Start(params (string Path, string Text)[] files)
    {
        string folder = Directory.CreateTempSubdirectory("clipcaster-test").FullName;
        Directory.CreateDirectory(Path.Combine(folder, "content"));
        foreach (var (path, text) in files)
        {
            string file = Path.Combine(folder, "content", path);
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllText(file, text);
        }
        return new TestHost(folder);
    }

    public void Steps(int count, float seconds = 1f / 30)
    {
        for (int i = 0; i < count; i++)
            Step(seconds);
    }

    /// <summary>The errors so far, which the test expected.</summary>
    public string[] TakeErrors()
    {
        string[] taken = [.. errors];
        errors.Clear();
        return taken;
    }

    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(folder, recursive: true);
        Assert.Empty(errors);
    }
}
