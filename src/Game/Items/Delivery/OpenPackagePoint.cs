using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.House;
using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Items;

/// <summary>Where parcels arrive at home, one at a time and the oldest first. What is in one rises from it when it is opened.</summary>
public sealed class OpenPackagePoint : Interactive
{
    const float LidSeconds = 0.5f;
    const float ShowSeconds = 3;
    const float LetterSeconds = 0.75f;
    const float LeaveSeconds = 0.5f;
    const float LargestShown = 0.55f;

    /// <summary>Orders whose item the content lacks; they must not hold up the others.</summary>
    readonly HashSet<Inventory> undeliverable = [];
    bool isOpening;

    /// <summary>The player has asked for the next parcel while this one is still open.</summary>
    bool opensNext;

    [Authored]
    InteractiveContextual interactive = null!;

    /// <summary>The box, there while a parcel waits.</summary>
    [Authored]
    SceneObject packagePoint = null!;

    /// <summary>The flaps of the box; each swings open around its own Z axis.</summary>
    [Authored]
    List<SceneObject> flaps = [];

    [Authored]
    SceneObject itemAnchor = null!;

    [Authored]
    ItemEvent packageOpenedEvent = null!;

    /// <summary>The parcel that waits.</summary>
    public Inventory? arriveItem { get; private set; }

    /// <summary>An open box offers nothing but keeps the key, or whoever presses again would go to the bed beside it.</summary>
    public override bool CanEnter => isOpening;

    static InventoryManager Belongings => DataManager.get.inventory;

    /// <summary>Brings the next parcel, if one is due.</summary>
    public void UpdateAndCheck()
    {
        if (isOpening || arriveItem is { amount: > 0 })
            return;
        arriveItem = NextDue();
        packagePoint.SetActive(arriveItem != null);
        interactive.Enabled = arriveItem != null;
        if (arriveItem == null)
            return;
        TurnFlaps(0, 0);
        packagePoint.LocalScale = Vector3.Zero;
        packagePoint.ScaleTo(1, LidSeconds).Eased(Ease.OutBack);
        SoundManager.get.PlaySound("received", 0, 1);
    }

    public void OpenPackage()
    {
        if (isOpening)
        {
            opensNext = true;
            return;
        }
        if (arriveItem is not { } row || Inventory.LoadItemPrefab(row.id_item) is not { } item)
            return;
        if (!Unpack(row, item))
        {
            Log.Info("Cant Move Package, Bag is full: " + row.id_item);
            row.purchase_state = PurchaseState.Delivered;
            Belongings.SayBagIsFull("_error_parcel_needs_room");
            Inventory.ReleaseItemPrefab(item);
            return;
        }
        isOpening = true;
        // With another parcel to come the hint stays, and its key asks for that one.
        interactive.Enabled = NextDue() != null;
        // Broadcast before the box vanishes, since the player may walk out meanwhile.
        packageOpenedEvent.Broadcast(new ItemEventData(item.Data));
        Run(Open(row, item, TimeManager.get.Run(Tell(row, item))));
    }

    protected override void InitImpl()
    {
        // A gift may be due at the very moment when it is sent.
        foreach (var moment in new GameEvent?[] { TimeManager.get.GetTimeEvent(TimeManager.ETimeEvent.Minute), Belongings.newItemEvent })
            Object.Add<GameEventListener>().SetEvent(moment, _ => UpdateAndCheck());
        UpdateAndCheck();
    }

    /// <summary>
    /// A drone is put to work at once, and furniture that the catalogue lists waits there. Anything else goes into the bag, a stack
    /// as far as it fits; what belongs into a home is also kept in its storage.
    /// </summary>
    static bool Unpack(Inventory row, Item item)
    {
        if (item.itemType == InventoryItemType.Drone)
        {
            Belongings.UseUp(row);
            DataManager.get.drone.InstallDrone(item);
            return true;
        }
        bool isListed = HouseEditor.IsItemInCatalogue(item);
        var space = isListed ? InventorySpace.FurnitureUnused : InventoryDAO.GetSpaceForType(item.itemType);
        int units = row.amount;
        for (int moved = 0; moved < units; moved++)
            if (!Belongings.Move(row, space, isNewPackage: true) && !Store(row, item))
                return moved > 0;
        if (isListed)
            NotificationManager.get.AddItemNews(item.id, "_notice_parcel_listed");
        return true;
    }

