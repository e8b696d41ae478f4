using Clipcaster.Game.Items;

namespace Clipcaster.Game.Characters;

/// <summary>Which items a dressing screen lists.</summary>
/// <param name="IsShop">What is in the shops today.</param>
/// <param name="IsBeyondWardrobe">All there is, not only what the player owns.</param>
/// <param name="HasUnsoldToo">Even what only missions give.</param>
readonly record struct ClothesOnOffer(bool IsShop, bool IsBeyondWardrobe, bool HasUnsoldToo)
{
    /// <summary>The catalogue's rows for a kind: those for nothing first, then by their order and price.</summary>
    public List<ItemData> Of(CharCreationButtonData kind, ESex sex, BodyPart? worn)
    {
        var owned = Wardrobe.Rows.Select(row => row.id_item).ToHashSet();
        var rows = new List<ItemData>();
        foreach (var row in DataManager.get.db.ItemData.All(row => row.type == kind.Type).OrderBy(row => row.sorting_order).ThenBy(row => row.price))
        {
            bool isWithinReach = IsBeyondWardrobe || IsShop || StandsForNothing(row) || owned.Contains(row.id);
            bool suitsSex = kind.AllowBothSex || (row.sex & (int)sex) == (int)sex;
            if (isWithinReach && (kind.Type == InventoryItemType.Skin || (suitsSex && IsOffered(row))))
                rows.Add(row);
        }
        // What the player wore on entering is always offered, even if this shop does not stock it.
        if (worn != null && !Wardrobe.IsNothing(worn.ID) && !rows.Exists(row => row.id == worn.ID.GetPrefID()) && Inventory.LoadItemData(worn.ID) is { } data)
            rows.Insert(rows.FindLastIndex(StandsForNothing) + 1, data);
        return rows;
    }

    static bool StandsForNothing(ItemData row) => row.sorting_order < 0;

    bool IsOffered(ItemData row)
    {
        if (row.unlock == UnlockType.Deprecated)
            return false;
        // What was put on has to come off again, so wearing nothing is always offered.
        if (StandsForNothing(row))
            return true;
        if (IsShop)
            return row.IsAvailableInStore(TimeManager.get.Time);
        return !IsBeyondWardrobe || HasUnsoldToo || row.unlock is not (UnlockType.Mission or UnlockType.NotForSale);
    }
}
