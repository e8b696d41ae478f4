using Clipcaster.Engine.Input;

namespace Clipcaster.Game.Input;

/// <summary>What the player can do while moving freely.</summary>
public sealed class WalkingActions(InputActionMap map) : ActionMapAccess(map)
{
    public InputAction Move { get; } = map["Move"];
    public InputAction ShowInventory { get; } = map["ShowInventory"];
    public InputAction ShowMobile { get; } = map["ShowMobile"];
    public InputAction Interact { get; } = map["Interact"];
    public InputAction Unequip { get; } = map["Unequip"];
    public InputAction Point { get; } = map["Point"];
    public InputAction Click { get; } = map["Click"];
    public InputAction TakePhoto { get; } = map["TakePhoto"];
    public InputAction StartStreaming { get; } = map["StartStreaming"];
    public InputAction Cancel { get; } = map["Cancel"];
    public InputAction InteractionSouth { get; } = map["InteractionSouth"];
    public InputAction InteractionEast { get; } = map["InteractionEast"];
    public InputAction InteractionNorth { get; } = map["InteractionNorth"];
    public InputAction InteractionWest { get; } = map["InteractionWest"];
    public InputAction HouseEdit { get; } = map["HouseEdit"];
    public InputAction Dance { get; } = map["Dance"];
    public InputAction ShowMap { get; } = map["ShowMap"];
    public InputAction OpenMission { get; } = map["OpenMission"];
    public InputAction ShowPause { get; } = map["ShowPause"];
    public InputAction ChangeHouseLights { get; } = map["ChangeHouseLights"];
    public InputAction Cheats { get; } = map["Cheats"];
    public InputAction TouchStart { get; } = map["TouchStart"];
    public InputAction TouchDelta { get; } = map["TouchDelta"];
}
