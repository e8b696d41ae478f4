namespace Clipcaster.Game.Career;

/// <summary>A part of the Depot that is there once it is built, with the builders' mess in its place meanwhile.</summary>
public abstract class NetworkScenery : QuorelInitializer
{
    [Authored]
    protected int level = 1;

    [Authored]
    SceneObject built = null!,
        works = null!;

    /// <summary>What the tram company left there, until the builders come.</summary>
    [Authored]
    SceneObject? leftover;

    protected static NetworkManager Network => DataManager.get.network;

    protected abstract int LevelBuilt { get; }
    protected abstract bool IsNextUnderWay { get; }

    public void Refresh()
    {
        built.SetActive(LevelBuilt >= level);
        works.SetActive(LevelBuilt == level - 1 && IsNextUnderWay);
        leftover?.SetActive(!built.ActiveSelf && !works.ActiveSelf);
    }

    protected override void InitImpl() => Refresh();
}
