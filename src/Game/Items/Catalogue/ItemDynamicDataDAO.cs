using Clipcaster.Game.Trends;

namespace Clipcaster.Game.Items;

/// <summary>
/// What is special about items made during play, such as dishes the player cooks. Each is a copy of a catalogue item
/// under an id of its own, with a row here for every property.
/// </summary>
public sealed class ItemDynamicDataDAO(DAO db) : DAOTable<ItemDynamicData, int>(db, isReadOnly: false)
{
    const string DynItemKey = "dinitem_";
    const string NumItemKey = "_keynum";

    const string NameProperty = "overwritedLocale";
    const string EnergyProperty = "energyIncrement";
    const string TrendProperty = "relatedTrends";

    /// <summary>Whether the identifier is one of an item made during the game.</summary>
    public static bool IsDynamicItem(string? itemID) => itemID != null && itemID.StartsWith(DynItemKey, StringComparison.Ordinal);

    /// <summary>The catalogue item that an item made during the game comes from.</summary>
    public static string GetPrefID(string dynItemID)
    {
        string rest = dynItemID[DynItemKey.Length..];
        int end = rest.IndexOf(NumItemKey, StringComparison.Ordinal);
        return end < 0 ? rest : rest[..end];
    }

    /// <summary>The name of an item by its id alone. That of a dish stays known while there is any of it; afterwards it is called like the food it was made of.</summary>
    public string NameOf(string itemID) =>
        !IsDynamicItem(itemID)
            ? new ItemID(itemID).Locale
            : First(row => row.dyn_item_id_ == itemID && row.porperty_name == NameProperty)?.string_val ?? new ItemID(GetPrefID(itemID)).Locale;

    /// <summary>An id for a new copy of this catalogue item that no other item has.</summary>
    public string GenDynamicItemID(string itemID)
    {
        while (true)
        {
            string id = $"{DynItemKey}{itemID}{NumItemKey}{GameHost.Current.Random.Range(0, 1_000_000_000):000000000}";
            if (First(row => row.dyn_item_id_ == id) == null && db.Inventory.GetRows(id).IsEmpty)
                return id;
        }
    }

    public static ItemID CreateDynID(ItemID prefID, string dynItemID, string? locale)
    {
        var id = new ItemID(prefID.ToString());
        id.SetDynamicID(dynItemID);
        if (locale != null)
            id.OverwriteLocale(locale);
        return id;
    }

    /// <summary>Makes a dish out of a food of the catalogue; null when there is no food or it is a dish already.</summary>
    public ItemID? AddDynItem(ItemActionFood? food, string foodName, int energyVal, List<TrendName> trendNames)
    {
        if (food?.Item is not { } item || item.id.IsDynamicItem)
            return null;
        string dynItemID = GenDynamicItemID(item.id.ToString());
        Saveparams(dynItemID, foodName, energyVal, trendNames);
        return CreateDynID(item.id, dynItemID, foodName);
    }

    public void Saveparams(string dynItemID, string foodName, int energyVal, List<TrendName> trendNames)
    {
        Save(
            new ItemDynamicData
            {
                dyn_item_id_ = dynItemID,
                porperty_name = NameProperty,
                string_val = foodName,
            }
        );
        Save(
            new ItemDynamicData
            {
                dyn_item_id_ = dynItemID,
                porperty_name = EnergyProperty,
                int_val = energyVal,
            }
        );
        foreach (var trend in trendNames)
            Save(
                new ItemDynamicData
                {
                    dyn_item_id_ = dynItemID,
                    porperty_name = TrendProperty,
                    string_val = trend.ToString(),
                }
            );
    }

    /// <summary>Turns a scene item into this dish.</summary>
    public void SetToDynamicItem(Item item, string dynItemID)
    {
        item.id = CreateDynID(item.id, dynItemID, null);
        ApplyDynamicParameters(item, All(row => row.dyn_item_id_ == dynItemID));
    }

    public void RemoveDynamicParameters(string dynItemID) => DeleteData(row => row.dyn_item_id_ == dynItemID);

    static void ApplyDynamicParameters(Item item, List<ItemDynamicData> properties)
    {
        if (item.Get<ItemActionFood>() is not { } food || properties.Find(row => row.porperty_name == EnergyProperty) is not { } energy)
            return;
        food.energyIncrement = energy.int_val;
        item.id.OverwriteLocale(properties.Find(row => row.porperty_name == NameProperty)?.string_val);
        foreach (var row in Enumerable.Reverse(properties))
            if (row.porperty_name == TrendProperty && Enum.TryParse<TrendName>(row.string_val, ignoreCase: true, out var trend))
                item.Trends.Add(trend);
    }
}
