using Clipcaster.Engine.Interface;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.DevTools;

/// <summary>Where somebody is at this hour, on a button that leads there.</summary>
public sealed class UICheatsLocation : Component
{
    [Authored]
    UIButtonBase _buttonTeleport = null!;

    [Authored]
    Caption _textLocation = null!;

    StoryNPCController? _npc;

    /// <summary>The point they stand on, or else the one that their day sends them to.</summary>
    WalkPointName? CurrentWalkpoint =>
        _npc.OrNull() is { } npc ? npc.CharBase.currentPositionAnchor.OrNull()?.Get<WalkPoint>()?.wpName ?? npc.Walk.GetActiveCalendar()?.WalkPoint : null;

    public void Initialize(ClipcasterID id)
    {
        _npc = NPCManager.get.GetStoryNPCByID(id);
        if (CurrentWalkpoint is { WalkPointScene: not SceneType.None and var scene } point)
        {
            _textLocation.Text = $"{scene} > {point.ToString().Replace(scene.ToString(), "").TrimStart('_')}";
            return;
        }
        _buttonTeleport.Interactable = false;
        _textLocation.Text = "No found";
        Object.GetInChildren<Label>(includeInactive: true)!.Colour = Theme.Coral;
    }

    /// <summary>The testers' screen opens again on arrival.</summary>
    public void OnTeleport()
    {
        if (CurrentWalkpoint is not { } point)
            return;
        Log.Info($"OnTeleport( {_npc!.clipcasterID} )");
        GameStateManager.get.InitialGameStateSaved = GameStateManager.get.currentState!.Name;
        GameStateChangeScene.TravelTo(point);
    }
}
