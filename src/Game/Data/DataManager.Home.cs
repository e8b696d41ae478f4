using Clipcaster.Game.Characters;
using Clipcaster.Game.House;
using Clipcaster.Game.Items;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Data;

public sealed partial class DataManager
{
    /// <summary>Whether the player has a home already.</summary>
    public bool IsSettled => db.WorldMapData.First(row => row.map_spot == EMapSpot.town_center) != null;

    /// <summary>What somebody of this sex wears who begins a new game.</summary>
    public IReadOnlyList<ItemID> GetStartupDressing(ESex sex) => sex == ESex.Female ? startupDressingFemale : startupDressingMale;

    /// <summary>The town in which a home lies.</summary>
    public static Town TownOf(EMapSpot home) =>
        home switch
        {
            EMapSpot.home_hall => Town.CityHall,
            EMapSpot.home_port => Town.Port,
            _ => Town.Center,
        };

    /// <summary>The home on the map of a player who lives in this town.</summary>
    public static EMapSpot HomeIn(Town town) =>
        town switch
        {
            Town.CityHall => EMapSpot.home_hall,
            Town.Port => EMapSpot.home_port,
            _ => EMapSpot.home_center,
        };

    /// <summary>Settles a new player in the town of their choice, in a home with the first furniture.</summary>
    /// <param name="preferredTown">The map spot of the home.</param>
    public void SetStartupPreference(EMapSpot preferredTown, Action? onComplete)
    {
        foreach (var spot in new[] { EMapSpot.town_center, EMapSpot.town_hall, EMapSpot.town_port, preferredTown })
            worldMap.AddMapSpot(spot, sendNotification: true);
        HomeTownFlag = saveGame.current_town = TownOf(preferredTown);
        ScenePaths.get?.LockOtherHomePaths(HomeTownFlag);

        var pieces = house.GetStartupFurniture(HomeTownFlag);
        int left = pieces.Length;
        if (left == 0)
            onComplete?.Invoke();
        foreach (var piece in pieces)
            CreateFurniture(
                piece,
                () =>
                {
                    if (--left == 0)
                        onComplete?.Invoke();
                }
            );
    }

    /// <summary>A piece that cannot be made counts as placed, so the player never waits for it.</summary>
    void CreateFurniture(StartupFurniture piece, Action placed)
    {
        if (piece.item is null || Inventory.LoadItemPrefab(piece.item).OrNull() is not { } item)
        {
            placed();
            return;
        }
        bool isBought = inventory.PurchaseFurniture(
            item,
            piece.variant,
            row =>
            {
                if (row != null)
                    (row.rotation, row.x, row.y) = (piece.rotation, piece.x, piece.y);
                placed();
            },
            purchaseFree: true,
            isStarterItem: true
        );
        if (!isBought)
            placed();
    }
}
