/*
 * Hands out catalogue items by type, through Give, into the bag, the storage, the wallet or the
 * worn clothes. OfType collects and shuffles the items of the wanted types, and Give adds one of
 * each and reports whether that worked. The list of unique items is sorted instead, because it
 * feeds a picker in the other half of the class.
 */
using Clipcaster.Game.Characters;
using Clipcaster.Game.Items;
using static Clipcaster.Game.Items.InventoryItemType;

namespace Clipcaster.Game.DevTools;

/// <summary>Whole shelves of the catalogue. They come in any order, so that a bag too small for all gets others each time.</summary>
public sealed partial class UICheatsUnlocks
{
    static readonly ItemID lostPackage = new("item_unique_package_lost"),
        unicycle = new("item_unicycle");

    /// <summary>Items that no shop sells, or only some shops.</summary>
    static IEnumerable<string> UniqueItems =>
        Db
            .ItemData.GetIdsList(item =>
                item.type is Sport or Unique or Special or USB or Spray or Comic || item.unlock is UnlockType.Mission or UnlockType.NotForSale
            )
            .Order(StringComparer.Ordinal);

    /// <summary>
    /// Skips furniture already in storage, so pressing again adds only what is missing. The log
    /// tells which items could not be added.
    /// </summary>
    public void UnlockAllFurniture()
    {
        foreach (var item in OfType(Decoration, Furniture))
            if (!DataManager.get.inventory.HasItem(item, InventorySpace.Storage))
                Log.Info(Give(item, InventorySpace.Storage) ? $"{item} Add to storage" : $"{item} Add failed");
    }

    /// <summary>Gives the player all clothes, in place of those they wear.</summary>
    public void UnlockAllClothes()
    {
        // The worn clothes are removed first, so that the full set does not stand beside rows for
        // the same garments. Only garments that fit the player's sex are given.
        Db.Inventory.DeleteData(row => row.space == InventorySpace.CurrentDressing);
        foreach (var garment in Db.ItemData.All(item => BodyPart.CharacterParts.Contains(item.type) && item.Fits(DataManager.get.clipcaster.sex)))
            Give(garment.ItemID, InventorySpace.CurrentDressing);
    }

    public void UnlockGames()
    {
        // The package goes in before the games, so they cannot take the last room in the bag.
        Give(lostPackage);
        OfType(VideoGame).ForEach(game => Give(game));
    }

    public void UnlockConsoles() => OfType(InventoryItemType.Console).ForEach(console => Give(console));

    public void UnlockIngredients() => OfType(Food, InventoryItemType.Ingredient).ForEach(food => Give(food));

    public void UnlockSpecialItems() => OfType(Special).ForEach(item => Give(item, InventorySpace.Wallet));

    /// <summary>
    /// The wallet is checked first, so repeated presses do not add a second one.
    /// </summary>
    public void UnlockMonocycle()
    {
        if (!DataManager.get.inventory.HasItem(unicycle, InventorySpace.Wallet))
            Give(unicycle, InventorySpace.Wallet);
    }

    public void UnlockPCComponents()
    {
        // A single USB item is enough, so only the first match is given, if there is one.
        if (Db.ItemData.First(item => item.type == USB) is { } stick)
            Give(stick.ItemID);
        // Obsolescence is set only for parts that really arrived, since a full bag may refuse
        // some.
        foreach (var part in OfType(CPU, RAM, GPU, HDD))
            if (Give(part))
                DataManager.get.inventory.SetObsolescence(part, InventorySpace.Bag);
    }

    /// <summary>
    /// Dates all parts in the workbench computer a tenth of a day into the past: at time 10.5 they
    /// get 10.4.
    /// </summary>
    public void ForceBrokenComputer() =>
        Db.Inventory.UpdateData(part => part.obsolescence_date = TimeManager.get.Time.Value - 0.1f, row => row.space == InventorySpace.WorkbenchComputer);

    static void GetUniqueItem(string id) => Give(new ItemID(id));

    /// <summary>
    /// Adds exactly one item, to the bag unless told otherwise. False means it was not added.
    /// </summary>
    static bool Give(ItemID item, InventorySpace space = InventorySpace.Bag) => Db.Inventory.AddItem(item, 1, space);

    /// <summary>
    /// ConvertAll makes a new list, so the shuffle leaves the catalogue's own order alone.
    /// </summary>
    static List<ItemID> OfType(params InventoryItemType[] types)
    {
        var items = Db.ItemData.All(item => types.Contains(item.type)).ConvertAll(item => item.ItemID);
        items.Shuffle();
        return items;
    }
}
