namespace Clipcaster.Game.Items;

/// <summary>
/// How the parts of the computer age. Each has a date from which it may break. How long a part lasts, and how surely, is in
/// "Items/Computer.xml".
/// </summary>
static class ComputerWear
{
    /// <summary>Days by which each part of the first computer outlasts the one before it.</summary>
    const int FirstPartsSpacing = 5;

    static GameRandom Random => GameHost.Current.Random;

    /// <summary>The date for a part that begins its life at this time; null for what is no part.</summary>
    public static float? DrawObsolescence(string itemID, float start) => PartFacts.Of(itemID) is { } part ? start + part.DrawLife() + Random.Value : null;

    /// <summary>The parts of a first computer age one after the other, the weakest first.</summary>
    public static void DateFirstComputer(IEnumerable<Inventory> rows)
    {
        var parts = new List<(Inventory Row, PartFacts Facts)>();
        foreach (var row in rows)
            if (PartFacts.Of(row.id_item) is { } facts)
                parts.Add((row, facts));
        foreach (var (place, (row, facts)) in parts.OrderBy(part => part.Facts.ShortestLife).Index())
            row.obsolescence_date = place == 0 ? facts.ShortestLife - 1 : place * FirstPartsSpacing - 1 + facts.DrawLife();
    }

    /// <summary>Puts the parts that are past their date to the test, and answers the first that fails. Those that hold get a new date.</summary>
    public static Inventory? PickFailing(IEnumerable<Inventory> rows, float now)
    {
        var old = rows.Where(row => row.obsolescence_date > 0 && row.obsolescence_date <= now && row.item_state != ItemState.Broken).ToList();
        old.Shuffle();
        foreach (var row in old)
        {
            if (PartFacts.Of(row.id_item) is not { } part)
                continue;
            if (Random.Value > part.Reliability)
                return row;
            row.obsolescence_date = DrawObsolescence(row.id_item, row.purchase_date) ?? 0;
        }
        return null;
    }
}
