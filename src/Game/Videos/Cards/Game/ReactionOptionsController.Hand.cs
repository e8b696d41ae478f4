using Clipcaster.Game.Trends;

namespace Clipcaster.Game.Videos;

/// <summary>
/// The deck and the hand of one take. The opening and the closing round have a pile each, which runs dry; the rounds in between share
/// one hand, and a pile that is stacked anew when it has nothing to give. The hand has StartAndEndNumberOfCards of
/// "tables/GameBalance/videos.tsv" at the ends, and the cardsHand of its ScreenplayLevel in between.
/// </summary>
public sealed partial class ReactionOptionsController
{
    readonly List<Reaction> allCards;
    readonly Action<ReactionEffect> applyEffect;
    readonly int maxReactions;
    readonly List<ReactionInfo> midEntries;
    readonly List<ReactionInfo> reactsInfoStart;
    readonly List<ReactionInfo> reactsInfoMid = [];
    readonly List<ReactionInfo> reactsInfoEnd;
    readonly List<ReactionState> hand = [];
    readonly List<ReactionState> reactionsUsed = [];

    ReactionType lastReactionType = ReactionType.End;
    bool allowNextCardNoUnlocked;
    int lastReactionHandSelectedIndex;
    ReactionState? lastAdded;

    /// <param name="reactions">All cards of the screenplay. Those the player does not own only come by effects.</param>
    /// <param name="applyEffect">Called when the moment of a card's effect has come.</param>
    public ReactionOptionsController(List<Reaction> reactions, ScreenplayLevel level, Action<ReactionEffect> applyEffect)
    {
        (allCards, maxReactions, this.applyEffect) = (reactions, level.cardsHand, applyEffect);
        var owned = reactions.FindAll(card => DataManager.get.db.ReactionUnlocked.IsUnlocked(card.Name) && !IsForgottenTalent(card));
        midEntries = Entries(ReactionType.Mid);
        reactsInfoStart = CardPiles.Short(Entries(ReactionType.Start), ReactionTier.Legendary, ReactionTier.Special, ReactionTier.Epic);
        CardPiles.FillMid(reactsInfoMid, midEntries);
        reactsInfoEnd = CardPiles.Short(Entries(ReactionType.End), ReactionTier.Legendary, ReactionTier.Epic, ReactionTier.Special);

        List<ReactionInfo> Entries(ReactionType type) =>
            [.. owned.Where(card => card.reactionType == type).Select(card => new ReactionInfo(card, valid: true))];
    }

    /// <summary>Raised with the hand each time it has been dealt.</summary>
    public event Action<IReadOnlyList<ReactionState>>? OnReactionsOptionsLoaded;

    /// <summary>The hand, from left to right.</summary>
    public IReadOnlyList<ReactionState> reactionsOptions => hand;

    /// <summary>Deals for an event.</summary>
    /// <param name="lastState">The card played before, whose effect may change this hand.</param>
    public void LoadReactionOptions(ReactionEvent reactionEvent, ReactionState? lastState)
    {
        if (reactionEvent.reactionType != lastReactionType)
            hand.Clear();
        lastReactionType = reactionEvent.reactionType;

        var effect = lastState?.Reaction.effect;
        if (effect is not ReactionEffectStayRound || hand.Count == 0)
            Refill(lastReactionType);
        hand.ForEach(card => card.ClearTemporalBuffs());
        if (effect?.liveTime is ReactionEffectLiveTime.Hand or ReactionEffectLiveTime.NextRoundBuff)
            applyEffect(effect);
        OnReactionsOptionsLoaded?.Invoke(hand);
    }

    /// <summary>Takes a played card out of the hand.</summary>
    public void ReactionSelected(ReactionState reactionState)
    {
        reactionsUsed.Add(reactionState);
        lastReactionHandSelectedIndex = hand.IndexOf(reactionState);
        hand.Remove(reactionState);
    }

    /// <summary>A guest's card is only dealt while people talk about the guest.</summary>
    static bool IsForgottenTalent(Reaction card) =>
        card.TrendName != TrendName.None
        && DataManager.get.db.TrendData.GetByTrend(card.TrendName) is { sub_type: TrendSubType.Talent } trend
        && trend.GetPopularity() < 1;

    void Refill(ReactionType type)
    {
        int size = type == ReactionType.Mid ? maxReactions : DataManager.get.db.GameBalance.StartAndEndNumberOfCards;
        for (int draws = size - hand.Count; draws > 0; draws--)
            if (GetReaction(type) is { } card)
                AddReactionStateToHand(new ReactionState(card), -1);
    }

    /// <param name="index">Outside the hand for its end.</param>
    void AddReactionStateToHand(ReactionState state, int index)
    {
        hand.Insert(index >= 0 && index < hand.Count ? index : hand.Count, state);
        lastAdded = state;
        if (state.Reaction.effect is { liveTime: ReactionEffectLiveTime.ActiveBuff } effect)
            applyEffect(effect);
    }

    Reaction? GetReaction(ReactionType type)
    {
        var pile = type switch
        {
            ReactionType.Start => reactsInfoStart,
            ReactionType.Mid => reactsInfoMid,
            _ => reactsInfoEnd,
        };
        var entry = pile.Find(CanBeDrawn);
        // Restacks the pile only once, since a deck may be smaller than a hand.
        if (entry == null && type == ReactionType.Mid)
        {
            CardPiles.FillMid(pile, midEntries);
            pile.RemoveAll(other => Holds(other.reaction));
            entry = pile.Find(CanBeDrawn);
        }
        allowNextCardNoUnlocked = false;
        if (entry != null)
            pile.Remove(entry);
        return entry?.reaction;
    }

    bool CanBeDrawn(ReactionInfo entry) => (allowNextCardNoUnlocked || entry.valid) && !Holds(entry.reaction);

    bool Holds(Reaction card) => hand.Exists(held => held.Reaction == card);
}
