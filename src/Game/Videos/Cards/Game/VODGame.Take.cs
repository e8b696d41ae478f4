using Clipcaster.Game.Career;

namespace Clipcaster.Game.Videos;

/// <summary>
/// The rules of one take. For each event: <see cref="LoadNextReactionEvent"/>, <see cref="DealHand"/>, and then either
/// <see cref="OnReactionSelected"/> or <see cref="OnCountdownEnds"/>. Pauses, pictures and poses are the recording state's. The
/// seconds for an answer are reactTime in "Screenplays/Recordings.xml".
/// </summary>
public sealed class VODGame
{
    /// <summary>How often one event may be answered again. Played cards come back, so a small deck could otherwise repeat it for ever.</summary>
    const int MostRepeats = 3;

    readonly List<Emoji> lastMatches = [];
    int nextReactionEvent;
    ReactionState? lastPlayed;

    /// <summary>How often the event has been answered without moving on.</summary>
    int repeats;

    public VODGame(Screenplay screenplay, ScreenplayLevel level)
    {
        (this.screenplay, this.level) = (screenplay, level);
        reactionTime = level.reactTime + DataManager.get.db.Badges.GetBadgeValue(BadgeType.Crupier, 0);
        reactionOptions = new ReactionOptionsController(ReactionUnlockedDAO.GetAllReactions(screenplay), level, effect => effect.ApplyEffect(this));
        emojisScore = new EmojisScoreController(level);
        parametersScore = new ParametersScoreController(level);
        gameEvents = ReactionEventsController.GenReactionEvents(screenplay, level);
    }

    /// <summary>The take that is being played; none outside of one.</summary>
    public static VODGame? get => (GameStateManager.get.currentState as GameStateCaptureVideoPoses)?.VODGame;

    public Screenplay screenplay { get; }
    public ScreenplayLevel level { get; }
    public ReactionOptionsController reactionOptions { get; }
    public EmojisScoreController emojisScore { get; }
    public ParametersScoreController parametersScore { get; }
    public List<ReactionEvent> gameEvents { get; }

    /// <summary>Seconds for each answer.</summary>
    public int reactionTime { get; }

    public ReactionEvent reactionEvent { get; private set; } = null!;

    /// <summary>What the event asks for, as far as it is among the goals.</summary>
    public List<EmojiAmountOp> Demands { get; private set; } = [];

    /// <summary>Number of the event being played, from 1.</summary>
    public int Round => nextReactionEvent;

    /// <summary>Set when the next card may not lower any goal.</summary>
    public bool ignoreNextNegativeEvents { get; set; }

    /// <summary>The shares of the time that were left at each answer, added up.</summary>
    public float totalTimeLeft { get; private set; }

    /// <summary>Whether the time has run out at least once.</summary>
    public bool MissedAnEvent { get; private set; }

    public int GoalsReached => emojisScore.EmojisNeededState.Count(goal => goal.IsComplete());

    /// <summary>The effect of the card just played, if it acts before the next event.</summary>
    public ReactionEffect? PendingEffect => lastPlayed?.Reaction.effect is { liveTime: ReactionEffectLiveTime.Immediate } effect ? effect : null;

    /// <summary>Goes on to the next event, unless the last card stays with this one. False when the take is over.</summary>
    public bool LoadNextReactionEvent()
    {
        PendingEffect?.ApplyEffect(this);
        var effect = lastPlayed?.Reaction.effect;
        if (repeats == 0)
        {
            if (nextReactionEvent >= gameEvents.Count)
                return false;
            reactionEvent = gameEvents[nextReactionEvent++];
            Demands = reactionEvent.emojies.FindAll(demand => level.emojisAmount.Exists(goal => goal.emoji == demand.emoji));
        }
        if (effect?.liveTime == ReactionEffectLiveTime.NoNegativeEvent)
            effect.ApplyEffect(this);
        return true;
    }

    public void DealHand() => reactionOptions.LoadReactionOptions(reactionEvent, lastPlayed);

    /// <summary>What a card would do to the goals now.</summary>
    public List<GoalChange> Preview(ReactionState card) =>
        EmojisScoreController
            .GetChanges(card, Demands, !ignoreNextNegativeEvents)
            .ConvertAll(change => change with { IsGoalReached = !emojisScore.IsOpen(change.Emoji) });

    /// <summary>Whether its clip would be worth nothing, whatever else the card does: it has no mood that is wanted now.</summary>
    public bool SpoilsClip(ReactionState card) =>
        card.Reaction.effect?.StaySameRound() != true && ParametersScoreController.GetScoreScript(card, Demands).Score <= 0;

    /// <param name="timeLeft">Seconds that the countdown still showed.</param>
    public CardAnswer OnReactionSelected(ReactionState card, float timeLeft)
    {
        lastPlayed = card;
        if (card.Reaction.effect is { liveTime: ReactionEffectLiveTime.NextDeckCard } effect)
            effect.ApplyEffect(this);
        if (PendingEffect == null)
            totalTimeLeft += timeLeft / reactionTime;

        reactionOptions.ReactionSelected(card);
        emojisScore.AddReactionScore(card, Demands, !ignoreNextNegativeEvents);
        ignoreNextNegativeEvents = false;
        var (score, matched) = parametersScore.AddScore(card, Demands);
        lastMatches.AddRange([.. matched.Except(lastMatches)]);

        repeats = card.Reaction.effect?.StaySameRound() == true && repeats < MostRepeats ? repeats + 1 : 0;
        var answer = new CardAnswer(card.Reaction, reactionEvent, score, [.. lastMatches], StaysInRound: repeats > 0);
        if (!answer.StaysInRound)
            lastMatches.Clear();
        return answer;
    }

    public CardAnswer OnCountdownEnds()
    {
        (lastPlayed, repeats, MissedAnEvent) = (null, 0, true);
        lastMatches.Clear();
        return new CardAnswer(null, reactionEvent, 0, []);
    }
}
