namespace Clipcaster.Game.Items;

/// <summary>A set of items, described by rules that take some in and rules that leave some out.</summary>
public sealed class ValidItemsFilter
{
    [Authored]
    public List<ValidItemFilter> validItemFilters { get; init; } = [];

    public bool hasItems => validItemFilters.Count > 0;

    /// <summary>Whether no rule leaves the item out and, if any rule takes items in, one takes it.</summary>
    public bool IsValid(ItemID itemID)
    {
        bool isChoosy = false;
        bool isChosen = false;
        foreach (var rule in validItemFilters)
        {
            bool matches = rule.IsValid(itemID);
            if (matches && !rule.valid)
                return false;
            isChoosy |= rule.valid;
            isChosen |= matches;
        }
        return isChosen || !isChoosy;
    }

    /// <summary>Whether a rule takes in this row of the catalogue, and none leaves it out.</summary>
    public bool TakesIn(ItemData item) =>
        validItemFilters.Exists(rule => rule.valid && rule.Matches(item)) && !validItemFilters.Exists(rule => !rule.valid && rule.Matches(item));

    /// <summary>What the rules take in and shops may sell at this time, by kind and then by price. An item comes once for each rule that takes it.</summary>
    public List<ItemID> GetListValid(GameDateTime? time)
    {
        var leftOut = validItemFilters.Where(rule => !rule.valid).SelectMany(rule => rule.GetListValid()).ToHashSet();
        return
        [
            .. validItemFilters
                .Where(rule => rule.valid)
                .SelectMany(rule => rule.GetListValid())
                .Where(item => item.IsAvailableInStore(time) && !leftOut.Contains(item))
                .OrderBy(item => item.type)
                .ThenBy(item => item.price)
                .Select(item => item.ItemID),
        ];
    }
}
