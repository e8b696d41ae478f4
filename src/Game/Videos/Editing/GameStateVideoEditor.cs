using Clipcaster.Game.Career;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>A visit to the editor. It costs energy only if the player changes something.</summary>
public sealed class GameStateVideoEditor : GameStateUIGeneric
{
    [Provides]
    public static readonly GlobalVars EffectsKnown = new("intro_entered_clip_edition");

    [Authored]
    float EditorEnergyCost = 10;

    [Authored]
    TimeEvent dayEndsEvent = null!;

    /// <summary>Whether the edit was changed in this visit, which then costs energy.</summary>
    public bool ConsumeEnergy { get; set; }

    /// <summary>Going on to publishing and coming back is one visit, and it was paid for on the way there.</summary>
    bool hasPaid;

    public float EnergyCost => EditorEnergyCost * (1 - DataManager.get.db.Badges.GetBadgeValueAsDecimal(BadgeType.Unstoppable));

    public static void Open(Video project)
    {
        PublishingStates.DataOf<UIVideoEditorData>(PublishingStates.Editor).Video = project;
        GameStateManager.get.ChangeGameState(PublishingStates.Editor);
    }

    public override void OnEnterImpl()
    {
        var game = DataManager.get;
        ConsumeEnergy = false;
        hasPaid = GameStateManager.get.previousState?.Name == PublishingStates.Publish.ToString();
        if (!hasPaid && !game.energy.HasEnergy(EnergyCost))
        {
            NotificationManager.get.AddError("_error_message_not_enough_energy");
            GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
            return;
        }

        if (game.db.VideoEffectPurchase.Count > 0)
            game.db.Variable.SetVariable(EffectsKnown, 1);
        base.OnEnterImpl();
        RegisterListener(dayEndsEvent, _ => GameStateManager.get.ChangeGameState(FreeRoamStates.DayEnds));
        // The clock stands still during the story's first lessons.
        if (!Gates.WorkTires.IsSet)
            TimeManager.get.TimeScale = ETimeScale.X0;
    }

    public override void OnExitImpl()
    {
        if (ConsumeEnergy && !hasPaid)
            DataManager.get.energy.ModifyEnergy(-EnergyCost);
        base.OnExitImpl();
        RemoveListener(dayEndsEvent);
        DataManager.get.inventory.CheckingAllObsolescenceItems();
    }
}
