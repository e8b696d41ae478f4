namespace Clipcaster.Game.World;

/// <summary>A way out: takes the player to a walk point of another place.</summary>
public sealed class InteractiveScene : InteractiveContextual
{
    [Authored]
    public WalkPointName destination { get; private set; } = new();

    /// <summary>Where the door of a home leads, depending on where the player lives.</summary>
    [Authored]
    Dictionary<Town, WalkPointName> destinationByTown = [];

    public override bool CanEnter => base.CanEnter && Get<InteractiveSceneDoor>() is null or { IsOpen: true };

    protected override void Execute() => GameStateChangeScene.TravelTo(destinationByTown.GetValueOrDefault(DataManager.get.saveGame.current_town, destination));
}
