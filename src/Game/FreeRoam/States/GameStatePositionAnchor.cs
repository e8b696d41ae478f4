using Clipcaster.Engine.Input;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.FreeRoam;

/// <summary>The player sits somewhere until they want to get up. Whoever opens the bag, the map, the camera or the pause meanwhile sits on afterwards.</summary>
public sealed class GameStatePositionAnchor : GameStateBase
{
    static readonly Action<InputContext> emptyHands = _ => PlayerManager.get.UnEquipItem();

    /// <summary>What the hint calls getting up.</summary>
    [Authored]
    LocaleKey label = LocaleKey.Parse("_ui_shortcuts_stand_up");

    /// <summary>The seat that the player has not left yet.</summary>
    PositionAnchor? seat;

    /// <summary>Sits on where a screen was opened from a seat.</summary>
    public static bool Resume()
    {
        var sitting = GameStateManager.get.GetGameState<GameStatePositionAnchor>(FreeRoamStates.Sitting)!;
        if (
            !sitting.seat.Exists()
            || GameStateManager.get.previousState is not GameStateUIGeneric
            || PlayerManager.get.CharacterBase is not { isAnchored: true } body
            || body.currentPositionAnchor != sitting.seat
        )
            return false;
        GameStateManager.get.ChangeGameState(FreeRoamStates.Sitting);
        return true;
    }

    public override void OnEnterImpl()
    {
        seat = PlayerManager.get.CharacterBase?.currentPositionAnchor;
        UIManager.get.ShowHUD();
        InputManager.get.EnableActionMap(InputManager.inputs.Walking);
        FreeRoamWays.Listen();
        InputManager.inputs.Walking.Unequip.Started += emptyHands;
        UIShortcutsPopup.Offer(InputManager.inputs.Walking.InteractionSouth, (seat?.leaveLabel ?? label).key, GetUp);
    }

    public override void OnUpdateImpl()
    {
        // The player also gets up by trying to walk, and when the day ends.
        if (InputManager.inputs.Walking.Move.Vector.Length() > 0.5f || TimeManager.get.IsMoreThanEndDayHour)
            GetUp();
    }

    public override void OnExitImpl()
    {
        FreeRoamWays.StopListening();
        InputManager.inputs.Walking.Unequip.Started -= emptyHands;
        UIShortcutsPopup.HideAll();
    }

    public void GetUp()
    {
        seat = null;
        GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
    }
}
