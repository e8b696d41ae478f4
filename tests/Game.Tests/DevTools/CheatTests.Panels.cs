using System.Numerics;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Career;
using Clipcaster.Game.Characters;
using Clipcaster.Game.DevTools;
using Clipcaster.Game.Items;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.DevTools;

public partial class CheatTests
{
    static DAO Db => DataManager.get.db;
    static SceneObject Screen => UIManager.get.currentScreen!.Object;

    static TestGame Open(string tab)
    {
        var game = Open();
        Turn(game, tab);
        return game;
    }

    static void Turn(TestGame game, string tab)
    {
        game.Click(Screen.Find("Tabs")!.GetAllInChildren<Label>().Single(label => label.Text == tab).Get<Area>()!);
        game.Play(0.3f);
    }

    static void Push(TestGame game, string button, SceneObject? within = null)
    {
        game.Click((within ?? Screen).Find(button)!.Get<Area>()!);
        game.Play(0.2f);
    }

    /// <summary>Uses the first option that begins so, and answers its text.</summary>
    static string Pick(TestGame game, string row, string option = "")
    {
        var list = Screen.Find(row)!.GetInChildren<Dropdown>()!;
        int index = list.Options.FindIndex(text => text.StartsWith(option));
        list.Index = index;
        Push(game, "Use", Screen.Find(row));
        return list.Options[index];
    }

    static void ArriveAndOpen(TestGame game, string tab)
    {
        game.PlayUntilLoaded();
        game.Play(0.5f);
        game.Press(Key.F12);
        game.WaitForScreen<UICheats>();
        Turn(game, tab);
    }

    [Fact]
    public void Every_panel_fits_in_Spanish_and_is_reached_by_keys()
    {
        using var game = TestGame.Start("Scenes/Home_Basic", language: "es");
        DataManager.get.vidoraChannel.name = SettingsManager.get.DeveloperCode;
        DataManager.get.money.SetMoney(100_000);
        ArriveAndOpen(game, "Progreso");
        foreach (string tab in Screen.Find("Tabs")!.GetAllInChildren<Label>().Select(label => label.Text).ToArray())
        {
            Turn(game, tab);
            Assert.Empty(Screen.GetAllInChildren<Label>().Where(label => label.IsCut).Select(label => $"{tab}: {label.Text}"));
            Assert.Empty(Ui.EveryScreenTests.MissedByArrows(game).Select(control => $"{tab}: {control.Object.Parent?.Name}/{control.Name}"));
        }
    }

    [Fact]
    public void Any_place_weather_and_season_is_two_presses_away()
    {
        using var game = Open("World");
        game.KeepPicture("cheats-world");
        Push(game, "Options", Screen.Find("Place"));
        game.KeepPicture("cheats-list");
        game.Press(Key.Escape);
        Assert.False(Screen.Find("Place")!.GetInChildren<Dropdown>()!.IsOpen);
        Push(game, "Options", Screen.Find("Place"));
        game.Click("Shop_Lumen");
        Push(game, "Use", Screen.Find("Place"));
        ArriveAndOpen(game, "World");
        Pick(game, "Weather", "Snow");
        ArriveAndOpen(game, "World");
        Assert.Equal((SceneType.Shop_Lumen, Weather.Snow), (SceneManager.get.currentScene, DataManager.get.saveGame.weather));

        foreach (int day in (int[])[56, 56 + 112])
        {
            Pick(game, "Season", "Autumn");
            ArriveAndOpen(game, "World");
            Assert.Equal(day, (int)TimeManager.get.Time.Value);
        }
    }

