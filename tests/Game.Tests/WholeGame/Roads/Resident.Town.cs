/*
 * Tries out the phone, the shops, the home and the public places, mostly by buying or using
 * something and then checking the game's data. The methods share one life: money, bag, computer
 * and drone carry over from one to the next, so many begin or end by emptying the bag.
 * RenewTheComputer and PublishAll keep the computer fit for recording, and WinTickets earns what
 * SpendTickets and BuyThePacks pay with. CheckWhatCameByItself counts what the whole life has
 * reached and so belongs at its end.
 */
using Clipcaster.Engine.Input;
using Clipcaster.Game.Characters;
using Clipcaster.Game.DevTools;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.House;
using Clipcaster.Game.Items;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.WholeGame;

/// <summary>The phone, the shops and the places.</summary>
sealed partial class Resident
{
    /// <summary>
    /// Each of these goes into the slot of its own type. The list is both what RenewTheComputer
    /// buys and what RenewTheComputerIfWorn watches for wear.
    /// </summary>
    static readonly string[] bestParts = ["item_cpu_sixteen", "item_ram_128", "item_hdd_solid", "item_gpu_studio"];

    public void OpenEveryApp()
    {
        GoTo(SceneType.Home_Basic);
        hands.OpenPhone();
        // Names are collected rather than buttons, because the phone is closed and opened again
        // for each app.
        var apps = game.Scenes.FindAll<UIMobileButton>().ConvertAll(app => app.Name);
        // The right count includes inactive buttons, so an app that is still hidden makes the
        // numbers differ.
        Assert.Equal(UIManager.get.currentScreen!.Object.GetAllInChildren<UIMobileButton>(includeInactive: true).Count, apps.Count);
        hands.GoBack();
        foreach (string app in apps)
        {
            OpenApp(app);
            hands.GoBack();
        }
        // The game that Teo gave was filmed, which is research into its genre.
        Assert.True(Data.db.TrendInvestigation.GetByTrend(TrendName.Platformer)!.current_value > 0);
    }

    public void MoveIntoLargerHomes()
    {
        // The homes are taken one step at a time, and each is in place only after a night.
        foreach (var level in new[] { HouseLevel.HouseB, HouseLevel.HouseC, HouseLevel.HouseD })
        {
            GoTo(SceneType.CityHall_Office);
            game.Use("A larger home");
            game.WaitForScreen<UIUpgradeHome>();
            game.ClickAndAnswer("Order it", "Yes");
            runner.Settle();
            WakeUpOn(runner.Day + 1);
            Assert.Equal(level, Data.saveGame.house_level);
        }
    }

    public void ShopEverywhere()
    {
        // Comes first, so that the purchases below have more room in the bag.
        BuyALargerBag();

        GoTo(SceneType.Shop_Tomos);
        Buy("Counter", "item_book_review");
        hands.FromBag("item_book_review", "Learn");
        hands.GoBack();
        Assert.True(Data.db.ReactionUnlocked.IsUnlocked("HalfAStar"));

        SceneType[] places =
        [
            SceneType.Street_CityCenter,
            SceneType.Street_CityPort,
            SceneType.Shop_Lumen,
            SceneType.Shop_Arcadia,
            SceneType.Shop_Tomos,
            SceneType.Shop_Brisa,
        ];
        foreach (var place in places)
        {
            GoTo(place);
            // Counters sell from a catalogue and tables show single pieces, so the two are bought
            // from in different ways. The bag is emptied before the next place.
            game.Scenes.FindAll<CatalogueBehaviour>().ForEach(counter => Buy(counter.Name));
            game.Scenes.FindAll<StoreBehaviour>().ForEach(BuyFromTable);
            ThrowAwayShopping();
        }

        // The counting has side effects: each of its three turns moves the day on and visits the
        // port. Count runs through them once.
        var daysWithOdds = Enumerable
            .Range(0, 3)
            .Count(_ =>
            {
                runner.Day++;
                GoTo(SceneType.Street_CityPort);
                if (game.Scenes.FindObject("Odds")?.Get<StoreBehaviour>() is not { } table)
                    return false;
                BuyFromTable(table);
                return true;
            });
        // The odds must be there on some days and missing on others, so three out of three would
        // fail just as none would.
        Assert.InRange(daysWithOdds, 1, 2);

        PickUp(SceneType.Street_Beach, "Shell", "item_gift_shell");
        PickUp(SceneType.Wedding_Garden, "Herbs", "item_ingredient_herbs");

        GoTo(SceneType.Street_CityCenter);
        Buy("Vinilo", "item_song_neon_puddles");
        GoTo(SceneType.Bar_Ancla, 14);
        game.Use("Choose a song");
        Say("Neon Puddles");

        void PickUp(SceneType place, string name, string item)
        {
            GoTo(place);
            // Places whose object is gone are passed over; First throws if none is left to find.
            UseSpotOf(game.Scenes.FindAll<PickItem>().First(find => find.Name == name && find.hasObject));
            game.PlayUntil(() => game.Count(item) > 0, atMost: 5, what: "Picking up " + item);
            ThrowAwayShopping();
        }

        void BuyFromTable(StoreBehaviour table)
        {
            // Some days offer what costs a fortune, or is only sold to the famous.
            var spot = table
                .Object.GetAllInChildren<InteractiveBuyItem>()
                .Where(spot => spot.Item is { Data.FollowersNeeded: 0 } && !Data.inventory.IsInWardrobe(spot.Item))
                .MinBy(spot => spot.Item!.price);
            if (spot == null)
                return;
            UseSpotOf(spot);
            Confirm();
            // A sold piece leaves its place on the table empty.
            Assert.True(spot.Item == null, $"The table {table.Name} sells nothing.");
            PlayerManager.get.UnEquipItem();
        }
    }

