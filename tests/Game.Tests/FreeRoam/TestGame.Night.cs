using System.Numerics;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Navigation;
using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.House;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests;

public sealed partial class TestGame
{
    /// <summary>Goes to bed at home and sleeps until the summary of the day shows.</summary>
    public void GoToBed()
    {
        PlayUntil(() => GameStateManager.get.currentState is GameStateIdle, what: "Walking");
        Use("Go to bed");
        PlayUntil(() => UIManager.get.currentScreen is UIDailySummary, what: "The summary");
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
}
