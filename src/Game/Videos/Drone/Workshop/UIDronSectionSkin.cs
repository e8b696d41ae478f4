using Clipcaster.Engine.Interface;
using Clipcaster.Game.Items;

namespace Clipcaster.Game.Videos;

/// <summary>Skins to buy, which the drone puts on at once; or, where nothing is sold, the player's own to choose from.</summary>
public sealed class UIDronSectionSkin : UIDronStoreSection
{
    [Provides]
    const InventoryItemType Sold = InventoryItemType.Drone;

    protected override InventorySpace Space => InventorySpace.DroneHousing;
    protected override string AlreadyOwnedError => "_error_drone_workshop_skin";

    protected override IEnumerable<ItemData> GetRows() =>
        DataManager.get.db.ItemData.All(row => row.type == Sold && (Has(row.ItemID) || (canBuy && IsOnSale(row))));

    protected override Sprite? IconOf(Item item) => item.icon;

    protected override bool IsOwned(Item item) => canBuy ? Has(item.id) : item.id == InstalledDrone;

    protected override ItemID? DroneFor(Item item) => item.id;

    protected override void Install(Item item) => DataManager.get.drone.InstallDrone(item);

    static bool Has(ItemID skin) => Belongings.HasItem(skin, InventorySpace.Drones) || Belongings.HasItem(skin, InventorySpace.DroneHousing);

    static bool IsOnSale(ItemData row) => row.unlock is UnlockType.None or UnlockType.VexoTicketsUnlock && row.IsAvailableInStore(TimeManager.get.Time);
}
