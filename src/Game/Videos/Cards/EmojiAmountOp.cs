namespace Clipcaster.Game.Videos;

/// <summary>A demand of the audience: it adds to what a card brings of a mood, multiplies it, or turns it into a loss.</summary>
public sealed class EmojiAmountOp : EmojiAmount
{
    [Authored]
    public bool isMultiplication;

    /// <summary>What the demand makes of a card's amount; 0 for another mood.</summary>
    public int GetScore(EmojiAmount? brought) =>
        brought?.emoji != emoji ? 0
        : isMultiplication || amount < 0 ? brought.amount * amount
        : brought.amount + amount;
}
