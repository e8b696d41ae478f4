using System.Globalization;

namespace Clipcaster.Game.Videos;

/// <summary>What a card does besides bringing moods. One object serves all cards that name its row, so it keeps no state.</summary>
public abstract class ReactionEffect(string description, int modifier, ReactionEffectLiveTime liveTime)
{
    /// <summary>The moment at which the effect is applied.</summary>
    public ReactionEffectLiveTime liveTime { get; } = liveTime;

    /// <summary>An amount, a percentage or a tier, as the kind of effect has it.</summary>
    protected int modifier { get; } = modifier;

    /// <summary>The modifier as a tier; none when it is no tier.</summary>
    protected ReactionTier? Tier => Enum.IsDefined((ReactionTier)modifier) ? (ReactionTier)modifier : null;

    /// <summary>The effect of this class name; none when there is no such effect.</summary>
    public static ReactionEffect? Create(string className, string description, int modifier) =>
        className switch
        {
            nameof(ReactionEffectStayRound) => new ReactionEffectStayRound(description, modifier),
            nameof(ReactionEffectEquality) => new ReactionEffectEquality(description, modifier),
            nameof(ReactionEffectLowEquality) => new ReactionEffectLowEquality(description, modifier),
            nameof(ReactionEffectFillEmpty) => new ReactionEffectFillEmpty(description, modifier),
            nameof(ReactionEffectFillNoEmpty) => new ReactionEffectFillNoEmpty(description, modifier),
            nameof(ReactionEffectFillIf) => new ReactionEffectFillIf(description, modifier),
            nameof(ReactionEffectNextDeckCard) => new ReactionEffectNextDeckCard(description, modifier),
            nameof(ReactionEffectChangeUsedCard) => new ReactionEffectChangeUsedCard(description, modifier),
            nameof(ReactionEffectUpgradeHandTier) => new ReactionEffectUpgradeHandTier(description, modifier),
            nameof(ReactionEffectNoNegativeEvent) => new ReactionEffectNoNegativeEvent(description, modifier),
            nameof(ReactionEffectBuffAllCards) => new ReactionEffectBuffAllCards(description, modifier),
            nameof(ReactionEffectBuffRandomCard) => new ReactionEffectBuffRandomCard(description, modifier),
            nameof(ReactionEffectNegativeCardModifier) => new ReactionEffectNegativeCardModifier(description, modifier),
            _ => null,
        };

    public abstract void ApplyEffect(VODGame game);

    /// <summary>Whether the card makes no clip and the same event is answered again.</summary>
    public virtual bool StaySameRound() => false;

    public string GetDescription() => LocaleManager.getLiteral(description, modifier.ToString(CultureInfo.InvariantCulture));
}
