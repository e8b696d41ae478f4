using Clipcaster.Game.Npcs;
using Clipcaster.Game.World;

namespace Clipcaster.Game.FreeRoam;

/// <summary>Where the player can challenge the town's dancer, once she has arrived in the place.</summary>
public sealed class DanceFloor : InteractiveContextual
{
    /// <summary>Seconds on foot after which a duel is offered. Whoever hurries through her talk or lesson would begin one unasked.</summary>
    const float SecondsToSettle = 1.5f;

    [Authored]
    ClipcasterID rival;

    double lastBusy = double.NegativeInfinity;

    /// <summary>The camera of a duel.</summary>
    [Authored]
    public SceneObject view { get; private set; } = null!;

    public StoryNPCController? Rival => NPCManager.get.GetStoryNPCByID(rival) is { } person && person.IsInscene(SceneManager.get.currentScene) ? person : null;

    public override bool CanEnter => base.CanEnter && Rival is { } dancer && !dancer.Walk.IsWalking() && Host.Clock.Time - lastBusy >= SecondsToSettle;

    protected override void EachFrame()
    {
        if (GameStateManager.get.OrNull() is { IsInIdleState: false })
            lastBusy = Host.Clock.Time;
    }
}