    [Fact]
    public void A_long_list_is_gone_through_by_pad_and_a_variable_written()
    {
        using var game = Open();
        var box = game.Scenes.Find<UICheatsBoxXlsModifier>()!.Object;
        var list = box.GetInChildren<Dropdown>()!;
        game.Press(GamepadButton.Down);
        list.Select();
        game.Press(GamepadButton.South);
        for (int step = 0; step < 12; step++)
        {
            game.Press(GamepadButton.Down);
            game.Play(0.2f);
        }
        game.Play(0.5f);
        // A click reaches the row only if the list has scrolled to it.
        game.Click(EventSystem.Current.Selected!.Get<Area>()!);
        Assert.Equal(12, list.Index);

        box.Find("Value")!.Get<TextField>()!.Text = "41";
        Push(game, "Apply", box);
        Assert.Equal(41, Db.Variable.GetVariable(list.Options[12]));

        Push(game, "Value", box);
        game.Press(Key.Escape);
        game.Play(0.3f);
        Assert.IsType<UICheats>(UIManager.get.currentScreen);
    }

    [Fact]
    public void Missions_open_bodies_change_and_overlays_travel_along()
    {
        using var game = Open("World");
        var body = PlayerManager.get.CharacterBase!.animator;
        Pick(game, "Body", "Teo");
        Assert.NotSame(body, PlayerManager.get.CharacterBase.animator);

        foreach (string row in (string[])["FrameTime", "Memory", "AnyGifts"])
            Push(game, "Switch", Screen.Find(row));
        Assert.True(Db.Clipcaster.UnlimitedGifts);
        Pick(game, "Place", "Shop_Lumen");
        ArriveAndOpen(game, "World");
        game.KeepPicture("cheats-overlays");
        Assert.Equal("33.3 ms (30 fps)", game.Scenes.Find<FPSDisplay>()!.Object.GetInChildren<Label>()!.Text);
        Assert.Matches(@"Resident: [\d.]+[MG]B", game.Scenes.Find<UIMemoryTracker>()!.Object.GetInChildren<Label>()!.Text);
        Push(game, "Switch", Screen.Find("Memory"));
        Assert.Equal((true, false), (DevOverlay.IsShown<FPSDisplay>(), DevOverlay.IsShown<UIMemoryTracker>()));
        Assert.True(MissionManager.get.IsActiveMission(Pick(game, "SideMission")));
    }

