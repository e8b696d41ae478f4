namespace Clipcaster.Game.Core;

/// <summary>Puts shipped files where the game may write, before anything reads them.</summary>
public sealed class PreparePlatform : Component
{
    /// <summary>Files below the content folder that the player's folder gets a copy of.</summary>
    [Authored]
    List<string> m_streamingFiles = [];

    /// <summary>The one in the loaded scenes, made when there is none.</summary>
    public static PreparePlatform Get
    {
        get
        {
            var scenes = GameHost.Current.Scenes;
            return scenes.Find<PreparePlatform>() ?? new SceneObject("PreparePlatform").Add<PreparePlatform>();
        }
    }

    public bool IsCompleted { get; private set; }

    /// <summary>Runs once, when the preparation is done; whoever comes later asks <see cref="IsCompleted"/>.</summary>
    public Action? OnComplete { get; set; }

    /// <summary>Where to read a shipped file: the copy if this run has made one, since one from an earlier run may be out of date.</summary>
    public static string PathOf(string name)
    {
        var host = GameHost.Current;
        return Path.Join(host.Get<Copies>().Contains(name) ? host.Folders.Saves : host.Folders.Content, name);
    }

    public void Init()
    {
        // In a checkout the content isn't packed, and the files are read as they are.
        if (!TableSources.Exist)
            m_streamingFiles.ForEach(CopyFile);
        Run(Finish());
    }

    IEnumerator<Wait?> Finish()
    {
        yield return Yielder.EndOfFrame;
        IsCompleted = true;
        OnComplete?.Invoke();
    }

    void CopyFile(string name)
    {
        string target = Path.Join(Host.Folders.Saves, name);
        try
        {
            byte[] data = File.ReadAllBytes(Path.Join(Host.Folders.Content, name));
            Directory.CreateDirectory(Path.GetDirectoryName(target)!);
            Host.Get<Disk>().Write(target, data);
            Host.Get<Copies>().Add(name);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{Path.GetFileName(name)} cannot be loaded: {exception.Message}");
        }
    }

    sealed class Copies : HashSet<string>;
}
