using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Career;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Items;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.Videos;

public class WorkshopTests
{
    static DroneDataManager Drones => DataManager.get.drone;
    static MoneyDataManager Money => DataManager.get.money;
    static string Worn => Drones.GetDrone()!.GetDroneItem()!.id.ToString();

    [Fact]
    public void A_module_is_bought_once_and_only_when_unlocked_and_affordable()
    {
        using var game = TestGame.StartAt(SceneType.Shop_Lumen, hour: 12, day: 7);
        var refusals = game.HearRefusals();
        Money.SetMoney(3400);
        Open(game, "_ui_dron_store_modules", Key.Space);
        game.KeepPicture("drone-modules");

        Choose(game, "item_dronefeature_memory2");
        Choose(game, "item_dronefeature_waterproof");
        Assert.Equal((3400, 4), (Money.GetMoney(), Drones.DroneUnlockedMemory));
        Choose(game, "item_dronefeature_memory1");
        Choose(game, "item_dronefeature_memory2");
        Assert.Equal((0, 8), (Money.GetMoney(), Drones.DroneUnlockedMemory));
        Assert.Empty(refusals);

        Choose(game, "item_dronefeature_memory1");
        Choose(game, "item_dronefeature_stealth");
        Assert.Equal(2, refusals.Count);
        Assert.Equal(2, DataManager.get.db.DroneFeatureUnlocked.Count);
    }

    [Fact]
    public void A_box_that_the_pointer_only_crosses_on_its_way_to_the_button_is_not_the_one_bought()
    {
        using var game = TestGame.StartAt(SceneType.Shop_Lumen, hour: 12, day: 7);
        Money.SetMoney(9000);
        Open(game, "_ui_dron_store_skins", Key.Digit2);
        foreach (var (box, seconds) in new[] { ("item_drone_gull", 0.5f), ("item_drone_teapot", 0.05f) })
        {
            game.Point(box);
            game.Play(seconds);
        }
        Choose(game, "Buy");
        Assert.Equal("item_drone_gull", Worn);
    }

