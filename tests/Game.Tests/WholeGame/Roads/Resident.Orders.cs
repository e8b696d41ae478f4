/*
 * Takes orders as a player would and fulfils them inside the running game. WaitForOrder sleeps day
 * by day until a fitting offer comes up, accepts it in the app and returns the one order then
 * open; the public methods deliver, film, stream or play what it asks and assert that its mission
 * state is successful. An order has to be finished before the next is awaited, because exactly one
 * may be open at that moment. The game, hands and runner helpers are shared with the rest of the
 * class, and time moves only through them.
 */
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Characters;
using Clipcaster.Game.House;
using Clipcaster.Game.Items;
using Clipcaster.Game.Logic;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.WholeGame;

/// <summary>One order of each kind, as the mornings bring them.</summary>
sealed partial class Resident
{
    /// <summary>
    /// Also serves as a filter: orders by kind are accepted only if their first trend is a key
    /// here, so Vlog can index it without a missing key.
    /// </summary>
    static readonly Dictionary<TrendName, (SceneType Place, string Spot)> streets = new()
    {
        [TrendName.DownTown] = (SceneType.Street_CityCenter, "SpotTramStop"),
        [TrendName.Port] = (SceneType.Street_CityPort, "SpotQuay"),
        [TrendName.HallPlaza] = (SceneType.Street_CityHall, "SpotFountain"),
        [TrendName.Beach] = (SceneType.Street_Beach, "SpotShore"),
        [TrendName.Garden] = (SceneType.Wedding_Garden, "SpotPergola"),
    };

    public void DeliverAnOrder()
    {
        var order = WaitForOrder(offer => offer is DeliveryLogic);
        GoTo(MissionPlaces.SceneOf(order.CurrentSpot), 17);
        // The second place is worked out only after the first trip is over, so whatever that
        // arrival changes in the order is taken into account.
        GoTo(MissionPlaces.SceneOf(MissionPlaces.SpotOf(order)), 17);
        game.HandTo(order.Applicant, "item_order_package");
        runner.Settle();
        Assert.True(order.missionState!.successful);
    }

    public void FilmToOrder()
    {
        var video = WaitForOrder("order_vidora_large", "order_vidora_famous");
        Vlog(video.trendsRequired[0]);
        Assert.True(video.missionState!.successful);

        var views = WaitForOrder("order_vidora_views_large", "order_vidora_views_famous");
        // Short takes are seen by fewer, and a spot is good for one a day: a photo brings the street home for another.
        for (int days = 0; days < 2; days++)
        {
            Vlog(views.trendsRequired[0]);
            GoTo(streets[views.trendsRequired[0]].Place);
            game.PostPhoto();
            RecordAtTheComputer();
            PublishAll();
            WakeUpOn(runner.Day + 1);
        }
        Assert.True(views.missionState!.successful);

        var stream = WaitForOrder("order_streemo");
        GoTo(MissionPlaces.SceneOf(stream.CurrentSpot));
        game.PostPhoto();
        GoTo(SceneType.Home_Basic, 14);
        hands.UseComputer(Key.Digit3);
        Stream("LiveChat");
        Assert.True(stream.missionState!.successful);
    }

    /// <summary>For games that the player has yet to buy, with their console if need be.</summary>
    public void PlayGamesToOrder()
    {
        LengthenTheShelves();
        // The key decides how the game is used at the seat: Space leads to a take, Digit3 to a
        // stream.
        foreach (var (kinds, key) in new[] { ("order_vidora_large, order_vidora_famous", Key.Space), ("order_streemo", Key.Digit3) })
        {
            // Besides its kind, the offer's first trend must belong to a video game of which none
            // is owned, so the purchase below is really needed.
            var order = WaitForOrder(offer =>
                kinds.Split(", ").Contains(offer.Name) && GameFor(offer) is { } wanted && Data.db.Inventory.GetOwnedAmount(wanted.ItemID) == 0
            );
            var title = GameFor(order)!.ItemID;
            // Single throws unless the game requires exactly one item, which is taken to be its
            // console.
            string console = Inventory.LoadItemPrefab(title)!.Get<ItemRequeriments>()!.requiredItems.Single().ToString();
            if (game.Count(console, InventorySpace.WorkbenchConsole) == 0)
                BuyForTheShelf(console, InventorySpace.WorkbenchConsole);
            BuyForTheShelf(title.ToString(), InventorySpace.WorkbenchGaming);

            ChooseGame(title.ToString(), key, isOrdered: true);
            if (key == Key.Space)
                Record("Gameplay");
            else
                Stream("LiveGaming");
            PublishAll();
            Assert.True(order.missionState!.successful, $"The order for {title} is not met.");
        }

        // The pattern gives null both for a trend without an item and for an item that is no video
        // game, so the predicate above can pass over such offers.
        static ItemData? GameFor(OrderLogic order) =>
            Data.db.ItemData.GetByTrend(order.trendsRequired[0]) is { type: InventoryItemType.VideoGame } title ? title : null;
    }

