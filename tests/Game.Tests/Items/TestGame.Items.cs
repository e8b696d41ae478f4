using Clipcaster.Engine.Interface;
using Clipcaster.Game.Items;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Tests;

public sealed partial class TestGame
{
    /// <summary>Gives the player so many of an item, and answers the first row of it there.</summary>
    public Inventory Give(string item, InventorySpace space = InventorySpace.Bag, int amount = 1)
    {
        Assert.True(DataManager.get.db.Inventory.AddItem(new ItemID(item), amount, space), $"No room for {item}.");
        return DataManager.get.db.Inventory.GetRows(item).First(row => row.space == space);
    }

    public int Count(string item, InventorySpace space = InventorySpace.Bag) =>
        DataManager.get.inventory.GetInventory(space).Where(row => row.id_item == item).Sum(row => row.amount);

    public void FillBag()
    {
        while (!DataManager.get.db.Inventory.SpaceIsFull(InventorySpace.Bag))
            Give("item_gift_comic");
    }

    /// <summary>Clicks the slot that shows this row.</summary>
    public void ClickSlot(Inventory row)
    {
        Click(Scenes.FindAll<UIInventoryItem>().Single(slot => slot.Row == row).Get<Area>()!);
        Play(0.4f);
    }

    public UIStore OpenShop(string catalogue)
    {
        UIStoreData.Of(ItemStates.Store).Catalogue = Assets.Load<StoreCatalogue>(catalogue);
        var shop = OpenScreen<UIStore>(ItemStates.Store);
        PlayUntil(() => shop.IsInitialized);
        return shop;
    }

    /// <summary>Writes down, as keys, the refusals that the player gets from now on.</summary>
    public List<string> HearRefusals()
    {
        var refusals = new List<string>();
        new SceneObject("Ear")
            .Add<GameEventListener>()
            .SetEvent(
                NotificationManager.get.Event,
                data =>
                {
                    if (
                        data is NotificationEventData
                        {
                            IsNotificationActive: true,
                            Notification: { notification_queue: NotificationQueueType.GameError } error
                        }
                    )
                        refusals.Add(error.text);
                }
            );
        return refusals;
    }
}
