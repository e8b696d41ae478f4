using Clipcaster.Engine.Interface;
using Clipcaster.Game.Input;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Videos;

/// <summary>The drone's view of a take: what the audience wants, the goals, the hand and the clips made so far.</summary>
public sealed class UIVODGame : Component
{
    const int MostTrends = 5;

    [Authored]
    UIReactionOptions hand = null!;

    [Authored]
    UIReactionEvent request = null!;

    [Authored]
    UIEmojisScore goals = null!;

    [Authored]
    UIVideoClipGeneration clips = null!;

    [Authored]
    UICommonTrendingPanel trendsPanel = null!;

    [Authored]
    Label otherTrends = null!;

    /// <summary>The box for the video's trends, hidden while it has none.</summary>
    [Authored]
    SceneObject trendsBox = null!;

    [Authored]
    Label screenplayTitle = null!;

    [Authored]
    Label levelText = null!;

    [Authored]
    Label clipsCount = null!;

    /// <summary>Tells what the raised card does besides bringing moods.</summary>
    [Authored]
    SceneObject effectSelectedRoot = null!;

    [Authored]
    Label effectTitle = null!;

    [Authored]
    Label effectDescription = null!;

    /// <summary>The request and the hand. Whoever pauses cannot think it over in peace while the time stands still.</summary>
    [Authored]
    CanvasGroup words = null!,
        cards = null!;

    [Authored]
    RecordingLight recordingLight = null!;

    [Authored]
    UICommonShortcuts shortcuts = null!;

    VODGame game = null!;

    /// <summary>The card that has landed on the table in this round.</summary>
    public ReactionState? PlayedCard { get; private set; }

    public bool IsTimeUp => request.IsTimeUp;

    public void Setup(VODGame running, List<TrendName> trends, Action onPause)
    {
        game = running;
        effectSelectedRoot.SetActive(false);
        hand.Setup(game, OnReactionFocus, OnCardThrown, card => PlayedCard = card);
        goals.Setup(game.emojisScore);
        clips.Setup(game.gameEvents.Count);
        trendsPanel.ShowBest(trends, MostTrends, otherTrends);
        trendsBox.SetActive(trendsPanel.GetNumTrends() > 0);
        screenplayTitle.Text = game.screenplay.screenplayName.locale;
        levelText.Text = UIScreenplayInfoPanel.NameOf(game.level);
        ShowRound(1);
        // The presses themselves reach the raised card; these only tell of them.
        shortcuts.ShowShortcut(InputManager.inputs.UI.ButtonsSubmit, "_ui_vod_play_card", null);
        shortcuts.ShowShortcut(InputManager.inputs.UI.DpadRight, "_ui_vod_choose_card", null);
        shortcuts.ShowShortcut(InputManager.inputs.UI.Cancel, "_ui_vod_pause", onPause);
        game.reactionOptions.OnReactionsOptionsLoaded += _ => request.StartCountdown();
        SoundManager.get.PlaySound("record_start");
    }

    /// <summary>Shows the event that has just been loaded; its time runs once the cards are dealt.</summary>
    public void StartReactEvent()
    {
        PlayedCard = null;
        ShowRound(game.Round);
        clips.ShowRecording(game.Round - 1);
        request.StartEvent(game.reactionEvent, game.Demands, game.reactionTime);
    }

    public void EndReactEvent()
    {
        hand.HideReactions();
        request.EndEvent();
        OnReactionFocus(null);
    }

    public float GetTimeLeft() => request.TimeLeft;

    public void ShowClip(VideoClip clip, List<Emoji> matchedEmojis) => clips.AddClip(clip, matchedEmojis);

    public void StopRecording()
    {
        clipsCount.Text = LocaleManager.getLiteral("_ui_vod_capture_round_complete");
        recordingLight.Enabled = false;
        SoundManager.get.PlaySound("record_stop");
    }

    /// <summary>While the audience waits, nobody studies what it asks and the cards.</summary>
    protected override void EachFrame() => words.Alpha = cards.Alpha = UIManager.get.popups.IsAsking || request.IsPlayerAway ? 0 : 1;

    void ShowRound(int round) => clipsCount.Text = LocaleManager.getLiteral("_ui_vod_capture_round", $"{round}/{game.gameEvents.Count}");

    /// <summary>A card thrown in time counts, however long it flies.</summary>
    void OnCardThrown()
    {
        request.StopCountdown();
        effectSelectedRoot.SetActive(false);
    }

    void OnReactionFocus(ReactionState? card)
    {
        goals.ShowPreview(card != null ? game.Preview(card) : []);
        // A card that merely lies in the middle of the hand would read as the answer.
        request.OnReactionFocus(hand.IsDealing ? null : card);
        effectSelectedRoot.SetActive(card?.Reaction.effect != null);
        if (card?.Reaction.effect is { } effect)
        {
            string does = effect.GetDescription();
            effectTitle.Text = card.Reaction.reactionName.locale;
            effectDescription.Text = game.SpoilsClip(card) ? LocaleManager.getLiteral("_card_effect_without_mood", does) : does;
        }
    }
}
