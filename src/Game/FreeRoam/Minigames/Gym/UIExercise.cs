using Clipcaster.Game.Career;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Input;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.FreeRoam;

/// <summary>One exercise: taps fill a bar that drains by itself. A full bar counts towards more energy for good.</summary>
public sealed class UIExercise : UIScreen
{
    const float SecondsOfResult = 1.8f;

    /// <summary>The clock stops after these, an hour and a half of the day, so that a slow hand does not lose the whole day.</summary>
    const float SecondsOfClock = 3.5f;

    /// <summary>A frame brings one tap at most, so a slow one must not drain more than a tap makes up for.</summary>
    const float LongestDrain = 0.1f;

    /// <summary>What the bar loses in a second, and gains by a tap.</summary>
    [Authored]
    float exerciseDecreaseSpeed = 0.05f,
        exerciseIncreaseSpeed = 0.05f;

    [Authored]
    float exerciseBarValue = 0.35f;

    /// <summary>The level of the bar from which it begins to drain.</summary>
    [Authored]
    float valueToStartMinigame = 0.1f;

    /// <summary>How fast the clock runs from the first tap on, without the fitness badge and with it.</summary>
    [Authored]
    ETimeScale clockSpeed,
        clockSpeedWhenFit;

    [Authored]
    GenericEvent miniGameExerciseFinishedSuccess = null!;

    [Authored]
    UIWorldTooltipsEnergyMinigame tooltip = null!;

    [Authored]
    UICommonShortcuts shortcuts = null!;

    bool thresholdReached;
    bool minigameInProgress = true;
    bool hasPushed;

    /// <summary>Grows with each tap and fades; the body moves as fast as this.</summary>
    float effort;

    public TrendName currentTrend { get; set; }

    static EnergyDataManager Energy => DataManager.get.energy;

    protected override void WhenStarted()
    {
        tooltip.SetTooltip(PlayerManager.get.Player);
        tooltip.ShowExercises(Energy.GetCurrentExercises, Energy.exercisesToLevelUp);
        shortcuts.ShowShortcut(InputManager.inputs.UI.TouchTap, "_ui_gym_push", increaseBar);
        shortcuts.ShowShortcut(InputManager.inputs.UI.Cancel, "_ui_minigame_leave", Leave);
    }

    protected override void EachFrame()
    {
        float delta = Host.Clock.Delta;
        effort *= MathF.Exp(-3 * delta);
        PlayerManager.get.animator!.Speed = effort;
        if (minigameInProgress && thresholdReached && (exerciseBarValue -= exerciseDecreaseSpeed * MathF.Min(delta, LongestDrain)) <= 0)
            Run(CompleteExercise(success: false));
        tooltip.SetExerciseValue(exerciseBarValue);
        if (minigameInProgress && thresholdReached)
            tooltip.Cheer(exerciseBarValue);
        MinigameStates.EndAtNight();
    }

    protected override void WhenDestroyed()
    {
        base.WhenDestroyed();
        PlayerManager.get.OrNull()?.animator.OrNull()?.Speed = 1;
        if (!minigameInProgress)
            InputManager.get.OrNull()?.RestoreInputs();
    }

    /// <summary>Whoever has not begun gets back what it would have cost.</summary>
    void Leave()
    {
        if (!hasPushed)
            Energy.ModifyEnergy(Energy.GetEnergyToExercise());
        OnDoCancelAction();
    }

    void increaseBar()
    {
        if (!minigameInProgress)
            return;
        hasPushed = true;
        effort += 0.6f;
        exerciseBarValue = MathF.Min(1, exerciseBarValue + exerciseIncreaseSpeed);
        tooltip.ActivePulse();
        SoundManager.get.PlaySound("vod_tick", pitch: 0.7f + exerciseBarValue);
        if (!thresholdReached && exerciseBarValue >= valueToStartMinigame)
        {
            thresholdReached = true;
            TimeManager.get.TimeScale = DataManager.get.db.Badges.HasBadge(BadgeType.Fitness) ? clockSpeedWhenFit : clockSpeed;
            CallLater(SecondsOfClock, () => TimeManager.get.TimeScale = ETimeScale.X0);
        }
        if (exerciseBarValue >= 1)
            Run(CompleteExercise(success: true));
    }

    IEnumerator<Wait?> CompleteExercise(bool success)
    {
        minigameInProgress = false;
        // A player who is still hammering the key would begin the next exercise.
        InputManager.get.PauseInputs();
        TimeManager.get.TimeScale = ETimeScale.X0;
        SoundManager.get.PlaySound(success ? "gain" : "lose");
        tooltip.ShowResult(success);
        if (success)
        {
            if (Energy.GetCurrentMaxEnergy < Energy.MaxEnergy)
            {
                Energy.SetNewExerciseNumber(Energy.GetCurrentExercises + 1);
                tooltip.ShowExercises(Energy.GetCurrentExercises, Energy.exercisesToLevelUp);
                Energy.CheckIfEnergyHasToLevelUp();
            }
            if (currentTrend != TrendName.None)
                DataManager.get.trends.ShowTrendActivePoint(currentTrend, showOnNextScene: false, moreThanOneTrend: false);
            miniGameExerciseFinishedSuccess.Broadcast();
        }
        yield return Wait.Seconds(SecondsOfResult);
        GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
    }
}
