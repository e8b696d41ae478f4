namespace Clipcaster.Game.Videos;

/// <summary>What effects do to deck and hand. Cards are only exchanged between the opening and the closing round.</summary>
public sealed partial class ReactionOptionsController
{
    bool HoldsMidCards => hand is [{ Reaction.reactionType: ReactionType.Mid }, ..];

    /// <summary>Puts a card of this tier on top of the pile, be it one that the player does not own.</summary>
    public void InsertReactionMidDeckBegin(ReactionTier tier)
    {
        allowNextCardNoUnlocked = true;
        if (!HoldsMidCards || reactsInfoMid.Count == 0 || reactsInfoMid[0].reaction.Tier == tier)
            return;
        if (TakeAvailableCard(tier) is { } card)
            reactsInfoMid.Insert(0, new ReactionInfo(card, valid: false));
        else
            allowNextCardNoUnlocked = false;
    }

    /// <summary>Puts a card of this tier where the played one stood, in place of the one just drawn.</summary>
    public void ChangeUsedCard(ReactionTier tier)
    {
        if (!HoldsMidCards || TakeAvailableCard(tier) is not { } card)
            return;
        var drawn = hand[^1];
        reactsInfoMid.Insert(0, new ReactionInfo(drawn.Reaction, valid: false));
        AddReactionStateToHand(new ReactionState(card), lastReactionHandSelectedIndex);
        hand.Remove(drawn);
    }

    /// <summary>Exchanges the cards of a tier for better ones: first for those played already, then for those in the pile.</summary>
    public void UpgradeHandTier(ReactionTier current, ReactionTier next)
    {
        if (!HoldsMidCards)
            return;
        var inPile = reactsInfoMid.ConvertAll(entry => entry.reaction);
        inPile.Shuffle();
        var better = reactionsUsed.Select(used => used.Reaction).Concat(inPile).Where(card => IsMid(card, next) && !Holds(card)).Distinct().ToList();
        foreach (var (old, card) in hand.FindAll(held => held.Reaction.Tier == current).Zip(better))
        {
            reactsInfoMid.RemoveAll(entry => entry.reaction == card);
            AddReactionStateToHand(new ReactionState(card), hand.IndexOf(old));
            hand.Remove(old);
            reactionsUsed.Add(old);
        }
    }

    public void BuffAllCardsOneRound(int amount) => hand.ForEach(card => card.BuffAmount(amount, onlyOneRound: true));

    public void BuffRandomCard(int amount)
    {
        if (hand.Count > 0)
            GameHost.Current.Random.Pick(hand).BuffAmount(amount, onlyOneRound: false);
    }

    public void ApplyNegativeModifierOnLastStateAdded(float modifier) => lastAdded?.negativeModifier = modifier;

    static bool IsMid(Reaction card, ReactionTier tier) => card.reactionType == ReactionType.Mid && card.Tier == tier;

    /// <summary>Any card of the tier that was neither played nor is held; it leaves the pile.</summary>
    Reaction? TakeAvailableCard(ReactionTier tier)
    {
        var available = allCards.FindAll(card => IsMid(card, tier) && !Holds(card) && !reactionsUsed.Exists(used => used.Reaction == card));
        if (available.Count == 0)
            return null;
        var chosen = GameHost.Current.Random.Pick(available);
        reactsInfoMid.RemoveAll(entry => entry.reaction == chosen);
        return chosen;
    }
}
