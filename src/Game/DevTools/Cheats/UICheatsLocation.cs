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
        GameStateManager.get.InitialGameStateSaved = GameStateManager.get.currentState!.Name;
        QuorelController.Instance.Run(Visit(_npc!.clipcasterID, point));
    }

    /// <summary>The root runs it, since this screen stays behind.</summary>
    static IEnumerator<Wait?> Visit(ClipcasterID id, WalkPointName point)
    {
        var leaving = SpawnerManager.get.Player;
        GameStateChangeScene.TravelTo(point);
        while (leaving.Exists() || QuorelController.IsLoading)
            yield return null;
        // The person may be at a festival or still on the way, so the player is put beside them rather than on their walk point.
        PlayerWarp.Beside(id);
    }
}
