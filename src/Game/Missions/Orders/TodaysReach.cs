using Clipcaster.Game.Career;
using Clipcaster.Game.Items;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Missions;

/// <summary>What the player can get at today. An order asks for nothing else.</summary>
static class TodaysReach
{
    static DataManager Data => DataManager.get;

    /// <summary>Whether player and drone are let in. What lies in no place, like the town itself, is everywhere.</summary>
    public static bool HasPlace(SceneType place) =>
        Data.db.Scene.GetByID(place) is not { } scene
        || (scene.enabled && (!scene.is_dron_restricted || Data.drone.IsFeatureUnlocked(DroneFeature.StealthMode)) && !IsLocked(place));

    /// <summary>Whether the player owns or can buy the thing and all it needs, such as the console of a game.</summary>
    public static bool HasItem(ItemData? item)
    {
        if (item == null)
            return false;
        var id = new ItemID(item.id);
        var missing = RequiredBy(id).Append(id).Where(part => Data.db.Inventory.GetOwnedAmount(part) == 0).Select(Inventory.LoadItemData).ToList();
        return missing.TrueForAll(part => part?.IsAvailableInStore(TimeManager.get.Time) == true) && Data.money.CanSpendMoney(missing.Sum(part => part!.price));
    }

    static bool IsLocked(SceneType place) =>
        place == SceneType.Network_Depot
        && (Data.db.Variable.GetVariable(DepotVariables.Open) == 0 || Data.db.Variable.GetVariable(DepotVariables.ClosedForWorks) != 0);

    static List<ItemID> RequiredBy(ItemID id)
    {
        if (Inventory.LoadItemPrefab(id) is not { } item)
            return [];
        List<ItemID> required = [.. item.Get<ItemRequeriments>()?.requiredItems ?? []];
        Inventory.ReleaseItemPrefab(item);
        return required;
    }
}
