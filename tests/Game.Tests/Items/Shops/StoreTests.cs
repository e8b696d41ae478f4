using System.Numerics;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.House;
using Clipcaster.Game.Items;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.Items;

public class StoreTests
{
    static MoneyDataManager Money => DataManager.get.money;
    static GameDateTime Now => TimeManager.get.Time;

    [Fact]
    public void A_hatch_sells_at_the_price_shown_while_it_is_open_and_has_stock()
    {
        using var game = TestGame.Start("Scenes/Street_CityCenter");
        var hatch = game.Scenes.FindAll<CatalogueBehaviour>().Single(counter => counter.Name == "Flora");
        game.StandAt(hatch.Get<InteractiveSpot>()!);
        game.Press(Key.Space);
        game.Play(0.3f);
        Assert.IsType<GameStateIdle>(GameStateManager.get.currentState);

        TimeManager.get.TimeLeap(0.15f);
        DataManager.get.db.ItemDiscounts.CreateSpecificItemDiscount(new("item_gift_sunflowers"), 50, 9);
        Money.SetMoney(100);
        game.Play(0.3f);
        game.Press(Key.Space);
        game.WaitForScreen<UIStore>();
        game.Click("Sunflowers");
        Assert.Equal(100, Money.GetMoney());
        game.ClickAndAnswer("Buy", "No");
        Assert.Equal(100, Money.GetMoney());
        game.ClickAndAnswer("Buy", "Yes");
        game.PressAll(0.4f, Key.Enter, Key.Enter);
        Assert.Equal(2, game.Count("item_gift_sunflowers"));
        for (int wares = 0; wares < 4; wares++)
            game.PressAll(0.4f, Key.Space, Key.Space);
        Assert.Equal((4, 100 - 4 * 7), (game.Count("item_gift_sunflowers"), Money.GetMoney()));
        Assert.True(game.Shows("Sold out"));

        // Small change for whoever has earned well.
        Money.SetMoney(10_000);
        game.Click("Cactus");
        game.Point("Sunflowers");
        game.Press(Key.Enter);
        Assert.Equal(1, game.Count("item_gift_cactus"));

        var flora = game.Assets.Load<StoreCatalogue>("Flora")!;
        Assert.Equal([0, 4], new[] { Now, new(Now.Value + 1) }.Select(day => flora.GetAvailableItems(ESex.Female, day)[^1].Stock));
    }

    [Fact]
    public void The_door_of_a_shop_that_sells_over_a_counter_sends_one_there()
    {
        using var game = TestGame.StartAt(SceneType.Street_CityCenter, 12);
        var door = game.Scenes.FindAll<CatalogueBehaviour>().Single(counter => counter.Name == "Mercado").Object.Find("DoorBesideHatch")!;
        Assert.True(game.StandAt(door.Get<InteractiveSpot>()!));
        game.PlayUntil(() => game.Shows("We serve at the counter. The door is for the cat."), atMost: 1);
    }

    [Theory]
    [InlineData(SceneType.Street_CityCenter, ClipcasterID.Reme)]
    [InlineData(SceneType.Shop_Lumen, ClipcasterID.Runa)]
    public void Across_a_counter_one_can_also_talk_to_its_keeper_and_hand_them_a_present(SceneType place, ClipcasterID keeper)
    {
        using var game = TestGame.StartAt(place, 12);
        TestGame.Person(keeper).Row.relation_level = SocialRelationLevel.Acquaintance;
        game.Play(1);
        game.StandAt(game.Scenes.FindAll<CatalogueBehaviour>().Single(counter => counter.Keeper?.clipcasterID == keeper).Get<InteractiveSpot>()!);
        Assert.True(game.Shows("See what they have"));
        game.Press(Key.Digit2);
        game.PlayUntil(() => game.IsTalking, atMost: 4, what: "The talk");
        game.ReadTalk();
        game.Play(2);
        Assert.False(game.Shows("Give"));
        PlayerManager.get.EquipItem(game.Give("item_gift_sunflowers").LoadItem()!);
        game.Play(1);
        Assert.True(game.Shows("See what they have") && game.Shows("Give"));
        game.Press(Key.Digit4);
        game.PlayUntil(() => game.Count("item_gift_sunflowers") == 0, atMost: 10, what: "The present");
    }

