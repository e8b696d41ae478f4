using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.FreeRoam;

/// <summary>The arcade machine: sets up matches, shows them on its monitor, and decides what follows each.</summary>
public sealed class FightGameAFKController : Component
{
    const float SecondsBeforeFight = 2,
        SecondsOfResult = 4;

    /// <summary>The levels at which it plays against itself to draw a crowd.</summary>
    const float LoopLevel1 = 0.3f,
        LoopLevel2 = 1;

    [Authored]
    FighterDataAFK fighterData = new();

    [Authored]
    AIDataAFK AIData = new();

    [Authored]
    Template uiMonitorScreenPref = null!;

    /// <summary>The computer opponent's level in an ordinary match.</summary>
    [Authored]
    float difficulty_bot;

    /// <summary>Tells whether player 1 has won, after every match but those that only draw a crowd.</summary>
    [Authored]
    BoolEvent onPlayer1Win = null!;

    [Authored]
    GameAFKStartsEvent onStartsGame = null!;

    [Authored]
    InteractiveContextual interactiveContextual = null!;

    float difficulty_AI_1,
        difficulty_AI_2;
    bool playervsAI,
        player1Cheatting,
        player2Cheatting,
        canPlayMoreThanOne,
        loopAIvsBot,
        loopAIvsBotAfterPlayer;
    FrameTask? delayAction;

    /// <summary>The cabinet of this place, if it has one.</summary>
    public static FightGameAFKController? Instance => GameHost.Current.Scenes.FindAll<FightGameAFKController>().FirstOrDefault();

    /// <summary>The camera that shows the machine to the player.</summary>
    [Authored]
    public SceneObject view { get; private set; } = null!;

    public FightGameAFK? fightGame { get; private set; }
    public bool canCancel { get; private set; }

    public void ConfigPlayerVsAI(bool mayCancel, float level, bool player2Cheats, bool player1Cheats, bool mayPlayAgain)
    {
        (playervsAI, canCancel, canPlayMoreThanOne) = (true, mayCancel, mayPlayAgain);
        (difficulty_AI_1, difficulty_AI_2, player1Cheatting, player2Cheatting) = (level, level, player1Cheats, player2Cheats);
        interactiveContextual.Enabled = true;
        interactiveContextual.OfferAnew(onlyOnce: !mayPlayAgain);
    }

    public void ConfigAIVsAI(float level1, float level2, bool player2Cheats)
    {
        (playervsAI, canCancel) = (false, false);
        (difficulty_AI_1, difficulty_AI_2, player1Cheatting, player2Cheatting) = (level1, level2, false, player2Cheats);
        interactiveContextual.Enabled = false;
    }

    /// <summary>Begins the match that was configured, in place of any other.</summary>
    public void InitGame()
    {
        loopAIvsBot = false;
        var match = new FightGameAFK(fighterData, AIData, Host.Random);
        if (playervsAI)
            match.InitPlayervsAI(difficulty_AI_2, player2Cheatting, player1Cheatting);
        else
            match.InitAIvsAI(difficulty_AI_1, difficulty_AI_2, player2Cheatting);
        Setup(match);
    }

    /// <summary>Lets it play against itself from now on, unless a match is on.</summary>
    public void InitAIVsBotLoop()
    {
        if (fightGame != null)
            return;
        loopAIvsBot = true;
        var match = new FightGameAFK(fighterData, AIData, Host.Random);
        match.InitAIvsAI(LoopLevel1, LoopLevel2, player2Cheats: false);
        Setup(match);
    }

    /// <summary>Gives up, which counts as a defeat. Before and after the fight it only walks away.</summary>
    public void ExitGame()
    {
        if (!canCancel)
            return;
        if (fightGame is { IsActive: true })
            fightGame.EndGame(player1Won: false);
        else
            EndGame();
    }

    /// <summary>Takes the match off the monitor and goes on with whatever is next.</summary>
    public void EndGame()
    {
        if (fightGame == null)
            return;
        delayAction?.Stop();
        fightGame = null;
        UIManager.get.monitorScreens.HideScreen();
        loopAIvsBotAfterPlayer |= playervsAI && !canPlayMoreThanOne && !loopAIvsBot;
        // A state that is being left has given up the machine already.
        if (GameStateManager.get.currentState is GameStateMinigameAFK { IsPlaying: true })
            GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
        if (!playervsAI && !loopAIvsBot)
            InitGame();
        else if (loopAIvsBot || loopAIvsBotAfterPlayer)
            InitAIVsBotLoop();
    }

    protected override void WhenEnabled() => ConfigPlayerVsAI(mayCancel: true, difficulty_bot, player2Cheats: false, player1Cheats: false, mayPlayAgain: true);

    protected override void EachFrame() => fightGame?.UpdateGame(Host.Clock.Delta);

    void Setup(FightGameAFK match)
    {
        fightGame = match;
        var monitor = (UIMonitorAFK)UIManager.get.monitorScreens.ShowScreen(uiMonitorScreenPref, MonitorScreenID.AFKBar, extraID: 0, delayHide: 0)!;
        monitor.Setup(match);
        match.onGameEnded += OnEndGame;
        StartDelayAction(match.StartCombat, SecondsBeforeFight);
        onStartsGame.Broadcast(new GameAFKStartsEventData(playervsAI, loopAIvsBot, loopAIvsBotAfterPlayer));
    }

    void OnEndGame(bool player1Won)
    {
        StartDelayAction(EndGame, SecondsOfResult);
        if (!loopAIvsBot)
            onPlayer1Win.Broadcast(new BoolEventData(player1Won));
    }

    /// <summary>Runs a step after a delay, in place of any step that still waits.</summary>
    void StartDelayAction(Action step, float seconds)
    {
        delayAction?.Stop();
        delayAction = Run(Utils.DelayedFunction(step, seconds));
    }
}
