using Clipcaster.Game.Logic;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Missions;

/// <summary>The orders that the day offers, and how many of them the player may take. The numbers are in the table MissionBalance.</summary>
public sealed partial class MissionManager
{
    /// <summary>With so many followers the day offers the most orders that the balance names.</summary>
    const int FollowersForAllGaps = 500_000;

    /// <summary>The orders on offer today. Each has its row already, and keeps it when accepted.</summary>
    public List<OrderLogic> NewDailyOrders { get; } = [];

    /// <summary>How many orders may be open at once.</summary>
    public int MaxAppOrdersAmount =>
        (int)(
            (int)Db.MissionBalance.AppOrdersMax * DataManager.get.progress.FameLevel * 1.05f / DataManager.get.progress.MaxFameLevel
            + (int)Db.MissionBalance.AppOrdersMin
        );

    public bool CanTakeOrder => GetOpenedMissions(MissionType.Order).Count < MaxAppOrdersAmount;

    /// <summary>How many orders a day has room for, the open ones included.</summary>
    public int MaxTerminalOrdersGapAmount =>
        (int)
            MathF.Round(
                MathHelpers.SetRange(
                    DataManager.get.vidoraChannel.followers,
                    0,
                    FollowersForAllGaps,
                    (int)Db.MissionBalance.TerminalGapsMin,
                    (int)Db.MissionBalance.TerminalGapsMax
                )
            );

    /// <summary>Draws the orders of the new day.</summary>
    public IEnumerator<Wait?> ProcessEndDay()
    {
        // Orders that ran out during the night are ended first, to make room.
        CheckMissionStatus();
        ForgetOldRuns();
        yield return Run(GenerateDailyOrders());
        if (NewDailyOrders.Count >= Db.MissionBalance.MinNewOrdersForNotification && Gates.OrdersApp.IsSet)
            NotificationManager.get.AddAppBadge(MissionStates.Orders);
    }

    /// <summary>Replaces the offer, an order each frame. Each kind comes once before several people ask for the same.</summary>
    public IEnumerator<Wait?> GenerateDailyOrders()
    {
        ClearDailyOrders();
        int gaps = MaxTerminalOrdersGapAmount - GetOpenedMissions(MissionType.Order).Count;
        int offered = -1;
        while (offered < NewDailyOrders.Count && NewDailyOrders.Count < gaps)
        {
            bool mayRepeat = offered >= 0;
            offered = NewDailyOrders.Count;
            yield return Run(OfferEachKind(gaps - offered, mayRepeat));
        }
    }

    /// <summary>Puts an order on today's list; false if there is nobody or nothing to draw for it.</summary>
    public bool Offer(OrderLogic order)
    {
        if (!order.InitializeOrder())
            return false;
        NewDailyOrders.Add(order);
        Db.DailyOrders.Save(new DailyOrders { mission_name = order.Name, missionstate_id = order.missionState!.id });
        return true;
    }

    /// <summary>Opens an order of today's list, which the HUD follows; false when the player has as many as they may.</summary>
    public bool AcceptOrder(OrderLogic offer)
    {
        if (!CanTakeOrder || !NewDailyOrders.Remove(offer))
            return false;
        Db.DailyOrders.DeleteData(row => row.missionstate_id == offer.missionState!.id);
        offer.missionState!.date_expiry = MathF.Floor(Now) + TimeLimit(offer.CompletionTime);
        Follow(offer);
        AddMission(offer, sendNotif: true, offer.missionState);
        MarkSeen(offer.missionState);
        return true;
    }

    public void ApplyRewards(MissionLogic? logic)
    {
        if (logic == null)
            Log.Error("MissionLogic cannot be null to apply rewards", this);
        else if (logic.missionType != MissionType.Order)
            Log.Error($"MissionLogic must be type Order to apply rewards, but its {logic.missionType}", this);
        else
            (logic as OrderLogic)?.ApplyRewards();
    }

    public bool IsThisDeliveryForMe(ClipcasterID clipcasterID)
    {
        foreach (var mission in opened)
            if (mission is DeliveryLogic delivery && delivery.Applicant == clipcasterID)
                return true;
        return false;
    }

    IEnumerator<Wait?> OfferEachKind(int gaps, bool mayRepeat)
    {
        var candidates = GetAvailableOrders(mayRepeat);
        var drawn = new List<OrderLogic>();
        while (drawn.Count < gaps && candidates.Count > 0)
        {
            drawn.Add(Host.Random.Pick(candidates));
            candidates.Remove(drawn[^1]);
        }
        foreach (var order in drawn)
        {
            // Frames have passed since it was picked: what it needs may be gone, and another like it be on offer.
            if (MayOffer(order, mayRepeat) && Offer(order))
                yield return null;
        }
    }

    List<OrderLogic> GetAvailableOrders(bool mayRepeat) =>
        [.. GetNoStartedMissions(MissionType.Order).OfType<OrderLogic>().Where(order => MayOffer(order, mayRepeat))];

    /// <summary>Whether it may be offered now. Nobody can tell two parcels apart, so only one is under way at a time.</summary>
    bool MayOffer(OrderLogic order, bool mayRepeat) => ((mayRepeat && order is not DeliveryLogic) || !GetOrdersLike(order).Any()) && order.CanBeGenerated();

    /// <summary>The orders of the same kind that are on offer or open. All deliveries are one kind.</summary>
    public IEnumerable<OrderLogic> GetOrdersLike(OrderLogic order) =>
        NewDailyOrders
            .Concat(opened.OfType<OrderLogic>())
            .Where(other => other != order && (other.Name == order.Name || (other is DeliveryLogic && order is DeliveryLogic)));

    void ClearDailyOrders()
    {
        ClearDeliveryItems();
        NewDailyOrders.ForEach(order => order.DeleteOrder());
        NewDailyOrders.Clear();
        Db.DailyOrders.Clean();
    }

    /// <summary>A package that was not delivered goes back to its shop overnight.</summary>
    static void ClearDeliveryItems()
    {
        var package = DataManager.get.relations.key_item_delivery_mission;
        foreach (var row in Db.Inventory.All(row => row.id_item == package?.val))
            DataManager.get.inventory.RemoveItemByGifting(package, row, ClipcasterID.you, 1);
    }

    void LoadOrders()
    {
        foreach (var offer in Db.DailyOrders.Fill().ToArray())
            if (Db.MissionState.GetByID(offer.missionstate_id) != null && GetMissionByName(offer.mission_name) is OrderLogic order)
            {
                order.LoadOrder(offer.missionstate_id);
                NewDailyOrders.Add(order);
            }
            else
            {
                Db.MissionState.DeleteData(row => row.id == offer.missionstate_id);
                Db.DailyOrders.Delete(offer);
            }
    }
}
