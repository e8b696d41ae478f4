using Clipcaster.Engine.Interface;
using Clipcaster.Game.Items;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Videos;

/// <summary>The workshop's modules, also those that only the story gives.</summary>
public sealed class UIDronSectionMod : UIDronStoreSection
{
    [Provides]
    const InventoryItemType Sold = InventoryItemType.DroneFeature;

    /// <summary>Only modules with one of these are listed; without any, all are.</summary>
    [Authored]
    DroneFeature only;

    [Authored]
    Label _textDronName = null!,
        _textMemory = null!;

    protected override InventorySpace Space => InventorySpace.DroneFeature;
    protected override string AlreadyOwnedError => "_error_drone_workshop_feature";

    static DroneDataManager Drones => DataManager.get.drone;

    protected override IEnumerable<ItemData> GetRows() =>
        DataManager
            .get.db.ItemData.All(row => row.type == Sold)
            .Where(row => only == 0 || (Inventory.LoadItemPrefab(row.id)?.droneFeature & only) != 0)
            .OrderBy(row => row.sorting_order);

    protected override Sprite? IconOf(Item item) => IconsManager.get.GetDroneFeatureIcon(item.droneFeature);

    protected override bool IsOwned(Item item) => Belongings.HasItem(item.id, Space);

    protected override ItemID? DroneFor(Item item) => InstalledDrone;

    protected override void Install(Item item) => Drones.AddFeature(item);

    protected override string? FindLock(Item item)
    {
        var story = item.Get<ItemMissionChecker>();
        if (item.UnlockType == UnlockType.Mission && story?.IsAvailable() != true)
            return LocaleManager.getLiteral(story == null ? "_ui_dron_store_not_for_sale" : "_ui_dron_store_locked");
        if (base.FindLock(item) is { } reason)
            return reason;
        if (item.Get<CustomFilterBehaviour>() is not { } filter || filter.IsValid())
            return null;
        return filter.Conditions.OfType<CustomConditionScreenplay>().LastOrDefault()?.screenplay is { } needed
            ? LocaleManager.getLiteral("_ui_dronefeature_video_type_required", needed.screenplayName.locale)
            : LocaleManager.getLiteral("_ui_dron_store_locked");
    }

    protected override void Refresh()
    {
        base.Refresh();
        _textDronName.Text = Drones.DroneName;
        _textMemory.Text = LocaleManager.getLiteral("_ui_dron_memory_size", $"{Drones.DroneUsedMemory} / {Drones.DroneUnlockedMemory}");
    }
}
