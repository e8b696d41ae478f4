using static Clipcaster.Game.Videos.ReactionEffectLiveTime;

namespace Clipcaster.Game.Videos;

// The table ReactionEffects names these classes, and how strong each is.

/// <summary>The event is answered again with the cards that are left.</summary>
public sealed class ReactionEffectStayRound(string description, int modifier) : ReactionEffect(description, modifier, None)
{
    public override void ApplyEffect(VODGame game) { }

    public override bool StaySameRound() => true;
}

/// <summary>Moves the goals once the card has been scored.</summary>
public abstract class ReactionEffectImmediate(string description, int modifier) : ReactionEffect(description, modifier, Immediate);

public sealed class ReactionEffectEquality(string description, int modifier) : ReactionEffectImmediate(description, modifier)
{
    public override void ApplyEffect(VODGame game) => game.emojisScore.EffectEquality();
}

public sealed class ReactionEffectLowEquality(string description, int modifier) : ReactionEffectImmediate(description, modifier)
{
    public override void ApplyEffect(VODGame game) => game.emojisScore.EffectLowEquality();
}

public sealed class ReactionEffectFillEmpty(string description, int modifier) : ReactionEffectImmediate(description, modifier)
{
    public override void ApplyEffect(VODGame game) => game.emojisScore.EffectFillEmpty(modifier);
}

public sealed class ReactionEffectFillNoEmpty(string description, int modifier) : ReactionEffectImmediate(description, modifier)
{
    public override void ApplyEffect(VODGame game) => game.emojisScore.EffectFillNoEmpty(modifier);
}

public sealed class ReactionEffectFillIf(string description, int modifier) : ReactionEffectImmediate(description, modifier)
{
    public override void ApplyEffect(VODGame game) => game.emojisScore.EffectFillIf(modifier / 100f);
}

/// <summary>The next card drawn is of a tier.</summary>
public sealed class ReactionEffectNextDeckCard(string description, int modifier) : ReactionEffect(description, modifier, NextDeckCard)
{
    public override void ApplyEffect(VODGame game)
    {
        if (Tier is { } tier)
            game.reactionOptions.InsertReactionMidDeckBegin(tier);
    }
}

/// <summary>Changes the next hand once it has been dealt.</summary>
public abstract class ReactionEffectHand(string description, int modifier) : ReactionEffect(description, modifier, Hand);

/// <summary>A card of a tier takes the played one's place, and the event is answered again.</summary>
public sealed class ReactionEffectChangeUsedCard(string description, int modifier) : ReactionEffectHand(description, modifier)
{
    public override void ApplyEffect(VODGame game)
    {
        if (Tier is { } tier)
            game.reactionOptions.ChangeUsedCard(tier);
    }

    public override bool StaySameRound() => true;
}

/// <summary>Cards of a tier become cards of the next.</summary>
public sealed class ReactionEffectUpgradeHandTier(string description, int modifier) : ReactionEffectHand(description, modifier)
{
    public override void ApplyEffect(VODGame game)
    {
        if (Tier is { } tier and < ReactionTier.Legendary)
            game.reactionOptions.UpgradeHandTier(tier, tier + 1);
    }
}

/// <summary>The next card played lowers no goal.</summary>
public sealed class ReactionEffectNoNegativeEvent(string description, int modifier) : ReactionEffect(description, modifier, NoNegativeEvent)
{
    public override void ApplyEffect(VODGame game) => game.ignoreNextNegativeEvents = true;
}

/// <summary>Strengthens cards of the next hand.</summary>
public abstract class ReactionEffectNextRoundBuff(string description, int modifier) : ReactionEffect(description, modifier, NextRoundBuff);

public sealed class ReactionEffectBuffAllCards(string description, int modifier) : ReactionEffectNextRoundBuff(description, modifier)
{
    public override void ApplyEffect(VODGame game) => game.reactionOptions.BuffAllCardsOneRound(modifier);
}

public sealed class ReactionEffectBuffRandomCard(string description, int modifier) : ReactionEffectNextRoundBuff(description, modifier)
{
    public override void ApplyEffect(VODGame game) => game.reactionOptions.BuffRandomCard(modifier);
}

/// <summary>Changes its own card as that enters the hand.</summary>
public abstract class ReactionEffectActiveBuff(string description, int modifier) : ReactionEffect(description, modifier, ActiveBuff);

/// <summary>The card's own losses count by a percentage only.</summary>
public sealed class ReactionEffectNegativeCardModifier(string description, int modifier) : ReactionEffectActiveBuff(description, modifier)
{
    public override void ApplyEffect(VODGame game) => game.reactionOptions.ApplyNegativeModifierOnLastStateAdded(modifier / 100f);
}