    /// <summary>Whatever the two wear is sold at the counter beside them.</summary>
    public void DressLikeAMannequin()
    {
        GoTo(SceneType.Shop_Brisa);
        var dummies = game.Scenes.FindAll<MannequinController>().ConvertAll(dummy => dummy.Get<PlayerCustomizer>()!);
        Assert.Equal(2, dummies.Count);
        foreach (var part in dummies.SelectMany(dummy => BodyPart.MannequinParts.Select(dummy.GetBodyPart)))
            if (
                part?.ID.val is { } garment
                && !garment.EndsWith("_none")
                && !garment.EndsWith("_nude")
                && game.Count(garment, InventorySpace.CurrentDressing) == 0
            )
                Buy("Counter", garment);

        // The hat is put on only after the shopping is done, as it is bought in the loop above.
        string hat = dummies[0].GetBodyPart(InventoryItemType.Hat)!.ID.ToString();
        PutOn("Hat", hat);
        Assert.Equal(hat, PlayerManager.get.PlayerCustomizer!.GetBodyPart(InventoryItemType.Hat)!.ID.val);
    }

    public void FitOutTheDrone()
    {
        GoTo(SceneType.Shop_Tomos);
        // Before the modules are bought, the drone may not record in this shop.
        Assert.False(Data.drone.CanRecord(showNotificationError: false));
        GoTo(SceneType.Shop_Lumen);
        ChooseForTheDrone("_ui_dron_store_modules", Key.Space, "item_dronefeature_stealth", "item_dronefeature_memory1");
        ChooseForTheDrone("_ui_dron_store_skins", Key.Digit2, "item_drone_gull");
        Assert.Equal("item_drone_gull", Data.drone.GetDrone()!.GetDroneItem()!.id.val);

        // Read after the modules and the skin are paid for, so that only the 50 for this purchase
        // lies between the two sums.
        float before = Data.money.GetMoney();
        UseSpotOf(game.Scenes.Find<InteractiveUpgradePC>()!);
        Confirm();
        game.Click("Accept");
        Assert.Equal(before - 50, Data.money.GetMoney());
    }

    /// <summary>The first parts are worn out by now, and a larger channel may buy better ones.</summary>
    public void RenewTheComputer()
    {
        ThrowAwayShopping();
        GoTo(SceneType.Shop_Lumen);
        // Buys the whole set even when only one part is worn; the others are swapped as well.
        Buy("Counter", bestParts);
        GoTo(SceneType.Home_Basic);
        hands.UseComputer(Key.Digit4);
        game.WaitForScreen<UIInventoryPC>();
        // When a best part is replaced by its like, the worn one in the computer has the same id,
        // so only the row in the bag is the new part.
        foreach (var part in bestParts.Select(part => Data.db.Inventory.GetRows(part).Single(row => row.space == InventorySpace.Bag)))
        {
            // The first click picks the part in the computer, the second the one to take its
            // place. The count of one shows that they were exchanged and not added.
            game.ClickSlot(Data.inventory.GetInventoryByType(InventorySpace.WorkbenchComputer, part.type)[0]);
            game.ClickSlot(part);
            Assert.Equal(1, game.Count(part.id_item, InventorySpace.WorkbenchComputer));
        }
        hands.GoBack();
        ThrowAwayShopping();
    }

