using Clipcaster.Engine.Scenes;
using Clipcaster.Game.Core;

namespace Clipcaster.Game.World;

/// <summary>A door that leads to another scene.</summary>
public sealed class InteractiveSceneDoor : Component
{
    /// <summary>Opens or closes the door for this time.</summary>
    public void CheckCalendar(GameDateTime time) { }
}
