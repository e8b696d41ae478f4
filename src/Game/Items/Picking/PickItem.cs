using Clipcaster.Game.Characters;
using Clipcaster.Game.Logic;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Items;

/// <summary>
/// A spot at which something may lie to be picked up. It draws once a day, and stays empty once it is picked. What lies where, and how
/// often, is in "World/Finds.xml".
/// </summary>
public sealed class PickItem : QuorelInitializer
{
    const string MISSION_PICK_ITEM_ID = "pickItemPicked";

    Item? item;
    Item? itemInstance;

    /// <summary>The items of which one may lie here.</summary>
    [Authored, Provides]
    List<ItemID> items = [];

    [Authored]
    SceneObject cosmetic = null!;

    /// <summary>Something lies here on one day in so many.</summary>
    [Authored]
    int visibleOneEach;

    /// <summary>Whether something lies here at every visit.</summary>
    [Authored]
    bool alwaysShow;

    [Authored]
    bool pickAndDestroyThisObject;

    [Authored]
    EItemPlace itemPlace;

    /// <summary>What finds no room in the bag comes home as a parcel: after a day, or at once. Otherwise it stays where it lies.</summary>
    [Authored]
    bool sendHomeIfNoSpace,
        sendHomeImmediate;

    /// <summary>While this mission is open, the spot gives its item only once.</summary>
    [Authored]
    MissionLogic? missionLogic;

    public bool hasObject => itemInstance.Exists();

    static DataManager Game => DataManager.get;

    bool IsMissionOpen => missionLogic != null && MissionManager.get.IsActiveMission(missionLogic);

    string MissionVariable => $"{missionLogic!.Name}_{MISSION_PICK_ITEM_ID}";

    /// <summary>Names the spot by its place, in which it is known until the next day.</summary>
    public string GetID() =>
        FormattableString.Invariant($"{SceneManager.get.currentScene}_({Object.Position.X:F2}, {Object.Position.Y:F2}, {Object.Position.Z:F2})");

    public void Pick()
    {
        if (!hasObject)
            return;
        bool isBought = Game.inventory.GetItemInventory(item!.id, InventorySpace.HomeSpace)?.is_item_bought ?? false;
        bool isInBag = Game.inventory.AddItem(item, 1, InventorySpace.Bag, 0, isBought);
        if (!isInBag && !sendHomeIfNoSpace)
        {
            Game.inventory.SayBagIsFull();
            return;
        }
        if (!isInBag)
        {
            Game.inventory.SayBagIsFull("_error_message_item_bag_full");
            Game.inventory.SendHome(item, 1, sendHomeImmediate ? -1 : 1, isBought);
        }
        PlayerManager.get.CharacterBase!.PickUp(item, cosmetic, itemPlace);
        itemInstance!.Object.Destroy();
        itemInstance = null;
        Get<Interactive>()!.Enabled = false;
        Game.PickedItemSet(GetID(), new ItemID(PickedItems.Picked));
        if (IsMissionOpen)
            Game.db.Variable.SetVariable(MissionVariable, 1);
        if (!pickAndDestroyThisObject && missionLogic == null)
            return;
        // What lies there only once is worth a word; shells are not.
        if (isInBag)
            NotificationManager.get.AddItemNews(item.id);
        Object.Destroy();
    }

    protected override void InitImpl()
    {
        if (!IsTakenForMission() && Draw() is { } id && Inventory.LoadItemPrefab(id) is { } loaded)
        {
            item = loaded;
            Game.PickedItemSet(GetID(), id);
            itemInstance = loaded.InstantiateForShow(cosmetic);
        }
        Get<Interactive>()!.Enabled = hasObject;
    }

    bool IsTakenForMission()
    {
        if (!IsMissionOpen || Game.db.Variable.GetVariable(MissionVariable, 0) != 1)
            return false;
        // If the open mission's item was picked up and lost, it lies here again.
        bool isMissed =
            MissionManager.get.GetOpenMissionByName(missionLogic!.Name) is NPCMissionLogic errand
            && items.Exists(id => Game.inventory.GetItem(id) == null && errand.extraDialogues.Exists(person => person.Wants(id) && !person.viewed));
        if (isMissed)
            Game.db.Variable.SetVariable(MissionVariable, 0);
        return !isMissed;
    }

    ItemID? Draw()
    {
        if (!alwaysShow && Game.PickedItemGet(GetID()) is { } known)
            return known.ToString() == PickedItems.Picked ? null : known;
        if (Host.Random.Range(0, visibleOneEach) == 0)
            return Host.Random.Pick(items);
        Game.PickedItemSet(GetID(), new ItemID(PickedItems.Picked));
        return null;
    }
}
