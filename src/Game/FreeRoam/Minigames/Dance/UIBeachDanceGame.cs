using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;
using SkiaSharp;

namespace Clipcaster.Game.FreeRoam;

/// <summary>The rounds of a dance duel: the rival shows a row of arrows that grows by one each round, and the player repeats it in time.</summary>
public sealed class UIBeachDanceGame : UIScreen
{
    const float Pause = 0.5f,
        SecondsBeforeRound = 1,
        SecondsBeforeTutorial = 1.5f;

    [Provides]
    static readonly GlobalVars tutorialSeen = new("Dancing_Challenge_tutorial_seen");

    readonly List<ArrowType> actions = [];

    [Authored]
    Bar timeSlider = null!;

    [Authored]
    SceneObject dpadImage = null!,
        tutorialPanel = null!;

    /// <summary>Names the round, then whose turn it is.</summary>
    [Authored]
    Label title = null!;

    [Authored]
    SceneObject titlePanel = null!;

    /// <summary>Has a dot for each arrow of the round.</summary>
    [Authored]
    SceneObject steps = null!;

    [Authored]
    Template stepDot = null!;

    [Authored]
    UICommonShortcuts m_shortcutsPanel = null!;

    [Authored]
    ArrowDragController mobileArrowController = null!;

    GameStateUIBeachDanceGame gameState = null!;
    List<UIDanceArrow> arrows = [];
    int entered;
    bool hasStumbled;

    public int currentRound { get; private set; }

    /// <summary>Whether it is the player's turn.</summary>
    public bool inputActivated { get; private set; }

    static UIActions Keys => InputManager.inputs.UI;

    /// <summary>In the order of <see cref="ArrowType"/>.</summary>
    static InputAction[] Directions => [Keys.DPAdUp, Keys.DPadDown, Keys.DPadLeft, Keys.DpadRight];

    public void StartGame(GameStateUIBeachDanceGame state)
    {
        gameState = state;
        arrows = Object.GetAllInChildren<UIDanceArrow>(includeInactive: true);
        mobileArrowController.AddArrowDrawnCallback(OnArrowDragged);
        m_shortcutsPanel.ShowShortcut(Keys.Cancel, "_ui_minigame_leave", OnDoCancelAction);
        Run(Duel());
    }

    public void RegistrerPlayerAction(ArrowType type)
    {
        if (!inputActivated)
            return;
        hasStumbled = type != actions[entered];
        Flash(type, !hasStumbled);
        Mark(entered++, hasStumbled ? Theme.Coral : Theme.Teal);
        inputActivated = !hasStumbled && entered < actions.Count;
    }

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        foreach (var direction in Directions)
            InputManager.get.RegisterInputAction(direction, OnArrowPressed);
    }

    protected override void WhenDisabled()
    {
        base.WhenDisabled();
        foreach (var direction in Directions)
            InputManager.get.OrNull()?.RemoveInputAction(direction, OnArrowPressed);
    }

    void OnArrowPressed(InputContext context) => OnArrowDragged(context.Action);

    void OnArrowDragged(InputAction direction) => RegistrerPlayerAction((ArrowType)Array.IndexOf(Directions, direction));

    IEnumerator<Wait?> Duel()
    {
        if (!tutorialSeen.IsSet)
            yield return Run(ShowTutorial());
        int rounds = gameState.initialRounds + TimeManager.get.Time.Year;
        while (currentRound < rounds && !hasStumbled)
        {
            gameState.StopDancePlayer();
            yield return Run(ShowNextRound(rounds));
            yield return Run(ShowActions());
            yield return Run(ShowPlayerTurn());
        }
        // The result has been decided, so the player can't leave without it any more.
        IsActiveCancelCallback = false;
        m_shortcutsPanel.Object.Parent!.SetActive(false);
        Announce(LocaleManager.getLiteral(hasStumbled ? "_ui_duel_lost" : "_ui_duel_won"));
        gameState.Finish(hasWon: !hasStumbled);
    }

    IEnumerator<Wait?> ShowTutorial()
    {
        yield return Wait.Seconds(SecondsBeforeTutorial);
        tutorialPanel.SetActive(true);
        yield return Wait.Callback(done => m_shortcutsPanel.ShowShortcut(Keys.TouchTap, "_ui_shortcuts_continue", done));
        m_shortcutsPanel.HideShortcut(Keys.TouchTap);
        tutorialPanel.SetActive(false);
        DataManager.get.db.Variable.SetVariable(tutorialSeen, 1);
    }

    IEnumerator<Wait?> ShowNextRound(int rounds)
    {
        yield return Wait.Seconds(SecondsBeforeRound);
        currentRound++;
        while (actions.Count < gameState.initialSequenceButtonActions + currentRound - 1)
        {
            actions.Add((ArrowType)Host.Random.Range(0, (int)ArrowType.MAX));
            stepDot.Instantiate(steps);
        }
        ClearMarks();
        dpadImage.SetActive(true);
        timeSlider.Object.SetActive(false);
        Announce($"{LocaleManager.getLiteral("_ui_common_round")} {currentRound} / {rounds}");
        yield return Wait.Seconds(gameState.roundTitleTime);
    }

    IEnumerator<Wait?> ShowActions()
    {
        Announce(LocaleManager.getLiteral("_ui_duel_watch"));
        yield return GameStateUIBeachDanceGame.NextBeat;
        gameState.StartDanceZiggy();
        // By the clock rather than wait after wait, whose lost frames would add up and leave the beat.
        double next = Host.Clock.Time;
        for (int i = 0; i < actions.Count; i++)
        {
            Flash(actions[i], isRight: null);
            Mark(i, Theme.Sun);
            next += gameState.timeDpadFocusedButton + Pause;
            yield return Wait.Until(() => Host.Clock.Time >= next);
        }
        gameState.StopDanceZiggy();
    }

    IEnumerator<Wait?> ShowPlayerTurn()
    {
        ClearMarks();
        Announce(LocaleManager.getLiteral("_ui_duel_your_turn"));
        timeSlider.Value = 1;
        timeSlider.Object.SetActive(true);
        // Arrows count at once, though the timer only starts after the title.
        (entered, inputActivated) = (0, true);
        gameState.StartDancePlayer();
        double end = Host.Clock.Time + gameState.playerTurnTitleTime + gameState.timeToAnswer;
        while (inputActivated && Host.Clock.Time < end)
        {
            timeSlider.Value = (float)(end - Host.Clock.Time) / gameState.timeToAnswer;
            yield return null;
        }
        if (!inputActivated)
            yield break;
        (inputActivated, hasStumbled) = (false, true);
        SoundManager.get.PlaySound("streaming_error");
    }

    void Flash(ArrowType type, bool? isRight)
    {
        arrows.ForEach(arrow => arrow.SwitchOff());
        arrows.Find(arrow => arrow.type == type)!.Flash(gameState.timeDpadFocusedButton, isRight);
    }

    void Announce(string text)
    {
        title.Text = text;
        // Switched off and on, so that it pops up again.
        titlePanel.SetActive(false);
        titlePanel.SetActive(true);
    }

    void Mark(int step, SKColor colour) => steps.Children[step].Get<Panel>()!.Colour = colour;

    void ClearMarks()
    {
        for (int i = 0; i < actions.Count; i++)
            Mark(i, Theme.GlassTrack);
    }
}
