namespace Clipcaster.Game.World;

/// <summary>A place whose art depends on the state of the game.</summary>
public abstract class MultipleSceneConfig : SceneConfig
{
    public override string ArtSceneName => GetArtSceneName() ?? "";

    /// <summary>None for a place that has no art at present.</summary>
    protected abstract string? GetArtSceneName();
}
