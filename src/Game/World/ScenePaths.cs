using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Platform;

namespace Clipcaster.Game.World;

/// <summary>The ways between all walk points of the world.</summary>
public sealed class ScenePaths : DataAsset
{
    /// <summary>The ways of the running game, once the settings have brought them up.</summary>
    public static ScenePaths? get => GameHost.Current.Get<Slot>().Paths;

    /// <summary>Closes the homes of the other towns to everyone who walks.</summary>
    public void LockOtherHomePaths(Town currentTown) { }

    sealed class Slot
    {
        public ScenePaths? Paths;
    }
}