    [Theory]
    [InlineData(7, false)]
    [InlineData(56, true)]
    [InlineData(111, true)]
    public void Antifreeze_is_on_sale_in_autumn_and_winter(int day, bool isSold)
    {
        using var game = TestGame.StartAt(SceneType.Shop_Lumen, hour: 12, day);
        Money.SetMoney(900);
        Open(game, "_ui_dron_store_modules", Key.Space);
        Choose(game, "item_dronefeature_antifreeze");
        Assert.Equal(isSold, Drones.IsFeatureUnlocked(DroneFeature.AntiFreeze));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_streaming_module_goes_on_sale_after_the_first_stream(bool hasStreamed)
    {
        using var game = TestGame.StartAt(SceneType.Shop_Lumen, hour: 12, day: 7);
        if (!hasStreamed)
            DataManager.get.db.MissionState.DeleteData(row => row.mission_name == "onboarding_live");
        Drones.AddFeature(Inventory.LoadItemPrefab("item_dronefeature_ia"));
        Money.SetMoney(2000);
        Open(game, "_ui_dron_store_modules", Key.Space);
        Choose(game, "item_dronefeature_streaming");
        Assert.Equal(hasStreamed, Drones.IsFeatureUnlocked(DroneFeature.Streaming));
    }

    [Fact]
    public void A_skin_is_bought_for_exactly_its_discounted_price_and_changed_in_the_app()
    {
        using var game = TestGame.StartAt(SceneType.Shop_Lumen, hour: 12, day: 7);
        DataManager.get.db.Load("###Badges\nid\tbadge_type\tvalue\t\n900\tTech\t25\t\n\n");
        DataManager.get.db.CurrentBadges.Save(new CurrentBadges { badge_type = BadgeType.Tech });
        int price = UIDronStoreSection.PriceOf(Inventory.LoadItemPrefab("item_drone_gull")!);
        Assert.InRange(price, 1, 399);
        Money.SetMoney(price);
        Open(game, "_ui_dron_store_skins", Key.Digit2);
        game.Press(Key.Right);
        game.Play(0.3f);
        Assert.Equal("item_drone_gull", Preview(game).id.ToString());
        game.KeepPicture("drone-skins");
        Choose(game, "item_drone_gull");
        Assert.Equal((0, "item_drone_gull"), (Money.GetMoney(), Worn));

        game.OpenScreen<UIDronMemory>(PublishingStates.DroneApp);
        game.Press(Key.Y);
        game.WaitForScreen<UIDron>();
        game.Play(0.5f);
        Assert.Equal(2, game.Scenes.FindAll<UIDronBox>().Count());
        string name = Drones.DroneName;
        game.Click("Dice");
        game.Play(0.3f);
        game.KeepPicture("drone-looks");
        Choose(game, "item_drone_starter");
        Assert.Equal("item_drone_starter", Worn);
        Assert.NotEqual(name, Drones.DroneName);

        game.Press(Key.Y);
        game.Type("Pip");
        game.Press(Key.Enter);
        Assert.Equal("Pip", Drones.DroneName);
        Assert.IsType<UIDron>(UIManager.get.currentScreen);
    }

    [Fact]
    public void A_pad_buys_a_module_and_leaves()
    {
        using var game = TestGame.StartAt(SceneType.Shop_Lumen, hour: 12, day: 7);
        Money.SetMoney(600);
        Open(game, "_ui_dron_store_modules", Key.Space);
        foreach (var button in (GamepadButton[])[GamepadButton.Right, GamepadButton.Right, GamepadButton.South, GamepadButton.South, GamepadButton.East])
        {
            game.Press(button);
            game.Play(0.5f);
        }
        Assert.Equal((DroneFeature.NightVision, 0), (Drones.Features, Money.GetMoney()));
        game.WaitForState(FreeRoamStates.Idle);
    }

    [Fact]
    public void The_bench_mends_a_broken_drone()
    {
        using var game = TestGame.StartAt(SceneType.Street_CityCenter, hour: 12, day: 7);
        Drones.BreakDrone();
        game.Travel(SceneType.Shop_Lumen);
        Assert.Null(Drones.GetDrone());
        game.Use(LocaleManager.getLiteral("_ui_dron_store_repair"), Key.Digit4);
        game.Play(1);
        Assert.True(Drones.CanRecord(showNotificationError: false));
        Assert.Equal(FreeRoamStates.Idle.ToString(), GameStateManager.get.currentState!.Name);
    }

    [Fact]
    public void The_preview_tries_a_module_on_and_the_drone_wears_what_is_bought_in_every_skin()
    {
        using var game = TestGame.StartAt(SceneType.Shop_Lumen, hour: 12, day: 7);
        Money.SetMoney(400);
        Drones.AddFeature(Inventory.LoadItemPrefab("item_dronefeature_waterproof"));
        Open(game, "_ui_dron_store_modules", Key.Space);
        Assert.Equal(["Waterproof", "Memory1"], GadgetsOf(Preview(game)));
        Assert.Equal(["Waterproof"], GadgetsOf(Drones.GetDrone()!.GetDroneItem()!));

        Choose(game, "item_dronefeature_memory1");
        game.Point("item_dronefeature_nightvision");
        game.Play(0.3f);
        Assert.Equal(["Waterproof", "NightVision", "Memory1"], GadgetsOf(Preview(game)));
        Drones.InstallDrone(Inventory.LoadItemPrefab("item_drone_teapot"));
        game.Travel(SceneType.Street_CityCenter);
        Assert.Equal(["Waterproof", "Memory1"], GadgetsOf(Drones.GetDrone()!.GetDroneItem()!));

        static IEnumerable<string> GadgetsOf(Item skin) => DroneGadgets.Of(skin).Object.Children.Select(gadget => gadget.Name);
    }

    [Theory]
    [InlineData(2, "none", false, false)]
    [InlineData(2, "open", true, false)]
    [InlineData(2, "done", true, true)]
    [InlineData(7, "none", true, true)]
    public void Modules_are_sold_once_the_rain_mission_is_open_and_skins_once_it_is_done_or_the_week_is_over(int day, string mission, bool modules, bool skins)
    {
        using var game = TestGame.StartAt(SceneType.Shop_Lumen, hour: 12, day: day);
        DataManager.get.db.MissionState.DeleteData(row => row.mission_name == "onboarding_rain");
        var rain = mission == "none" ? null : game.OpenMission("onboarding_rain");
        if (mission == "done")
            MissionManager.get.FinishMission(rain, true);
        game.Play(1);
        DataManager.get.db.Variable.SetVariable("drone_store_open", 0);
        var refusals = game.HearRefusals();
        Assert.Equal((modules, skins, true), (Opens("modules", Key.Space), Opens("skins", Key.Digit2), Opens("memory", Key.Digit3)));
        Assert.Equal(modules && skins, refusals.Count == 0);

        bool Opens(string section, Key key)
        {
            game.Use(LocaleManager.getLiteral("_ui_dron_store_" + section), key);
            game.Play(0.6f);
            if (UIManager.get.currentScreen.OrNull() is not UIDronStore)
                return false;
            game.Press(Key.Escape);
            game.Play(0.6f);
            return true;
        }
    }

    [Fact]
    public void A_drowned_drone_is_left_to_Runa_but_still_shows_in_the_preview()
    {
        using var game = TestGame.StartAt(SceneType.Street_CityCenter, hour: 12, day: 7, Weather.Rain);
        game.PlayUntil(() => Drones.IsRepairAMission);
        game.Travel(SceneType.Shop_Lumen);
        game.Use(LocaleManager.getLiteral("_ui_dron_store_repair"), Key.Digit4);
        game.Play(1);
        Assert.Null(Drones.GetDrone());
        Open(game, "_ui_dron_store_modules", Key.Space);
        Assert.Equal("item_drone_starter", Preview(game).id.ToString());
    }

    static Item Preview(TestGame game) => game.Scenes.FindAll<UIDronRawImage>().Single(view => view.IsActive).DroneInstance!;

    static void Open(TestGame game, string hint, Key key)
    {
        game.Use(LocaleManager.getLiteral(hint), key);
        game.WaitForScreen<UIDronStore>();
        game.Play(0.6f);
    }

    /// <summary>Clicks a box, and agrees if asked.</summary>
    static void Choose(TestGame game, string item)
    {
        game.Click(item);
        game.Play(0.5f);
        if (!UIManager.get.popups.IsAsking)
            return;
        game.Press(Key.Enter);
        game.Play(0.5f);
    }
}