    public void KeepSomethingInTheChest()
    {
        const string Cactus = "item_gift_cactus";
        ThrowAwayShopping();
        GoTo(SceneType.Street_CityCenter);
        Buy("Flora", Cactus);
        GoTo(SceneType.Home_Basic);
        PlayerManager.get.UnEquipItem();
        game.Use("Open the chest");
        game.WaitForScreen<UIStorage>();
        // Single needs the cactus to be the only one owned, which is why the bag was emptied
        // before buying it.
        game.ClickSlot(Data.db.Inventory.GetRows(Cactus).Single());
        game.Click("Move");
        game.Play(0.3f);
        hands.GoBack();
        // A night passes before counting, so that the cactus is also shown to stay in the chest
        // over the change of day.
        WakeUpOn(runner.Day + 1);
        Assert.Equal((0, 1), (game.Count(Cactus), game.Count(Cactus, InventorySpace.Storage)));
    }

    public void UseSociva()
    {
        WakeUpOnMonday();
        GoTo(SceneType.Shop_Arcadia);
        game.StandBefore(TestGame.Person(ClipcasterID.Teo).Object);
        game.Press(Key.Digit3);
        game.WaitForScreen<UISociva>();
        hands.GoBack();
        Assert.True(SocivaFollowerDAO.IsFollowing(ClipcasterID.Teo));

        EnterTheDepot();
        // The selfie must add exactly one post of the player's own to those that are there
        // already.
        int before = Data.db.SocivaPostDB.All(post => post.clipcaster == ClipcasterID.you).Count;
        game.Use("Take a selfie");
        game.WaitForScreen<UIPhoto>();
        game.Play(0.5f);
        game.ReleaseShutter();
        game.Click("Publish");
        game.WaitForScreen<UISociva>();
        hands.GoBack();
        Assert.Equal(before + 1, Data.db.SocivaPostDB.All(post => post.clipcaster == ClipcasterID.you).Count);
    }

    /// <summary>A better desk for the computer, from the parts of its corner.</summary>
    public void RefitTheDesk()
    {
        GoTo(SceneType.Home_Basic);
        game.StartEditing();
        // The editor's hand has to rest on the computer's desk before X opens the parts of that
        // corner.
        HouseEditor.Instance!.Hand.FocusOn(TestGame.Piece("Workbench_PC"));
        hands.PressAll(Key.X);
        hands.Buy("Studio desk");
        hands.GoBack();
        Assert.Equal("item_desk_studio", HouseEditor.Instance.WorkbenchItems[InventoryItemType.Desk].Data.id);
    }

    public void OpenTheTestersScreen()
    {
        GoTo(SceneType.Home_Basic);
        hands.PressAll(Key.F12);
        // Without the code F12 must do nothing, so the player is still free to walk.
        Assert.True(GameStateManager.get.IsInIdleState);
        OpenApp("Vidora");
        game.Click("Rename channel");
        game.Play(0.5f);
        // One Backspace for each letter of the present name empties the field before the code is
        // typed in as the new name.
        hands.PressAll([.. Data.vidoraChannel.name.Select(_ => Key.Backspace)]);
        game.Type(SettingsManager.get.DeveloperCode);
        hands.PressAll(Key.Enter);
        hands.GoBack();
        game.Press(Key.F12);
        game.WaitForScreen<UICheats>();
        hands.GoBack();
    }

