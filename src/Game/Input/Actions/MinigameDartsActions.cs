using Clipcaster.Engine.Input;

namespace Clipcaster.Game.Input;

/// <summary>The darts minigame.</summary>
public sealed class MinigameDartsActions(InputActionMap map) : ActionMapAccess(map)
{
    public InputAction Interact { get; } = map["Interact"];
    public InputAction Cancel { get; } = map["Cancel"];
    public InputAction Move { get; } = map["Move"];
}
