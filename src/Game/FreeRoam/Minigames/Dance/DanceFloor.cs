using Clipcaster.Game.Npcs;
using Clipcaster.Game.World;

namespace Clipcaster.Game.FreeRoam;

/// <summary>Where the player can challenge the town's dancer, once she has arrived in the place.</summary>
public sealed class DanceFloor : InteractiveContextual
{
    [Authored]
    ClipcasterID rival;

    /// <summary>The camera of a duel.</summary>
    [Authored]
    public SceneObject view { get; private set; } = null!;

    public StoryNPCController? Rival => NPCManager.get.GetStoryNPCByID(rival) is { } person && person.IsInscene(SceneManager.get.currentScene) ? person : null;

    public override bool CanEnter => base.CanEnter && Rival is { } dancer && !dancer.Walk.IsWalking();
}
