using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Input;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.FreeRoam;

/// <summary>The player picks one of the dances they know, and dances it on the spot until they stop or walk off.</summary>
public sealed class GameStateDancing : GameStateBase
{
    /// <summary>Whether the keys that chose the dance have been released, so that the next press means walking.</summary>
    bool mayWalkOff;
    bool isDancing;

    public static bool KnowsAnyDance => DataManager.get.db.DancesUnlocked.Count > 0;

    public override void OnEnterImpl()
    {
        isDancing = mayWalkOff = false;
        PlayerManager.get.UnEquipItem();
        UIManager.get.HideHUD();
        InputManager.get.RegisterInputAction(InputManager.inputs.UI.Cancel, OnDanceCancel);
        ((UIDancingMenuPopup)UIManager.get.popups.ShowPopup(PopupType.UIRadialMenu)!).ShowMenu(Begin);
    }

    public override void OnUpdateImpl()
    {
        bool steers = InputManager.inputs.UI.Navigate.IsPressed;
        mayWalkOff |= isDancing && !steers;
        if ((mayWalkOff && steers) || TimeManager.get.IsMoreThanEndDayHour)
            OnStopDance();
    }

    public override void OnExitImpl()
    {
        UIManager.get.popups.HidePopup(PopupType.UIRadialMenu);
        InputManager.get.RemoveInputAction(InputManager.inputs.UI.Cancel, OnDanceCancel);
        UIShortcutsPopup.HideAll();
    }

    static void OnStopDance() => GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);

    static void OnDanceCancel(InputContext context) => OnStopDance();

    void Begin(Dances? dance)
    {
        isDancing = dance != null;
        if (!isDancing)
        {
            OnStopDance();
            return;
        }
        PlayerManager.get.Player!.TurnTo(Quaternion.Identity, 0.3f).Eased(Ease.OutSine);
        UIShortcutsPopup.Offer(InputManager.inputs.UI.Cancel, "_ui_dance_stop", OnStopDance);
    }
}
