namespace Clipcaster.Game.Items;

/// <summary>Puts a shop's stock of the day on its display spots. What was bought leaves its spot empty until tomorrow.</summary>
public sealed class StoreBehaviour : QuorelInitializer
{
    [Authored, Provides]
    StoreSettings _store = null!;

    /// <summary>In the order in which they are filled; all below this object, if none is named.</summary>
    [Authored]
    List<InteractiveBuyItem> _anchors = [];

    protected override void InitImpl()
    {
        var spots = _anchors.Count > 0 ? _anchors : Object.GetAllInChildren<InteractiveBuyItem>(includeInactive: true);
        var stock = _store.GetAvailableItems(TimeManager.get.Time, DataManager.get.clipcaster.sex);
        for (int i = 0; i < spots.Count; i++)
            spots[i].SetItem(i < stock.Count && !_store.boughtItem[i] ? stock[i] : null, _store);
    }
}
