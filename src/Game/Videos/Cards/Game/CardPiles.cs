namespace Clipcaster.Game.Videos;

/// <summary>Stacks the piles of a take: plain cards shuffled, the rarer ones spread among them at even intervals.</summary>
public static class CardPiles
{
    /// <summary>The pile for the opening or the closing round. Its rare cards all lie in the upper half, since little of it is drawn.</summary>
    public static List<ReactionInfo> Short(List<ReactionInfo> entries, params ReadOnlySpan<ReactionTier> spreadOrder)
    {
        var (pile, back) = Halves(entries, roundUp: true);
        foreach (var tier in spreadOrder)
            Spread(Shuffled(entries, tier), pile);
        pile.AddRange(back);
        return pile;
    }

    /// <summary>Puts all cards for the rounds in between below what the pile still holds.</summary>
    public static void FillMid(List<ReactionInfo> pile, List<ReactionInfo> entries)
    {
        var (front, back) = Halves(entries, roundUp: false);
        pile.AddRange([.. front, .. back]);
        foreach (var tier in (ReadOnlySpan<ReactionTier>)[ReactionTier.Special, ReactionTier.Epic, ReactionTier.Legendary])
            Spread(Shuffled(entries, tier), pile);
    }

    /// <summary>Puts one card into each equal run of the pile.</summary>
    public static void Spread<T>(List<T> cards, List<T> pile)
    {
        if (cards.Count == 0)
            return;
        int space = pile.Count / cards.Count;
        for (int i = 0; i < cards.Count; i++)
        {
            int start = i * (space + 1);
            pile.Insert(GameHost.Current.Random.Range(start, start + space), cards[i]);
        }
    }

    /// <summary>The plain cards in two shuffled parts, each with its half of both plain tiers.</summary>
    static (List<ReactionInfo> Front, List<ReactionInfo> Back) Halves(List<ReactionInfo> entries, bool roundUp)
    {
        List<ReactionInfo> front = [],
            back = [];
        foreach (var tier in (ReadOnlySpan<ReactionTier>)[ReactionTier.Poor, ReactionTier.Common])
        {
            var cards = Shuffled(entries, tier);
            int half = (cards.Count + (roundUp ? 1 : 0)) / 2;
            front.AddRange(cards[..half]);
            back.AddRange(cards[half..]);
        }
        front.Shuffle();
        back.Shuffle();
        return (front, back);
    }

    static List<ReactionInfo> Shuffled(List<ReactionInfo> entries, ReactionTier tier)
    {
        var cards = entries.FindAll(entry => entry.reaction.Tier == tier);
        cards.Shuffle();
        return cards;
    }
}
