using Clipcaster.Engine.Input;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Tests.Data;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Tests;

public sealed partial class TestGame
{
    /// <summary>Goes to bed at home and sleeps until the summary of the day shows.</summary>
    public void GoToBed()
    {
        PlayUntil(() => GameStateManager.get.currentState is GameStateIdle, what: "Walking");
        Use("Go to bed");
        FallAsleep();
    }

    /// <summary>For a player on the way into bed: insists, if it is still morning, and sleeps until the summary shows.</summary>
    public void FallAsleep()
    {
        PlayUntil(() => GameStateManager.get.currentState is GameStateSleepProgress, what: "Lying down");
        PlayUntil(() => UIManager.get.popups.IsAsking || IsOver(), what: "Sleep, or the question before it");
        if (UIManager.get.popups.IsAsking)
        {
            Play(0.5f);
            Click("Yes");
        }
        PlayUntil(() => IsOver() && UIManager.get.currentScreen is UIDailySummary, what: "The summary");

        static bool IsOver() => GameStateManager.get.currentState is GameStateDayEnds;
    }

    /// <summary>Confirms what the summary tells until the next morning has come.</summary>
    public void ReadSummary(Func<bool>? until = null)
    {
        until ??= () => QuorelController.IsLoading;
        for (int presses = 0; !until() && presses < 60; presses++)
        {
            Press(Key.Enter);
            Play(0.5f);
        }
        Assert.True(until(), "The summary never ended.");
    }

    /// <summary>Goes to bed, reads the summary and gets up.</summary>
    public void SleepThroughNight()
    {
        GoToBed();
        ReadSummary();
        PlayUntilLoaded();
    }

    /// <summary>Only the night's rules, without bed and screens: for a game that has no scene.</summary>
    public void ProcessNight()
    {
        // Tomorrow's happenings depend on who is in town.
        if (!NPCManager.get.Exists())
            SavedGame.Start("NPCManager");
        bool done = false;
        TimeManager.get.SleepNextDay(() => DataManager.get.ProcessEndDay(() => done = true));
        PlayUntil(() => done, 10, "The next morning");
    }
}
