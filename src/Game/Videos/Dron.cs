using Clipcaster.Engine.Scenes;

namespace Clipcaster.Game.Videos;

/// <summary>The drone that follows the player and films.</summary>
/// <remarks>Not built yet: it answers as in a new game.</remarks>
public sealed class Dron : Component
{
    /// <summary>It stays behind: drones may not fly here, or the player sent it away.</summary>
    public bool IsDetached { get; private set; }
    public bool canRecordDetached { get; private set; }

    public void SetDetachedMode(bool detached, bool canRecordAnyway) => (IsDetached, canRecordDetached) = (detached, canRecordAnyway);

    /// <summary>Takes on the look of the installed drone item.</summary>
    public void RefreshCosmetic(Action? onComplete) => onComplete?.Invoke();
}
