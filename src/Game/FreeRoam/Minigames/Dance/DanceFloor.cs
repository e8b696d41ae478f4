using System.Numerics;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.World;

namespace Clipcaster.Game.FreeRoam;

/// <summary>Where the player can challenge the town's dancer, once she has come to it.</summary>
public sealed class DanceFloor : InteractiveContextual
{
    /// <summary>Metres within which she counts as being there.</summary>
    const float Near = 3.5f;

    [Authored]
    ClipcasterID rival;

    /// <summary>The camera of a duel.</summary>
    [Authored]
    public SceneObject view { get; private set; } = null!;

    public StoryNPCController? Rival => NPCManager.get.GetStoryNPCByID(rival) is { } person && person.IsInscene(SceneManager.get.currentScene) ? person : null;

    public override bool CanEnter => base.CanEnter && Rival is { } dancer && Vector3.Distance(dancer.Object.Position, Object.Position) < Near;
}