    [Fact]
    public void A_list_without_options_does_nothing()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        ReactionUnlockedDAO.Cards.ForEach(card => Db.ReactionUnlocked.UnlockReaction(card));
        DataManager.get.vidoraChannel.name = SettingsManager.get.DeveloperCode;
        ArriveAndOpen(game, "Unlocks");
        Assert.False(Screen.Find("OneCard")!.GetInChildren<Dropdown>()!.IsInteractable);
        Screen.Find("OneCard")!.GetInChildren<UIButtonBase>()!.onClick.Invoke();
    }

    [Fact]
    public void Every_unlock_gives_what_it_says()
    {
        using var game = Open("Unlocks");
        game.KeepPicture("cheats-unlocks");
        var belongings = DataManager.get.inventory;
        Assert.True(belongings.HasItemInAnySpace(new ItemID(Pick(game, "OneItem", "item_unique"))));
        Assert.True(Db.ReactionUnlocked.IsUnlocked(Pick(game, "OneCard")));
        Pick(game, "OneTrend", "Lighthouse/");
        Assert.Equal(TrendData.TopLevel, TrendData.GetPopularity(TrendName.Lighthouse));

        foreach (
            var (button, type) in new[]
            {
                ("Consoles", InventoryItemType.Console),
                ("Games", InventoryItemType.VideoGame),
                ("Food", InventoryItemType.Ingredient),
            }
        )
        {
            Db.Inventory.DeleteData(row => row.space == InventorySpace.Bag);
            Push(game, button);
            Assert.Contains(Db.Inventory.GetInventory(InventorySpace.Bag), row => row.type == type);
        }
        Db.Inventory.DeleteData(row => row.space == InventorySpace.Bag);
        Push(game, "Parts");
        Assert.Contains(Db.Inventory.GetInventory(InventorySpace.Bag), row => row is { IsHardware: true, obsolescence_date: > 0 });

        int Stored() => Db.Inventory.GetInventory(InventorySpace.Storage).Sum(row => row.amount);
        Push(game, "Furniture");
        int stored = Stored();
        Push(game, "Furniture");
        Assert.Equal((Db.ItemData.All(item => item.type is InventoryItemType.Furniture or InventoryItemType.Decoration).Count, stored), (stored, Stored()));

        Push(game, "Unicycle");
        Push(game, "Unicycle");
        Assert.Equal(1, Db.Inventory.GetOwnedAmount(new ItemID("item_unicycle")));

        foreach (string button in (string[])["Clothes", "KeyItems", "Dances", "Screenplays", "Cards", "BreakComputer"])
            Push(game, button);
        Assert.True(belongings.HasItemInAnySpace(new ItemID("item_hat_conductor")));
        Assert.Equal((Db.Dances.Count, ReactionUnlockedDAO.Cards.Count), (Db.DancesUnlocked.Count, Db.ReactionUnlocked.Count));
        Assert.All(Db.ItemData.All(item => item.type == InventoryItemType.Special), item => Assert.True(belongings.HasItemInAnySpace(item.ItemID), item.id));
        Assert.NotEmpty(Db.Inventory.GetInventory(InventorySpace.WorkbenchComputer));
        Assert.Equal(3, Db.ScreenplayDiscovery.GetByID("Interview")!.level);
        Assert.All(Db.Inventory.GetInventory(InventorySpace.WorkbenchComputer), part => Assert.True(part.obsolescence_date < TimeManager.get.Time.Value));
        game.Reload();
    }

    [Fact]
    public void Finishing_the_beginning_opens_every_gate_of_the_story()
    {
        using var game = Open("Unlocks");
        var gates = SkippedStory.Load().gates;
        gates.ForEach(gate => Db.Variable.SetVariable(gate, 0));
        Push(game, "AllSteps");
        Assert.All(gates, gate => Assert.Equal(1, Db.Variable.GetVariable(gate)));
    }

    [Fact]
    public void The_Depot_is_built_and_staffed_at_once()
    {
        using var game = Open();
        DataManager.get.money.SetMoney(0);
        Turn(game, "Depot");
        var network = DataManager.get.network;
        Assert.False(Screen.Find("Upgrades")!.ActiveSelf);
        DataManager.get.money.SetMoney(100_000);
        Push(game, "Order");
        Assert.Equal((1, true), (network.NetworkRoomLevel, network.IsGoingToBeBuilt()));
        Push(game, "Build");
        Assert.Equal((2, true), (network.NetworkRoomLevel, network.IsBuildingCompleted()));
        game.KeepPicture("cheats-depot");
        Push(game, "Build");
        Assert.Equal((3, false), (network.NetworkRoomLevel, Screen.Find("NextRoom")!.ActiveSelf));

        foreach (var upgrade in (NetworkUpgradeId[])[NetworkUpgradeId.ClipcasterSlot, NetworkUpgradeId.BrandSofa])
        {
            game.Click(LocaleManager.getLiteral(NetworkManager.GetLocaleUpgrade(upgrade)));
            game.Play(0.3f);
        }
        Push(game, "Hire");
        Push(game, "Dealer");
        Assert.Equal(1, Assert.Single(network.GetAllCollaborators()).collaborator);
        Assert.Single(network.CurrentBrandDealers);
        Assert.Equal((false, false, 100_000), (Screen.Find("Hire")!.ActiveSelf, Screen.Find("Dealer")!.ActiveSelf, DataManager.get.money.GetMoney()));
    }

    [Fact]
    public void A_waiting_level_is_skipped_and_its_friend_visited()
    {
        using var game = Open();
        var xavier = Db.Clipcaster.GetByID(ClipcasterID.Xavier)!;
        (xavier.relation_level, xavier.next_relation_level) = (SocialRelationLevel.Friend, SocialRelationLevel.GoodFriend);
        Db.ClipcasterHeartScene.ReachedHeartScene(xavier.id, xavier.relation_level);
        TimeManager.get.CheatForceSetTime(0.2f);
        Turn(game, "People");
        var box = game.Scenes.FindAll<UICheatsBoxRelation>()[0].Object;
        game.KeepPicture("cheats-friends");
        Push(game, "More", box);
        Assert.Equal((SocialRelationLevel.Friend, true), (xavier.relation_level, box.Find("HeartScene")!.ActiveSelf));
        Push(game, "Skip", box);
        Assert.Equal((SocialRelationLevel.GoodFriend, false), (xavier.relation_level, box.Find("HeartScene")!.ActiveSelf));

        string place = box.Find("Location")!.GetInChildren<Label>()!.Text.Split(" > ")[0];
        Push(game, "Location", box);
        game.PlayUntil(() => SceneManager.get.currentScene.ToString() == place, what: place);
        game.WaitForScreen<UICheats>();
        Assert.True(NPCManager.get.GetStoryNPCByID(xavier.id)!.IsInscene(SceneManager.get.currentScene));
    }

    /// <summary>Behind counters, on chairs and in the street; on a Sunday, in the crowd of the square.</summary>
    [Theory]
    [InlineData(0.2f, ClipcasterID.Runa, ClipcasterID.Alcaldesa, ClipcasterID.Iker)]
    [InlineData(6.17f, ClipcasterID.Noor, ClipcasterID.Edgar)]
    public void A_visit_ends_beside_the_person_and_facing_them(float time, params ClipcasterID[] people)
    {
        using var game = Open();
        foreach (var id in people)
        {
            TimeManager.get.CheatForceSetTime(time);
            Turn(game, "People");
            var before = PlayerManager.get.Player!;
            BoxOf(game, id).GetInChildren<UICheatsLocation>()!.OnTeleport();
            game.PlayUntil(() => !before.Exists());
            game.PlayUntilLoaded();
            game.WaitForScreen<UICheats>();
            game.Play(0.5f);
            var player = PlayerManager.get.Player!;
            var way = TestGame.Person(id).Object.Position - player.Position;
            Assert.InRange(way.Length(), 0.7f, 2.6f);
            Assert.InRange(Vector3.Dot(Vector3.Normalize(way), player.Forward), 0.8f, 1.01f);
        }
    }

    static SceneObject BoxOf(TestGame game, ClipcasterID id) =>
        game.Scenes.FindAll<UICheatsBoxRelation>()[DataManager.get.relations.GetContactsList().FindIndex(person => person.id == id)].Object;

    [Fact]
    public void Nobody_is_found_who_has_no_routine_and_anybody_can_be_made_to_hate()
    {
        using var game = Open("People");
        var location = BoxOf(game, ClipcasterID.Kathia).Find("Location")!;
        location.Get<UICheatsLocation>()!.Initialize(ClipcasterID.Mudo);
        Assert.Equal(("No found", false), (location.GetInChildren<Label>()!.Text, location.Get<UIButtonBase>()!.IsInteractable));
        Push(game, "Hater", BoxOf(game, ClipcasterID.Xavier));
        Assert.Equal(SocialRelationLevel.Hater, Db.Clipcaster.GetByID(ClipcasterID.Xavier)!.relation_level);
    }

    [Fact]
    public void Every_figure_is_set_and_added_to()
    {
        using var game = Open();
        var data = DataManager.get;
        Func<float>[] figures =
        [
            data.money.GetMoney,
            () => data.vidoraChannel.followers,
            () => data.energy.CurrentEnergy,
            () => data.saveGame.vexo_tickets,
            () => data.talentPoints.GetTalentPoints(),
        ];
        var boxes = game.Scenes.FindAll<UICheatsBoxNumeric>();
        Assert.Equal(figures.Length, boxes.Count);
        foreach (var (box, figure) in boxes.Zip(figures))
        {
            box.Object.Find("Value")!.Get<TextField>()!.Text = "21";
            Push(game, "Set", box.Object);
            Push(game, "Add", box.Object);
            Assert.Equal(42, figure());
        }
    }

    [Fact]
    public void Points_challenges_and_tiers_are_reset()
    {
        using var game = Open();
        DataManager.get.talentPoints.SetTalentPoints(9);
        Push(game, "Points");
        Assert.Equal(0, DataManager.get.talentPoints.GetTalentPoints());

        Push(game, "Challenges");
        var drawn = MissionManager.get.GetActiveChallenges();
        Push(game, "Challenges");
        Assert.Equal(Db.GameBalance.MaxNumOfChallenges, MissionManager.get.GetActiveChallenges().Except(drawn).Count());

        Screenplay.Load("Interview")!.Discover();
        var known = Db.ScreenplayDiscovery.GetByID("Interview")!;
        (known.level, known.tier) = (2, 1);
        Push(game, "Tiers");
        Assert.Equal(2, known.tier);
    }

    [Fact]
    public void A_guest_calls_and_a_mission_of_each_kind_opens()
    {
        using var game = Open("World");
        Pick(game, "Guest");
        Assert.Equal(ClipcasterID.NanaTurbo, Assert.Single(NPCManager.get.talentNPC.Present).ClipcasterId);
        foreach (var (row, mission) in new[] { ("FriendMission", "friend_runa"), ("MainMission", "story_voices") })
        {
            Pick(game, row, mission);
            Assert.True(MissionManager.get.IsActiveMission(mission));
        }
    }

    [Fact]
    public void The_drone_is_mended_and_the_first_day_skipped()
    {
        using var game = Open("Unlocks");
        DataManager.get.drone.BreakDrone();
        Push(game, "FixDrone");
        Assert.Equal(ItemState.Fine, DataManager.get.drone.DroneState);

        Db.Variable.SetVariable(Gates.HomeExit, 0);
        Db.Variable.SetVariable(Gates.SocivaApp, 0);
        Push(game, "FirstDay");
        game.ReadSummary();
        game.PlayUntilLoaded();
        Assert.Equal((1, 1, 0), ((int)TimeManager.get.Time.Value, Db.Variable.GetVariable(Gates.HomeExit), Db.Variable.GetVariable(Gates.SocivaApp)));
    }

    [Fact]
    public void Nobody_left_to_hire_and_too_few_rivals_do_no_harm()
    {
        using var game = Open();
        Db.Channel.DeleteData(channel => channel.owner == ClipcasterID.Random && channel.id > 20);
        Push(game, "Rivals");
        Assert.Equal(Enumerable.Range(1, Db.Channel.Count), Db.Channel.Fill().Select(channel => channel.ranking).Order());

        Db.NetworkUpgradeUnlocked.Save(new NetworkUpgradeUnlocked { upgrade_id = NetworkUpgradeId.ClipcasterSlot, level_id = 1 });
        Turn(game, "Depot");
        Db.Clipcaster.All(person => person.can_be_collaborator).ForEach(person => person.collaborator = 9);
        Push(game, "Hire");
        Assert.Null(Db.Clipcaster.First(person => person.collaborator == 1));
    }

    [Fact]
    public void Rivals_catch_up_with_the_calendar_and_the_home_grows_overnight()
    {
        using var game = Open();
        int SmallRivals() => Db.Channel.All(channel => channel.owner == ClipcasterID.Random).Take(40).Sum(channel => channel.followers);
        int atFirst = SmallRivals();
        TimeManager.get.CheatForceSetTime(100.1f);
        Push(game, "Rivals");
        Assert.InRange(SmallRivals(), atFirst * 1.5f, int.MaxValue);
        TimeManager.get.CheatForceSetTime(0.1f);
        Push(game, "Rivals");
        Assert.InRange(SmallRivals(), atFirst * 0.85f, atFirst * 1.1f);

        var larger = DataManager.get.house.NextLevel;
        Push(game, "LargerHome");
        game.ReadSummary();
        game.PlayUntilLoaded();
        Assert.Equal((larger, 1), (DataManager.get.saveGame.house_level, (int)TimeManager.get.Time.Value));
    }
}