    /// <param name="key">The one for a take, or for a stream.</param>
    void ChooseGame(string title, Key key = Key.Space, bool isOrdered = false)
    {
        hands.Use(GamingSeat.Object, key);
        game.WaitForScreen<UIGameSelection>();
        // Turns at most three pages and stops as soon as the title shows. Box searches afresh on
        // each call, since the buttons change with the page.
        for (int pages = 0; pages < 3 && Box() == null; pages++)
            hands.PressAll(Key.E);
        Assert.Equal(isOrdered, Box()!.Object.Find("Ordered")!.ActiveSelf);
        game.Click(Box()!.Get<Area>()!);

        UIGameSelectionButton? Box() => game.Scenes.FindAll<UIGameSelectionButton>().Find(box => box.Inventory.id_item == title);
    }

    void LengthenTheShelves()
    {
        // Runs before the buying in PlayGamesToOrder, so that consoles and games find room on the
        // shelves.
        GoTo(SceneType.Home_Basic);
        game.StandAt(GameShelf);
        game.Press(Key.Space);
        game.WaitForScreen<UIInventory>();
        game.Click("Room for games");
        game.WaitForScreen<UIHousingHUD_StorageUpgrade>();
        hands.Buy("Game shelf II");
        hands.PressAll(Key.Q);
        hands.Buy("Console shelf II");
        hands.Buy("Console shelf III");
        hands.GoBack();
        Assert.Equal(3, Data.db.Inventory.GetCurrentStorageSize(InventorySpace.WorkbenchConsole));
    }

    /// <summary>
    /// Expects none of the item on the shelf yet, as the closing count must be exactly one;
    /// PlayGamesToOrder checks this before it calls.
    /// </summary>
    void BuyForTheShelf(string item, InventorySpace shelf)
    {
        ThrowAwayShopping();
        GoTo(SceneType.Shop_Arcadia);
        Buy("Counter", item);
        GoTo(SceneType.Home_Basic);
        // The hand is emptied first, because the shelf is then used with the new item held in it.
        PlayerManager.get.UnEquipItem();
        hands.FromBag(item, "Take in hand");
        hands.Use(GameShelf.Object);
        game.Play(1);
        hands.GoBack();
        Assert.Equal(1, game.Count(item, shelf));
    }

    void Vlog(TrendName street)
    {
        GoTo(streets[street].Place);
        runner.RecordAt(streets[street].Spot, "FirstVlog");
        PublishAll();
    }

    void RenewTheComputerIfWorn()
    {
        // Only worn parts from bestParts count, so the computer's first parts never cause a
        // renewal here.
        if (Data.inventory.GetInventory(InventorySpace.WorkbenchComputer).Any(part => part.item_state == ItemState.Broken && bestParts.Contains(part.id_item)))
            RenewTheComputer();
    }

    OrderLogic WaitForOrder(params string[] kinds) => WaitForOrder(offer => kinds.Contains(offer.Name) && streets.ContainsKey(offer.trendsRequired[0]));

    OrderLogic WaitForOrder(Predicate<OrderLogic> suits)
    {
        // Eight seasons from today. The loop tests after sleeping, so at least one night passes
        // even if a fitting offer is already there.
        int patience = runner.Day + 8 * Season;
        do
        {
            // Nobody orders what a worn computer cannot edit.
            RenewTheComputerIfWorn();
            WakeUpOn(runner.Day + 1);
        } while (!Missions.NewDailyOrders.Exists(suits) && runner.Day < patience);
        int place = Missions.NewDailyOrders.FindIndex(suits);
        Assert.True(place >= 0, "Two years bring no such order.");
        OpenApp("Odd jobs");
        // The list in the app is walked by position: place 2 presses Down twice and then Space. It
        // must therefore show the offers in the order of NewDailyOrders.
        hands.PressAll([.. Enumerable.Repeat(Key.Down, place), Key.Space]);
        hands.GoBack();
        return (OrderLogic)Assert.Single(Missions.GetOpenedMissions(MissionType.Order));
    }
}
