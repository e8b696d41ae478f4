using Clipcaster.Game.Input;
using Clipcaster.Game.World;

namespace Clipcaster.Game.FreeRoam;

/// <summary>Offers the night's sleep and, while the town has something yet to open, a doze until then.</summary>
public sealed class InteractiveBed : InteractiveContextual
{
    int? offeredHour;

    protected override void OnEnter()
    {
        base.OnEnter();
        if ((offeredHour = GameStateDoze.WakingHour) is not { } hour)
            return;
        string label = LocaleManager.getLiteral("_ui_shortcuts_doze", GameDateTime.GetHourString(hour, 1));
        ShowHint(InputManager.inputs.Walking.InteractionEast, label, () => GameStateManager.get.ChangeGameState(FreeRoamStates.Doze));
    }

    protected override void EachFrame()
    {
        if (State != EState.In || offeredHour == GameStateDoze.WakingHour)
            return;
        OnExit();
        OnEnter();
    }
}