    [Fact]
    public void A_keeper_to_whom_a_mission_leads_is_talked_to_with_the_first_key_until_they_are_heard()
    {
        using var game = TestGame.StartAt(SceneType.Shop_Brisa, 12);
        MissionManager.get.AddMission(MissionManager.get.GetMissionByName("onboarding_home"), sendNotif: false);
        game.Play(1);
        game.StandAt(game.Scenes.Find<CatalogueBehaviour>()!.Get<InteractiveSpot>()!);
        game.Press(Key.Space);
        game.PlayUntil(() => game.IsTalking, atMost: 4, what: "The talk");
        game.ReadWholeTalk();
        game.Play(2);
        game.Press(Key.Space);
        game.WaitForScreen<UIStore>();
    }

    [Fact]
    public void At_the_counter_the_first_key_gives_the_keeper_their_parcel()
    {
        using var game = TestGame.StartAt(SceneType.Shop_Arcadia, 12);
        TestGame.Person(ClipcasterID.Teo).Row.relation_level = SocialRelationLevel.Acquaintance;
        var order = game.AcceptOrder<DeliveryLogic>();
        PlayerManager.get.EquipItem(game.Give("item_order_package").LoadItem()!);
        game.Play(1);
        game.StandAt(game.Scenes.Find<CatalogueBehaviour>()!.Get<InteractiveSpot>()!);
        Assert.Equal((true, false), (game.Shows("Give"), game.Shows("Talk")));
        game.Press(Key.Space);
        game.PlayUntil(() => order.missionState!.successful, atMost: 10, what: "The handing over");
    }

    [Fact]
    public void A_bar_stool_leaves_the_key_to_the_landlord_to_whom_a_mission_leads()
    {
        using var game = TestGame.StartAt(SceneType.Bar_Ancla, 14);
        var stool = game.Scenes.FindObject("Ancla_Stool_3")!.Position;
        var place = new Vector3(stool.X + 0.5f, 0, stool.Z + 0.5f);
        Assert.Equal((true, false), Offered(stool));
        game.OpenMission(
            "call",
            "missionType='Main'",
            "<MissionStep text='_app_map' spot='port_ancla' npc='Balta'><talk><Line en='Yes?' es='¿Sí?' /></talk></MissionStep>"
        );
        Assert.Equal((false, true), Offered(TestGame.Person(ClipcasterID.Balta).Object.Position));

        (bool Seat, bool Talk) Offered(Vector3 seen)
        {
            PlayerManager.get.ThirdPersonCharacter!.Warp(place, NPCInteractor.GetDesiredRotation(place, seen));
            game.Play(1);
            return (game.Shows("Sit down"), game.Shows("Talk"));
        }
    }

    [Fact]
    public void Across_a_counter_a_keeper_whom_one_has_yet_to_meet_is_talked_to_with_the_first_key()
    {
        using var game = TestGame.StartAt(SceneType.Shop_Arcadia, 12);
        var teo = TestGame.Person(ClipcasterID.Teo).Object.Position;
        // They need not look at him.
        PlayerManager.get.ThirdPersonCharacter!.Warp(teo + new Vector3(0, 0, 1.5f), Quaternion.CreateFromYawPitchRoll(MathF.PI / 2, 0, 0));
        game.Play(1);
        Assert.True(game.Shows("Talk"));

        // Nor does the till come first.
        game.StandAt(game.Scenes.Find<CatalogueBehaviour>()!.Get<InteractiveSpot>()!);
        Assert.True(game.Shows("See what they have"));
        game.Press(Key.Space);
        game.PlayUntil(() => game.IsTalking, atMost: 4, what: "The talk");
    }

