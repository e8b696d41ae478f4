using Clipcaster.Game.Career;

namespace Clipcaster.Game.Videos;

/// <summary>A card in the hand, with what effects have done to it.</summary>
public sealed class ReactionState(Reaction reaction)
{
    readonly record struct AmountBuff(int amount, bool temporal);

    readonly List<AmountBuff> buffs = [];

    public Reaction Reaction { get; } = reaction;
    public IReadOnlyList<EmojiAmount> Emojies => Reaction.emojis;

    /// <summary>Factor on the losses that this card causes.</summary>
    public float negativeModifier { get; set; } = 1;

    public bool hasAnyBuff => buffs.Count > 0;

    /// <summary>The sum that its buffs add to every mood it scores.</summary>
    public int extraAmount => hasAnyBuff ? buffs.Sum(buff => buff.amount) * (100 + DataManager.get.db.Badges.GetBadgeValue(BadgeType.Emoji, 0)) / 100 : 0;

    public void BuffAmount(int amount, bool onlyOneRound) => buffs.Add(new(amount, onlyOneRound));

    public void ClearTemporalBuffs() => buffs.RemoveAll(buff => buff.temporal);
}
