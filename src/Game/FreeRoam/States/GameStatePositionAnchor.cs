using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.FreeRoam;

/// <summary>The player sits or lies somewhere, until they want to get up.</summary>
public sealed class GameStatePositionAnchor : GameStateBase
{
    /// <summary>What the hint calls getting up.</summary>
    [Authored]
    LocaleKey label = LocaleKey.Parse("_ui_shortcuts_stand_up");

    public override void OnEnterImpl()
    {
        InputManager.get.EnableActionMap(InputManager.inputs.UI);
        UIShortcutsPopup.Offer(InputManager.inputs.UI.Cancel, label.key, GetUp);
    }

    public override void OnUpdateImpl()
    {
        // The player also gets up by trying to walk, and when the day ends.
        if (InputManager.inputs.UI.Move.Vector.Length() > 0.5f || TimeManager.get.IsMoreThanEndDayHour)
            GetUp();
    }

    public override void OnExitImpl() => UIShortcutsPopup.HideAll();

    static void GetUp() => GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
}