    [Fact]
    public void Clothes_on_show_come_without_a_body()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var polo = Inventory.LoadItemPrefab("item_torso_polo")!.InstantiateForShow(new SceneObject("Shelf"));
        var shown = Assert.Single(polo.Object.GetAllInChildren<ModelRenderer>());
        Assert.True(shown.Model!.Mesh(shown.Colours).Triangles < shown.Model.Mesh().Triangles, "Arms without hands stick out of the sleeves.");
    }

    [Fact]
    public void A_counter_has_its_goods_again_for_a_customer_who_never_stepped_away()
    {
        using var game = TestGame.StartAt(SceneType.Shop_Lumen, 12);
        TestGame.Person(ClipcasterID.Runa).Row.relation_level = SocialRelationLevel.Acquaintance;
        game.Play(1);
        game.StandAt(game.Scenes.Find<CatalogueBehaviour>()!.Get<InteractiveSpot>()!);
        for (int visits = 0; visits < 2; visits++)
        {
            game.Press(Key.Space);
            game.WaitForScreen<UIStore>();
            Assert.NotEmpty(game.Scenes.FindAll<UIStoreButton>());
            game.Press(Key.Escape);
            game.Play(1);
        }
    }

    [Fact]
    public void A_counter_keeps_its_keys_for_who_has_talked_to_its_keeper()
    {
        using var game = TestGame.StartAt(SceneType.Shop_Brisa, 12);
        var noor = TestGame.Person(ClipcasterID.Noor);
        noor.Row.relation_level = SocialRelationLevel.Acquaintance;
        game.Play(1);
        game.StandAt(game.Scenes.Find<CatalogueBehaviour>()!.Get<InteractiveSpot>()!);
        var place = PlayerManager.get.Player!.Position + new Vector3(-0.4f, 0, 0.4f);
        PlayerManager.get.ThirdPersonCharacter!.Warp(place, NPCInteractor.GetDesiredRotation(place, noor.Object.Position));
        game.Play(0.5f);
        game.Press(Key.Digit2);
        game.PlayUntil(() => game.IsTalking, atMost: 4, what: "The talk");
        game.ReadTalk();
        game.Play(2);
        Assert.True(game.Shows("See what they have"));
    }

    [Fact]
    public void A_counter_that_one_has_just_stepped_back_from_offers_itself_again_after_the_purchase()
    {
        using var game = TestGame.StartAt(SceneType.Shop_Brisa, 12);
        TestGame.Person(ClipcasterID.Noor).Row.relation_level = SocialRelationLevel.Acquaintance;
        game.Play(1);
        game.StandAt(game.Scenes.Find<CatalogueBehaviour>()!.Get<InteractiveSpot>()!);
        var before = PlayerManager.get.Player!.Position;
        PlayerManager.get.ThirdPersonCharacter!.Warp(before + new Vector3(-0.4f, 0, 0.4f), ValueText.Turn(0, 180, 0));
        game.Play(0.5f);
        game.Press(Key.Space);
        game.WaitForScreen<UIStore>();
        game.Press(Key.Escape);
        game.Play(1);
        Assert.True(game.Shows("See what they have"));
    }

    [Fact]
    public void Who_buys_a_game_without_its_console_is_told_before()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        Money.SetMoney(500);
        foreach (bool hasConsole in (bool[])[false, true])
        {
            game.OpenShop("Arcadia");
            var entry = game.Scenes.FindAll<UIStoreButton>().First(entry => entry.Item.Requeriments != null);
            entry.Selected();
            game.PressAll(0.4f, Key.Enter);
            Assert.Equal(!hasConsole, game.Scenes.FindAll<Label>().Exists(label => label.Text.Contains("to play it on")));
            game.Click("No");
            game.Press(Key.Escape);
            game.Play(0.5f);
            game.Give(entry.Item.Requeriments!.requiredItems[0].val!, InventorySpace.HomeSpace);
        }
    }

    [Fact]
    public void A_refusal_says_why_and_changes_nothing_and_clothes_are_bought_once()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var refusals = game.HearRefusals();
        game.OpenShop("Brisa");
        Money.SetMoney(39);
        Buy("item_gift_scarf");
        game.FillBag();
        Money.SetMoney(500);
        Buy("item_gift_scarf");
        Assert.Equal(["_error_not_enough_money", "_error_inventory_full"], refusals);
        Assert.Equal((500, 0), (Money.GetMoney(), DataManager.get.db.PurchasedItems.Count));

        int price = Buy("item_hat_cap").discountedPrice;
        Buy("item_hat_cap");
        Assert.Equal((500 - price, 1), (Money.GetMoney(), game.Count("item_hat_cap", InventorySpace.CurrentDressing)));

        UIStoreButton Buy(string item)
        {
            var entry = game.Scenes.FindAll<UIStoreButton>().Single(entry => entry.Item.id.val == item);
            entry.Selected();
            game.PressAll(0.4f, GamepadButton.South);
            if (UIManager.get.popups.IsAsking)
                game.PressAll(0.4f, GamepadButton.South);
            return entry;
        }
    }

    [Fact]
    public void The_best_parts_wait_for_a_channel_of_their_size_at_counter_app_and_display()
    {
        using var game = TestGame.Start("Scenes/Home_Basic", language: "es");
        Money.SetMoney(100_000);
        var table = game.Assets.Load<StoreSettings>("LumenParts")!;
        for (int day = 0; day < 10; day++)
            Assert.All(table.GetAvailableItems(new(day), ESex.Female).Take(4), id => Assert.Equal(0, Inventory.LoadItemData(id)!.FollowersNeeded));
        game.OpenShop("Lumen");
        var entry = game.Scenes.FindAll<UIStoreButton>().Single(entry => entry.Item.id.val == "item_cpu_sixteen");
        entry.Selected();
        Assert.False(entry.IsForSale);
        Assert.True(game.Shows("Desde 10.000 seguidores"));
        Assert.Equal(EPurchaseStatus.Channel_too_small, Buy());
        game.Press(Key.Escape);
        game.WaitForFreeRoam();
        var display = ((Template)game.Assets.ReadText("<Object name='Display' template='DisplaySpot' />")!).Instantiate<InteractiveBuyItem>()!;
        var player = PlayerManager.get.Player!;
        display.Object.Position = player.ToWorld(new(0, 0, 0.9f));
        display.SetItem(entry.Item.id, null);
        PlayerManager.get.ThirdPersonCharacter!.Warp(player.ToWorld(new(0, 0, 0.4f)), player.Rotation);
        game.Play(0.4f);
        Assert.Contains(game.Scenes.FindAll<UICommonShortcutsButton>(), hint => hint.Object.GetInChildren<Label>()!.Text == "Desde 10.000 seguidores");

        DataManager.get.vidoraChannel.AddFollowers(10_000);
        Assert.True(entry.IsForSale);
        Assert.Equal(EPurchaseStatus.Success, Buy());

        EPurchaseStatus Buy() => DataManager.get.inventory.BuyItemFor(entry.Item, InventorySpace.Bag, 1, 1);
    }

    [Fact]
    public void Discounts_last_a_week_and_friends_of_any_level_pay_less()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var shop = (StoreCatalogue)
            game.Assets.ReadText(
                """
                <StoreCatalogue><CatalogueItemData storeManager="Xavier">
                  <FilterData template="WeeklyPrice"><filter><ValidItemTypeFilter furniture="WorkbenchComputerPart" /></filter></FilterData>
                </CatalogueItemData></StoreCatalogue>
                """
            )!;
        var keeper = DataManager.get.db.Clipcaster.GetByID(ClipcasterID.Xavier)!;
        float[] monday = Prices(0);
        Assert.Equal(monday, Prices(6));
        Assert.NotEqual(monday, Prices(7));
        foreach (var level in new[] { SocialRelationLevel.Friend, SocialRelationLevel.Married })
        {
            keeper.relation_level = level;
            Assert.All(Prices(0).Zip(monday), price => Assert.InRange(price.First / price.Second, 0.849f, 0.901f));
        }

        float[] Prices(int day) => [.. shop.GetAvailableItems(ESex.Male, new GameDateTime(day + 0.1)).Select(entry => entry.Price)];
    }

    [Fact]
    public void A_display_charges_what_it_shows_and_stays_empty_until_tomorrow()
    {
        using var game = TestGame.Start("Scenes/Shop_Arcadia");
        DataManager.get.db.ItemDiscounts.CreateItemTypeDiscount(InventoryItemType.Console, 50, 9);
        var spot = game.Scenes.FindAll<InteractiveBuyItem>().Single(spot => spot.Item?.id.val == "item_console_sagadream_01");
        game.OpenShop("Arcadia");
        int price = game.Scenes.FindAll<UIStoreButton>().Single(entry => entry.Item.id == spot.Item!.id).discountedPrice;
        // At the counter it is cheaper this week.
        Assert.InRange(price, 1, 94);
        game.Press(Key.Escape);
        game.WaitForFreeRoam();
        int onShow = OnShow();
        Money.SetMoney(100);
        game.StandAt(spot.Get<InteractiveSpot>()!);
        Assert.True(game.Shows($"{price}"));
        game.Press(Key.Space);
        game.Play(0.3f);
        Assert.Equal(100, Money.GetMoney());
        game.Click("Yes");
        game.Play(0.3f);
        Assert.Equal((100 - price, "item_console_sagadream_01"), (Money.GetMoney(), PlayerManager.get.EquippedItem?.id.val));
        Assert.False(game.Shows($"{price}"));

        game.Travel(SceneType.Shop_Arcadia);
        Assert.Equal(onShow - 1, OnShow());
        TimeManager.get.CheatForceSetTime(Now.Value + 1);
        game.Travel(SceneType.Shop_Arcadia);
        Assert.Equal(onShow, OnShow());

        int OnShow() => game.Scenes.FindAll<InteractiveBuyItem>().Count(spot => spot.Item != null);
    }

    [Fact]
    public void An_item_listed_twice_is_sold_at_the_price_of_the_chosen_entry_and_displayed_once()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        const string Scarf = "<ValidItemIDFilter itemID='item_gift_scarf' />";
        UIStoreData.Of(ItemStates.Store).Catalogue = (StoreCatalogue)
            game.Assets.ReadText(
                $"""
                <StoreCatalogue><CatalogueItemData>
                  <FilterData><filter>{Scarf}</filter></FilterData>
                  <FilterData supply="Random" randomDiscount="25 25"><filter>{Scarf}</filter></FilterData>
                </CatalogueItemData></StoreCatalogue>
                """
            )!;
        Money.SetMoney(35);
        game.OpenScreen<UIStore>(ItemStates.Store);
        game.Scenes.FindAll<UIStoreButton>()[1].Selected();
        Assert.All(
            game.Scenes.FindAll<Label>().Where(label => label.Text is "30" or "40"),
            price => Assert.Equal(price.Text == "40", price.Colour == Theme.CoralDeep)
        );
        game.PressAll(0.4f, GamepadButton.South, GamepadButton.South);
        Assert.Equal((5, 1), (Money.GetMoney(), game.Count("item_gift_scarf")));

        var table = (StoreSettings)game.Assets.ReadText($"<StoreSettings name='Table'><validItemsFilter>{Scarf}{Scarf}</validItemsFilter></StoreSettings>")!;
        Assert.Single(table.GetAvailableItems(Now, ESex.Male));
    }

    [Fact]
    public void The_stall_in_the_street_keeps_shop_hours()
    {
        using var game = TestGame.Start("Scenes/Street_CityPort");
        Assert.DoesNotContain(game.Scenes.FindAll<InteractiveBuyItem>(), spot => spot.CanEnter);
        TimeManager.get.TimeLeap(0.15f);
        Assert.Equal(3, game.Scenes.FindAll<InteractiveBuyItem>().Count(spot => spot.CanEnter));
    }

    [Fact]
    public void No_cut_takes_a_price_below_what_the_thing_resells_for()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var tram = Inventory.LoadItemPrefab("item_gift_toy_tram")!;
        DataManager.get.db.ItemDiscounts.CreateSpecificItemDiscount(tram.id, 95, 9);
        Assert.Equal(InventoryManager.GetSellPrice(tram.price), DataManager.get.db.ItemDiscounts.GetShopPrice(tram));
    }

    [Fact]
    public void The_content_check_finds_a_shop_to_grow_rich_on()
    {
        using var game = TestGame.Empty();
        Assert.Null(Discounted(10).FindProblem());
        Assert.NotNull(Discounted(80).FindProblem());

        StoreCatalogue Discounted(int percent) =>
            (StoreCatalogue)
                game.Assets.ReadText(
                    $"<StoreCatalogue><CatalogueItemData><FilterData supply='Random' randomDiscount='0 {percent}' /></CatalogueItemData></StoreCatalogue>"
                )!;
    }

    [Fact]
    public void Dummies_wear_a_dress_or_separates_and_nothing_sold_out()
    {
        using var game = TestGame.Start("Scenes/Shop_Brisa");
        Assert.Equal(2, game.Scenes.FindAll<MannequinController>().Count(dummy => dummy.Get<PlayerCustomizer>()!.GetBodyPart(InventoryItemType.Hat) != null));

        List<CatalogueItem> offer = [Entry("item_dress_apron", -1), Entry("item_torso_polo", 1), Entry("item_legs_jeans", 1), Entry("item_hat_cap", 0)];
        Assert.Equal(["item_dress_apron", "item_legs_jeans item_torso_polo"], Outfits());
        offer.RemoveAt(2);
        Assert.Equal(["item_dress_apron"], Outfits());

        static CatalogueItem Entry(string item, int stock) => new(new(item), stock, 1);
        string[] Outfits() =>
            [.. Enumerable.Range(0, 20).Select(_ => string.Join(' ', MannequinController.PickOutfit(offer).Select(id => id.val).Order())).Distinct().Order()];
    }

    [Fact]
    public void Edgar_sells_larger_bags_until_there_is_none()
    {
        using var game = TestGame.Start("Scenes/Street_CityPort");
        TimeManager.get.TimeLeap(0.15f);
        DataManager.get.saveGame.bag_level = 3;
        foreach (var (purse, left, slots) in new[] { (7499, 7499, 25), (7500, 0, 30) })
        {
            Money.SetMoney(purse);
            game.StandAt(game.Scenes.Find<InteractiveBagUpgrader>()!.Get<InteractiveSpot>()!);
            game.Press(Key.Space);
            game.PlayUntil(() => GameStateManager.get.currentState is GameStateDialogue);
            game.ReadTalk();
            game.Answer("I'll take it.");
            game.ReadTalk();
            game.Play(1);
            Assert.Equal((left, slots), (Money.GetMoney(), DataManager.get.inventory.GetCurrentBagConfig().numSlots));
        }
        Assert.Null(game.Scenes.Find<InteractiveBagUpgrader>());
    }

    [Fact]
    public void A_tune_up_gives_a_render_point_and_is_not_paid_for_when_there_is_no_stage_left()
    {
        using var game = TestGame.Start("Scenes/Shop_Lumen");
        Money.SetMoney(500);
        var refusals = game.HearRefusals();
        int before = DataManager.get.inventory.RenderPoints;
        for (int visits = 0; visits < 3; visits++)
        {
            game.StandAt(game.Scenes.Find<InteractiveUpgradePC>()!.Get<InteractiveSpot>()!);
            game.Press(Key.Space);
            GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
        }
        Assert.Equal((400, before + 2), (Money.GetMoney(), DataManager.get.inventory.RenderPoints));
        Assert.Equal(["_error_computer_last_stage"], refusals);
    }

    [Fact]
    public void The_preview_fits_the_model_and_keeps_furniture_out_of_the_world()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var preview = game.OpenShop("Molino").Object.GetInChildren<UIPreviewItem>()!;
        int seats = game.Scenes.FindAll<InteractiveSpot>().Count(spot => spot.IsActive);
        var sofa = preview.ShowItem(Inventory.LoadItemPrefab("item_sofa_classic"))!;
        var bounds = sofa.Object.MeasureShown();
        Assert.Equal(0, bounds.Centre.Length(), 0.001f);
        var picture = preview.Get<Area>()!.Extent;
        Assert.InRange(preview.prevCamera.OrthographicHeight / bounds.Longest, 1.17f, 1.5f);
        Assert.True(
            preview.prevCamera.OrthographicHeight * picture.X / picture.Y > MathF.Sqrt(bounds.Size.X * bounds.Size.X + bounds.Size.Z * bounds.Size.Z) - 0.001f
        );
        Assert.Equal(seats, game.Scenes.FindAll<InteractiveSpot>().Count(spot => spot.IsActive));

        // A game has no back to show.
        preview.ShowItem(Inventory.LoadItemPrefab("item_videogame_madducks_01"));
        game.Input.KeyDown(Key.D);
        game.Play(3);
        Assert.Equal(35, preview.Turn, 0.5f);
    }

    [Theory]
    [InlineData(SceneType.Shop_Arcadia, "Left", 0.75f)]
    [InlineData(SceneType.Street_CityCenter, "Molino", 0.6f)]
    public void Table_and_counter_offer_their_goods_to_who_looks_at_them_and_not_behind_their_back(SceneType place, string name, float distance)
    {
        using var game = TestGame.StartAt(place, 12);
        var goods = game.Scenes.FindObject(name)!;
        var there = goods.Position with { Y = 0 };
        var here = there + distance * goods.Forward;
        Assert.Equal(goods, Facing(there));
        Assert.NotEqual(goods, Facing(2 * here - there));

        SceneObject? Facing(Vector3 point)
        {
            PlayerManager.get.ThirdPersonCharacter!.Warp(here, NPCInteractor.GetDesiredRotation(here, point));
            game.Play(0.5f);
            return PlayerManager.get.Interactor!.CurrentIteractive;
        }
    }
}
