using Clipcaster.Game.Trends;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Items;

/// <summary>
/// The items and trends of the video, stream or work that is about to begin. What the player chose is kept apart from
/// what the situation brings, so that taking a choice back leaves the rest.
/// </summary>
public sealed class UIInventorySelectionData : UIInventoryData, ISceneChangeListener
{
    readonly List<Inventory> selectedItems = [];
    readonly List<TrendName> selectedTrends = [];
    readonly List<Inventory> eventItems = [];
    readonly List<TrendName> eventTrends = [];

    /// <summary>The type of item that the screen lists from the bag.</summary>
    [Authored]
    InventoryItemType itemType;

    /// <summary>The choice that screens write and recordings read.</summary>
    public static UIInventorySelectionData Shared => GameHost.Current.Assets.Load<UIInventorySelectionData>("ItemChoice")!;

    public override List<Inventory> GetInventory(InventorySpace where) => GetInventoryByType(where, itemType);

    public List<Inventory> GetSelectedItems() => [.. selectedItems, .. eventItems];

    public List<TrendName> GetSelectedTrends() => [.. selectedTrends, .. eventTrends];

    public void AddSelectedItem(Inventory row)
    {
        selectedItems.Add(row);
        TrendsOf(row).ForEach(AddSelectedTrend);
    }

    public void AddEventItem(Inventory row)
    {
        eventItems.Add(row);
        TrendsOf(row).ForEach(AddEventTrend);
    }

    public void AddSelectedTrend(TrendName trend) => Add(selectedTrends, trend);

    public void AddEventTrend(TrendName trend) => Add(eventTrends, trend);

    /// <summary>Marks the items that were on camera as unboxed.</summary>
    public void SetItemsAsUsed() => GetSelectedItems().ForEach(row => row.is_new = false);

    public void ResetSelected()
    {
        selectedItems.Clear();
        selectedTrends.Clear();
    }

    public void ResetEvents()
    {
        eventItems.Clear();
        eventTrends.Clear();
    }

    /// <summary>Begins a new choice, which lasts until the player leaves the place.</summary>
    public void ResetSelectedAndEvents()
    {
        SceneManager.get.AddSceneChangeListener(this);
        OnSceneChange();
    }

    public void OnSceneChange()
    {
        ResetSelected();
        ResetEvents();
    }

    void Add(List<TrendName> trends, TrendName trend)
    {
        if (trend != TrendName.None && !selectedTrends.Contains(trend) && !eventTrends.Contains(trend))
            trends.Add(trend);
    }

    /// <summary>A game brings the trends of its console along.</summary>
    static List<TrendName> TrendsOf(Inventory row)
    {
        if (row.LoadItem() is not { } item)
            return [];
        List<TrendName> trends = [.. item.Trends];
        foreach (var id in item.Requeriments?.requiredItems ?? [])
            if (DataManager.get.db.ItemData.GetByID(id.ToString()) is { } needed)
                trends.AddRange(needed.trend_0, needed.trend_1, needed.trend_2);
        return trends;
    }
}
