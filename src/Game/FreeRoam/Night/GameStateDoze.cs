using Clipcaster.Game.Characters;
using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.FreeRoam;

/// <summary>The player lies in bed while the clock hurries on. Nothing is skipped, so the town and the channel go on as ever.</summary>
public sealed class GameStateDoze : GameStateBase
{
    /// <summary>On the player's clock: the shops open, and the dancer comes to the beach.</summary>
    static readonly int[] wakingHours = [10, 16];

    int? until;

    /// <summary>When a doze that began now would end; none once there is nothing left to wait for.</summary>
    public static int? WakingHour
    {
        get
        {
            foreach (int hour in wakingHours)
                if (TimeManager.get.Time.Hour + TimeManager.UIHourOffset < hour)
                    return hour;
            return null;
        }
    }

    public override void OnEnterImpl()
    {
        until = WakingHour;
        InputManager.get.EnableActionMap(InputManager.inputs.UI);
        PlayerManager.get.DisableWalking();
        if (until is not { } hour)
            return;
        // A press too many would cost hours. Whoever meant it only has to confirm.
        string question = LocaleManager.getLiteral("_ui_question_doze", GameDateTime.GetHourString(hour, 1));
        UIManager.get.popups.Ask(question, "_common_yes", "_common_no", NodOff, GetUp);
    }

    public override void OnUpdateImpl()
    {
        if (!UIManager.get.popups.IsAsking && (until == null || until != WakingHour))
            GetUp();
    }

    public override void OnExitImpl()
    {
        TimeManager.get.TimeScale = ETimeScale.X1;
        UIShortcutsPopup.HideAll();
    }

    static void NodOff()
    {
        TimeManager.get.TimeScale = ETimeScale.X50;
        UIShortcutsPopup.Offer(InputManager.inputs.UI.Cancel, "_ui_shortcuts_stand_up", GetUp);
    }

    static void GetUp() => GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
}
