using Clipcaster.Game.Characters;
using Clipcaster.Game.Input;
using Clipcaster.Game.Items;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.FreeRoam;

/// <summary>The player puts out the light and falls asleep, which ends the day.</summary>
public sealed class GameStateSleepProgress : GameStateWorkProgress
{
    [Authored]
    GenericEvent switchHouseLightsOff = null!;

    [Authored]
    GenericEvent resetHouseLights = null!;

    List<InventoryItemType> onBedsideTable = [];

    public override void OnEnterImpl()
    {
        if (!TimeManager.get.IsBeforeNoon)
        {
            FallAsleep();
            return;
        }
        // Asked before noon: the player wakes beside the bed, where one press too many would cost the whole day.
        InputManager.get.EnableActionMap(InputManager.inputs.UI);
        UIManager.get.popups.Ask(
            "_ui_question_sleep_early",
            "_common_yes",
            "_common_no",
            FallAsleep,
            () => GameStateManager.get.ChangeGameState(FreeRoamStates.Idle),
            losesSomething: true
        );
    }

    protected override bool OnProgressCompleted()
    {
        GameStateManager.get.ChangeGameState(FreeRoamStates.DayEnds);
        return false;
    }

    protected override void OnCancelProgress()
    {
        resetHouseLights.Broadcast();
        onBedsideTable.Reverse();
        onBedsideTable.ForEach(type => PlayerManager.get.PlayerCustomizer!.ActiveBodyPart(type, active: true));
    }

    void FallAsleep()
    {
        switchHouseLightsOff.Broadcast();
        // A mask hides what is worn below it, so it goes first. The morning dresses the player anew.
        onBedsideTable = PlayerManager.get.PlayerCustomizer!.TakeOff(InventoryItemType.Mask, InventoryItemType.Hat, InventoryItemType.Glasses);
        SoundManager.get.PlaySound("falling_asleep");
        base.OnEnterImpl();
    }
}
