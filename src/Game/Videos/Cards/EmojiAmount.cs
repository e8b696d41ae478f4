namespace Clipcaster.Game.Videos;

/// <summary>So much of a mood: what a card brings, or what a goal needs.</summary>
public class EmojiAmount
{
    [Authored]
    public Emoji emoji = null!;

    [Authored]
    public int amount;

    public EmojiAmount() { }

    public EmojiAmount(Emoji emoji, int amount) => (this.emoji, this.amount) = (emoji, amount);
}
