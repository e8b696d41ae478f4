using Clipcaster.Game.FreeRoam;

namespace Clipcaster.Game.Logic;

/// <summary>Mends the player's unicycle.</summary>
public sealed class DialogueActionFixMonocycle : ActionNode
{
    public override void ExecuteAction() => GameStateMonocycle.CalculateNextBreakDay();
}

/// <summary>Prepares this place's arcade machine for the player, or for matches of the machine against itself.</summary>
public sealed class ConfigAFKGameAction : ActionNode
{
    [Authored]
    bool playervsAI,
        canCancel,
        mayPlayAgain;

    /// <summary>The other fighter stands still and does not fight back.</summary>
    [Authored]
    bool player1Cheatting,
        player2Cheatting;

    /// <summary>From 0 to 1. Against the player the first counts.</summary>
    [Authored]
    float difficulty_AI_1,
        difficulty_AI_2;

    /// <summary>Starts the match at once. Otherwise the machine plays against itself until the player comes.</summary>
    [Authored]
    bool playNow,
        playLoopNow;

    public override void ExecuteAction()
    {
        if (FightGameAFKController.Instance is not { } machine)
            return;
        if (playervsAI)
            machine.ConfigPlayerVsAI(canCancel, difficulty_AI_1, player2Cheatting, player1Cheatting, mayPlayAgain);
        else
            machine.ConfigAIVsAI(difficulty_AI_1, difficulty_AI_2, player2Cheatting);
        if (playNow)
            machine.InitGame();
        else if (playLoopNow)
            machine.InitAIVsBotLoop();
    }
}
