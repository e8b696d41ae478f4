using System.Numerics;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Logic;

/// <summary>Moves the lid of a chest as its graph says.</summary>
public sealed class ChestLogic : Component
{
    const float OpenDegrees = 60;

    /// <summary>The lid, with its hinge along z.</summary>
    [Authored]
    SceneObject tapa = null!;

    [Authored]
    Interactive? interactive;

    [Authored]
    VisualLogicListener? listener;

    /// <summary>The one that it listens to.</summary>
    ChestVisualLogic? graph;

    public void Open() => tapa.LocalRotation = ValueText.Turn(0, 0, OpenDegrees);

    public void Close() => tapa.LocalRotation = Quaternion.Identity;

    public ChestVisualLogic? GetLogicData() =>
        interactive.Exists() ? (interactive as InteractiveLogicInteraction)?.logic as ChestVisualLogic : (ChestVisualLogic?)listener.OrNull()?.logic;

    // Closed before the graph starts, which reopens a chest that was left open.
    protected override void WhenCreated() => Close();

    protected override void WhenEnabled()
    {
        graph = GetLogicData();
        if (graph == null)
            return;
        graph.OnChestOpen += Open;
        graph.OnChestClose += Close;
    }

    protected override void WhenDisabled()
    {
        if (graph == null)
            return;
        graph.OnChestOpen -= Open;
        graph.OnChestClose -= Close;
    }
}
