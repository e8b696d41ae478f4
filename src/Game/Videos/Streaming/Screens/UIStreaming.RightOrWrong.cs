using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Channels;
using Clipcaster.Game.Input;

namespace Clipcaster.Game.Videos;

/// <summary>
/// Lines rise through the lanes, and the one at the top wants its answer before the next pushes it out. An answer is
/// judged the moment it is heard, before anything moves, so a slow frame loses none.
/// </summary>
public sealed partial class UIStreaming
{
    /// <summary>For so many seconds after a line has slipped away, a wrong answer was meant for that one and costs no second miss.</summary>
    const float LateAnswer = 0.3f;

    readonly List<EmojiScoreState> goals = [];

    [Authored]
    List<UIStreamingLane> lanes = [];

    [Authored]
    UIStreamingColumn column = null!;

    /// <summary>Runs out with the time of the line at the top.</summary>
    [Authored]
    Bar timeLeft = null!;

    [Authored]
    ArrowDragController mobileSwipeController = null!;

    [Authored]
    CircleDrawer mobileCircleDrawerController = null!;

    StreamComposer composer = null!;
    double lateUntil;

    public IReadOnlyList<EmojiScoreState> Goals => goals;
    public int CompletedGoals => goals.Count(goal => goal.IsComplete());

    /// <summary>The line that waits for an answer now.</summary>
    public ChatComment? Asking => column.Top is { Asks: not null, IsResponded: false } line ? line : null;

    static InputAction[] StreamingActions => [.. InputsPattern.Directions, Keys.AlternateButton1, Keys.TapClick];

    /// <summary>Content binds this to the stream's event.</summary>
    public void OnDisplayNewStreamingComment(GameEventData data)
    {
        if (Audience.GetNextChatLog() is not { } row)
            return;
        if (Asking is { } missed)
        {
            gameStateStream.CommmentNotAnswered();
            Miss(missed);
            lateUntil = Host.Clock.Time + LateAnswer;
        }
        var line = composer.Compose(new ChatComment(row, row.type == ChatLogType.Good ? Audience.GetNewDonationAmount() : 0));
        if (!line.IsBlank)
            line = line with { Words = Audience.DrawWords(row.type) };
        column.Add(line, goals[line.Lane].Emoji.color);

        if (column.Top is { Asks: null })
            Audience.ResetStreak();
        if (column.Top is { IsOfPattern: true })
            gameStateStream.StartUsingPattern();
        else
            gameStateStream.StopUsingPattern();
    }

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        foreach (var action in StreamingActions)
            InputManager.get.RegisterInputAction(action, UpdateCombo);
    }

    protected override void WhenDisabled()
    {
        foreach (var action in StreamingActions)
            InputManager.get.OrNull()?.RemoveInputAction(action, UpdateCombo);
        base.WhenDisabled();
    }

    protected override void EachFrame() => timeLeft.Value = Asking != null ? gameStateStream.TimeLeftToAnswer : 0;

    void SetUpLanes(ScreenplayLevel level)
    {
        goals.AddRange(level.emojisAmount.Take(lanes.Count).Select(goal => new EmojiScoreState(goal)));
        foreach (var (index, lane) in lanes.Index())
            lane.Setup(goals.ElementAtOrDefault(index), () => PressLane(index));
        composer = new StreamComposer(goals, InputsPattern.TranscribePatterns());
        // Both controllers see every stroke; each answers only its own kind of chat line.
        mobileSwipeController.AddArrowDrawnCallback(AnswerBySwipe);
        mobileCircleDrawerController.AddCircleDrawnCallback(AnswerByDrawing);
    }

    void UpdateCombo(InputContext context)
    {
        // The pointer answers by lanes and strokes.
        if (context.Control?.Device is not (Mouse or Touchscreen))
            Answer(context.Action == Keys.AlternateButton1 ? Keys.TouchCircle : context.Action);
    }

    /// <summary>A click on the lane of a line gives whatever that line asks for.</summary>
    void PressLane(int lane) => Answer(Asking is { Asks: { } asked } line && line.Lane == lane ? asked : InputsPattern.Directions[lane]);

    void AnswerBySwipe(InputAction arrow)
    {
        if (Asking?.Asks != Keys.TouchCircle)
            Answer(arrow);
    }

    /// <summary>What is no circle is no answer: it may be a stray click, or a circle of which slow frames have left three corners.</summary>
    void AnswerByDrawing(InputAction shape)
    {
        if (shape == Keys.TouchCircle && Asking?.Asks == shape)
            Answer(shape);
    }

    void Answer(InputAction given)
    {
        if (!gameStateStream.IsLive || Asking is not { } line)
            return;
        if (given == line.Asks)
            Hit(line);
        else if (Host.Clock.Time >= lateUntil)
        {
            gameStateStream.WrongAnswer();
            lanes[line.Lane].Zone.ShowIncorrect();
            Miss(line);
        }
    }

    void Hit(ChatComment line)
    {
        column.RespondComment(isRight: true);
        Audience.RecieveDonation(line.donation);
        donations.Show(Audience.totalMoneyRecievedByDonations);
        gameStateStream.CorrectAnswer();
        var goal = goals[line.Lane];
        goal.AddEmoji(goal.Emoji, Audience.GetComboBufferMultiplier());
        lanes[line.Lane].ShowHit();
        UpdateComboBuffer();
        if (CompletedGoals == goals.Count)
            gameStateStream.EndStreaming(allcomplete: true);
    }

    /// <summary>A goal that is reached loses nothing.</summary>
    void Miss(ChatComment line)
    {
        column.RespondComment(isRight: false);
        var goal = goals[line.Lane];
        goal.AddEmoji(goal.Emoji, -(int)MathF.Round(DataManager.get.streaming.CommentFailEmojisBase * goal.CurrentAmount / 100));
        UpdateComboBuffer();
    }
}
