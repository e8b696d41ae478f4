using Clipcaster.Game.Career;
using Clipcaster.Game.Items;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Missions;

/// <summary>What the player can get at today. An order asks for nothing else.</summary>
static class TodaysReach
{
    static readonly ItemID gamingCorner = new("Workbench_Gaming");

    static DataManager Data => DataManager.get;

    static bool HasDrone => Data.drone.DroneState != ItemState.Broken;

    /// <summary>Whether the drone can leave the home today. Every way out leads through the open air.</summary>
    static bool CanFlyOut => !Data.drone.IsHarmedBy(WeatherManager.get.Forecast);

    /// <summary>Whether what still works of the computer can put so many clips about a trend together.</summary>
    public static bool CanEdit(int clips)
    {
        Data.inventory.UpdateRenderPoints();
        return Data.inventory.RenderPoints >= clips * Data.db.GameBalance.RenderPointsMemeClip;
    }

    /// <summary>Whether the player is let in at some hour.</summary>
    public static bool HasPlace(SceneType place) => Data.db.Scene.GetByID(place) is { enabled: true } && !IsLocked(place);

    /// <summary>A drone in stealth mode is let in everywhere.</summary>
    public static bool LetsDroneIn(SceneRow place) => !place.is_dron_restricted || Data.drone.IsFeatureUnlocked(DroneFeature.StealthMode);

    /// <summary>Whether the drone gets there and is let in. What lies in no place, like the town itself, can be filmed at home.</summary>
    public static bool CanFilmAt(SceneType place) =>
        HasDrone && (Data.db.Scene.GetByID(place) is not { } scene || (HasPlace(place) && CanFlyOut && LetsDroneIn(scene)));

    /// <summary>Whether the player can show this game on camera, or any game on this console.</summary>
    public static bool CanPlay(TrendName trend, bool live) =>
        HasDrone
        && Data.inventory.HasItem(gamingCorner, InventorySpace.HomeSpace)
        && (!live || Data.db.ScreenplayDiscovery.IsDiscovered("LiveGaming"))
        && Data.db.ItemData.All(item => item.type == InventoryItemType.VideoGame)
            .Select(WithItsConsole)
            .Any(set => set.Exists(item => item.HasTrend(trend)) && CanGet(set));

    static List<ItemData> WithItsConsole(ItemData game) =>
        [game, .. ItemRequeriments.Of(new ItemID(game.id)).Select(Inventory.LoadItemData).OfType<ItemData>()];

    static bool CanGet(List<ItemData> wanted) =>
        wanted.FindAll(item => Data.db.Inventory.GetOwnedAmount(new ItemID(item.id)) == 0) is var missing
        && (
            missing.Count == 0
            || (
                CanFlyOut
                && missing.TrueForAll(item => item.IsAvailableInStore(TimeManager.get.Time))
                && Data.money.CanSpendMoney(missing.Sum(item => item.price))
            )
        );

    /// <summary>Whether a door stays shut all day, whatever its hours.</summary>
    public static bool IsLocked(SceneType place) => place == SceneType.Network_Depot && (!DepotVariables.Open.IsSet || DepotVariables.ClosedForWorks.IsSet);
}