    static bool Store(Inventory row, Item item)
    {
        bool isStored = item.furnitureType != FurnitureItemType.None && Belongings.Move(row, InventorySpace.Storage, isNewPackage: true);
        if (isStored)
            NotificationManager.get.AddItemNews(item.id, "_notice_parcel_stored");
        return isStored;
    }

    Inventory? NextDue()
    {
        float now = TimeManager.get.Time.Value;
        var orders = Belongings.GetInventory(InventorySpace.Ordered);
        if (orders.IsEmpty)
            return null;
        // What a mission waits for lies on top.
        foreach (
            var row in orders
                .Where(row => row.purchase_date <= now && !undeliverable.Contains(row))
                .OrderByDescending(row => row.type == InventoryItemType.Unique)
                .ThenBy(row => row.purchase_date)
        )
        {
            if (row.LoadItem() != null)
                return row;
            undeliverable.Add(row);
        }
        return null;
    }

    /// <summary>Shows what came, and the letter before it. The clock runs this, so that whoever leaves meanwhile is told outside.</summary>
    static IEnumerator<Wait?> Tell(Inventory row, Item item)
    {
        if (HasLetter(row))
        {
            // Nobody walks out or goes to bed before they have read it.
            InputManager.get.PauseInputs();
            yield return Wait.Seconds(LidSeconds + LetterSeconds);
            InputManager.get.RestoreInputs();
            // Opening it may have begun a talk.
            yield return Wait.Until(() => !QuorelController.IsLoading && !UILoading.IsActive && GameStateManager.get.currentState is GameStateIdle);
            yield return Wait.Callback(done => ReadPackageMessage(row, item, done));
        }
        else
            yield return Wait.Seconds(LidSeconds);
        // Where furniture waits has been told.
        if (!HouseEditor.IsItemInCatalogue(item))
            NotificationManager.get.AddItemNews(item.id);
    }

    static bool HasLetter(Inventory row) => row.package_message != "" || row.message_author != "";

    /// <param name="news">Ends when the player has been told what came.</param>
    IEnumerator<Wait?> Open(Inventory row, Item item, FrameTask news)
    {
        SoundManager.get.PlaySound("swosh", 0, 1);
        TurnFlaps(140, LidSeconds);
        yield return Wait.Seconds(LidSeconds);

        // The previous parcel shrank the anchor to nothing, and nothing can be measured at that scale.
        itemAnchor.ResetPose();
        itemAnchor.LocalScale = Vector3.One;
        var shown = item.InstantiateForShow(itemAnchor);
        shown.StandOnParent(LargestShown);
        itemAnchor.LocalScale = Vector3.Zero;
        itemAnchor.ScaleTo(1.5f, LidSeconds).Eased(Ease.OutBack);
        itemAnchor.MoveLocallyTo(new Vector3(0, 0.7f, 0), LidSeconds).Eased(Ease.OutBack);
        SoundManager.get.PlaySound("pop_up_item", 0, 1);
        yield return HasLetter(row) ? Wait.Until(() => news.IsFinished) : Wait.Seconds(ShowSeconds);

        itemAnchor.ScaleTo(0, LeaveSeconds).Eased(Ease.InBack);
        packagePoint.ScaleTo(0, LeaveSeconds).Eased(Ease.InBack);
        yield return Wait.Seconds(LeaveSeconds);
        shown.Object.Destroy();
        Inventory.ReleaseItemPrefab(item);
        (isOpening, arriveItem) = (false, null);
        UpdateAndCheck();
        if (opensNext)
        {
            opensNext = false;
            OpenPackage();
        }
    }

    static void ReadPackageMessage(Inventory row, Item item, Action afterClosing) =>
        UIMessage.Show(
            LocaleKey.Parse(row.message_author),
            new LocaleKey { key = row.package_message, parameters = [row.message_author, new ItemID(row.id_item).Locale] },
            afterClosing,
            item.GetIcon(row.skin_variant)
        );

    void TurnFlaps(float degrees, float seconds) =>
        flaps.ForEach(flap => flap.TurnLocallyTo(Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(degrees)), seconds));
}
