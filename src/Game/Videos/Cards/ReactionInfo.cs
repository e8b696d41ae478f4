namespace Clipcaster.Game.Videos;

/// <summary>A card's entry in a pile.</summary>
/// <param name="valid">False for one that an effect slipped in: only an effect can draw that.</param>
public sealed class ReactionInfo(Reaction reaction, bool valid)
{
    public Reaction reaction { get; } = reaction;
    public bool valid { get; } = valid;
}