    /// <summary>Every screenplay that each of them offers. A spot is good for one take a day.</summary>
    public void RecordAtEverySpot()
    {
        (SceneType Place, string Spot, TrendName Trend, string[] Screenplays)[] spots =
        [
            (SceneType.Street_CityCenter, "SpotTerrace", TrendName.DownTown, ["Interview", "FirstVlog"]),
            (SceneType.Street_CityCenter, "SpotTramStop", TrendName.TramStop, ["FirstVlog"]),
            (SceneType.Street_CityPort, "SpotQuay", TrendName.Quay, ["FirstVlog"]),
            (SceneType.Street_CityHall, "SpotFountain", TrendName.Fountain, ["FirstVlog"]),
            (SceneType.Street_Beach, "SpotShore", TrendName.Beach, ["FirstVlog"]),
            (SceneType.Wedding_Garden, "SpotPergola", TrendName.Pergola, ["FirstVlog"]),
            (SceneType.Shop_Arcadia, "SpotCabinet", TrendName.ArcadeCabinet, ["Gameplay", "FirstVlog"]),
            (SceneType.Bar_Ancla, "SpotStage", TrendName.Ancla, ["JustChatting", "FirstVlog", "Lookbook"]),
            (SceneType.Shop_Tomos, "SpotReadingChair", TrendName.Tomos, ["Review", "JustChatting"]),
            (SceneType.Tomos_Archive, "SpotProjector", TrendName.Archive, ["LostReels", "FirstVlog"]),
        ];
        // Learnt before the round, which asks for a review at the reading chair.
        Learn("ReviewNode", 2, "Screenplays");
        hands.GoBack();
        WakeUpOnMonday();
        // The day is also the index of the screenplay: day 0 visits ten spots, day 1 the five that
        // have a second one, and day 2 only the stage, which makes 16 takes.
        for (int day = 0; day < spots.Max(spot => spot.Screenplays.Length); day++)
        {
            foreach (var spot in spots.Where(spot => day < spot.Screenplays.Length))
            {
                // Done before going to the spot, because renewing the computer leads to the shop
                // and then home.
                RenewTheComputerIfWorn();
                GoTo(spot.Place, 13);
                // The trend is the spot's own and can differ from the street's: the quay is
                // checked for Quay here, while orders at the same spot are filed under Port.
                RecordAt(game.Scenes.FindAll<MapPin>().Single(pin => pin.Name == spot.Spot), spot.Screenplays[day], spot.Trend);
                PublishAll();
            }
            WakeUpOn(runner.Day + 1);
        }
    }

    public void SpendTickets()
    {
        // The sum pays for both purchases below, the drone's skin and the badge.
        WinTickets(3 + 6);
        GoTo(SceneType.Network_Depot);
        game.Use("Merchandise stand");
        game.WaitForScreen<UIScreen>();
        game.ClickAndAnswer("item_drone_bee", "Yes");
        hands.GoBack();
        Assert.True(Data.db.UnlockedItems.IsUnlocked("item_drone_bee"));

        OpenApp("Challenges");
        game.Click("Badges");
        game.Play(0.3f);
        game.ClickAndAnswer("BaitBadge", "Yes");
        hands.GoBack();
        // Gives the drone a fresh video, which is then edited and published with the bait.
        RecordAtTheComputer();
        hands.UseComputer(Key.Digit2);
        game.WaitForScreen<UIDron>();
        hands.PressAll(Key.Enter, Key.Enter, Key.Enter, Key.Enter, Key.Y);
        // The drone may have thought of a better edit.
        if (game.Shows("Out it goes"))
            hands.PressAll(Key.Enter);
        game.WaitForScreen<UIPublishVideo>();
        hands.PressAll(Key.Enter);
        game.Click("Bait1");
        game.Play(0.5f);
        game.Click("Publish");
        game.GetBackToWalking();
        // The highest id belongs to the newest video, which is the one just published.
        Assert.True(Data.db.Video.Fill().MaxBy(video => video.id)!.clickbait_id > 0);
    }

    public void CollectTheRewards()
    {
        // The bag is emptied before each of the two rounds, to leave room for what the parcels
        // hold. The trophy is counted in between, before the next emptying.
        ThrowAwayShopping();
        OpenParcels();
        // For ten thousand followers.
        Assert.Equal(1, game.Count("item_trophy_gold"));
        ThrowAwayShopping();
        OpenParcels();
    }

    public void BuyThePacks()
    {
        Redeem(SceneType.Shop_Brisa, "Ticket machine", "SardineSuitPack");
        // Redeem leaves the player in the place of the machine, so here the counter is already at
        // hand; the other two packs need a trip first.
        Buy("Counter", "item_dress_sardine");

        Redeem(SceneType.Network_Depot, "Merchandise stand", "TramCrewPack");
        GoTo(SceneType.Shop_Brisa);
        Buy("Counter", "item_hat_conductor");
        PutOn("Hat", "item_hat_conductor");

        Redeem(SceneType.Network_Depot, "Merchandise stand", "NeonRoomPack");
        GoTo(SceneType.Home_Basic);
        hands.Furnish(new ItemID("item_neon_ring").Locale);
        Assert.Equal(1, game.Count("item_neon_ring", InventorySpace.HomeSpace));

        void Redeem(SceneType place, string machine, string pack)
        {
            // Winning takes place in the city centre, so it comes before the trip to the machine.
            WinTickets(15);
            GoTo(place);
            game.Use(machine);
            game.WaitForScreen<UIScreen>();
            game.ClickAndAnswer(pack, "Yes");
            hands.GoBack();
        }
    }

    public void GetCaughtInTheSnow()
    {
        GoOutInTheSnow();
        // The first outing has to break the drone, to show that it is the module that saves it in
        // the second.
        Assert.Equal(ItemState.Broken, Data.drone.DroneState);
        GoTo(SceneType.Shop_Lumen);
        // The broken drone is repaired before the second outing, as its state must be Fine after
        // that.
        game.Use("Repair the drone", Key.Digit4);
        runner.Settle();
        ChooseForTheDrone("_ui_dron_store_modules", Key.Space, "item_dronefeature_antifreeze");
        GoOutInTheSnow();
        Assert.Equal(ItemState.Fine, Data.drone.DroneState);

        void GoOutInTheSnow()
        {
            game.Visit(SceneType.Street_CityCenter, 12, runner.Day, Weather.Snow);
            // One second longer than the drone withstands: a limit of 10 seconds would be played
            // for 11. The limit is read afresh on each outing.
            game.Play(Data.drone.TimeResistBadWeatherSeconds + 1);
            runner.Settle();
        }
    }

    public void CheckWhatCameByItself()
    {
        // Reads the fields of Gates by reflection, so a gate added there is checked without a
        // change here. Passing null works only for static fields and constants.
        Assert.All(
            typeof(Gates).GetFields().Select(field => field.GetValue(null)).OfType<GlobalVars>(),
            gate => Assert.Equal(1, Data.db.Variable.GetVariable(gate))
        );

        // The crew has long finished what it was asked for.
        Assert.Equal(0, Data.db.NetworkVideo.Count);

        // Two take more than this life had: fifty games, and a larger channel.
        Assert.Equal(
            [GameAchievement.ACH_50_VIDEO_GAMES, GameAchievement.ACH_TOP_1_CLIPCASTERS],
            Data.db.Achievements.All(goal => !IsReached(goal, Data.db.Variable.GetVariable(goal.id.ToString()))).Select(goal => goal.id)
        );

        // Where less is better, zero means not yet tried: with a goal of 10, a progress of 7 is
        // reached, while 0 and 12 are not. Otherwise the goal itself is enough.
        static bool IsReached(Achievements goal, int progress) => goal.LessIsBetter ? progress > 0 && progress <= goal.Events : progress >= goal.Events;
    }

    void PublishAll()
    {
        // Checked first, because a worn computer cannot edit what is waiting to be published.
        RenewTheComputerIfWorn();
        runner.PublishAll();
    }

    void RecordAt(MapPin spot, string screenplay, TrendName subject)
    {
        UseSpotOf(spot);
        Assert.Contains(subject, TrendsOf(Record(screenplay)));
    }

    void BuyALargerBag()
    {
        int before = Data.saveGame.bag_level;
        WakeUpOnMonday();
        GoTo(SceneType.Street_CityPort);
        UseSpotOf(game.Scenes.Find<InteractiveBagUpgrader>()!);
        Say("I'll take it.");
        Assert.Equal(before + 1, Data.saveGame.bag_level);
    }

    /// <summary>
    /// The hint is a key for the translated label on the shop's counter, and the pressed key
    /// chooses between modules and skins.
    /// </summary>
    void ChooseForTheDrone(string hint, Key key, params string[] wares)
    {
        game.Use(LocaleManager.getLiteral(hint), key);
        game.WaitForScreen<UIDronStore>();
        foreach (string ware in wares)
        {
            game.Click(ware);
            Confirm();
        }
        hands.GoBack();
    }

    /// <summary>Balta's dares pay by the way; one that does not suit is swapped.</summary>
    void WinTickets(int tickets)
    {
        GoTo(SceneType.Street_CityCenter);
        // The number is the balance to reach, not what to add: with 4 tickets and a target of 9 it
        // goes on, with 9 it ends at once.
        while (Data.vexoTicketsManager.GetVexoTickets() < tickets)
        {
            // Four lemonades serve the snack dare. Any other set of dares has its first one
            // discarded, until the snack dare turns up.
            if (Missions.GetActiveChallenges().Exists(dare => dare.Name == "challenge_snacks"))
                Buy("Molino", [.. Enumerable.Repeat("item_food_lemonade", 4)]);
            else
                Missions.DiscardChallenge(Missions.GetActiveChallenges()[0]);
            ThrowAwayShopping();
        }
    }
}
