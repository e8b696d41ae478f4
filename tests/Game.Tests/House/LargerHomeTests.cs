using System.Numerics;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Navigation;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Characters;
using Clipcaster.Game.House;
using Clipcaster.Game.Items;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;
using static Clipcaster.Game.Tests.TestGame;

namespace Clipcaster.Game.Tests.House;

public class LargerHomeTests
{
    [Fact]
    public void A_larger_home_is_ordered_at_the_town_hall_once_a_day()
    {
        using var game = StartAt(SceneType.CityHall_Office, 11, 2);
        var data = DataManager.get;
        data.money.AddMoney(20000);
        float before = data.money.GetMoney();
        game.Use("A larger home");
        game.WaitForScreen<UIUpgradeHome>();
        game.Click("Order it");
        game.Play(0.5f);
        game.Click("Yes");
        game.Play(0.5f);
        game.ReadTalk();

        Assert.Equal((4000, HouseLevel.HouseA, HouseLevel.HouseB), (before - data.money.GetMoney(), data.saveGame.house_level, data.HomeUpgradeFlag));
        game.OpenScreen<UIUpgradeHome>(HouseStates.UpgradeHome);
        Assert.False(game.CanClick("Order it"));
    }

    [Fact]
    public void A_level_without_a_record_is_not_for_sale()
    {
        using var game = Start("Scenes/Home_Basic");
        DataManager.get.money.AddMoney(20000);
        DataManager.get.house.GetNextReq()!.level = 0;
        game.OpenScreen<UIUpgradeHome>(HouseStates.UpgradeHome);
        Assert.DoesNotContain(game.Scenes.Find<UIUpgradeHome>()!.Object.GetAllInChildren<Engine.Interface.Label>(), label => label.Text == "Order it");
        Assert.False(DataManager.get.house.IncrementHouse());
    }

    [Fact]
    public void The_mayor_arranges_a_move_to_another_part_of_town()
    {
        using var game = StartAt(SceneType.CityHall_Office, 11, 2);
        var data = DataManager.get;
        data.money.AddMoney(2000);
        float before = data.money.GetMoney();
        game.Scenes.Find<CityHallOptions>()!.MoveHome();
        game.ReadTalk();
        game.Answer("Near the town hall.");
        game.ReadTalk();
        Assert.Equal((1500, Town.CityHall), (before - data.money.GetMoney(), data.HomeTownFlag));

        // Nobody is told that they stay, or charged again.
        data.money.AddMoney(2000);
        game.Scenes.Find<CityHallOptions>()!.MoveHome();
        game.ReadTalk();
        Assert.Empty(game.Answers());
    }

    [Fact]
    public void The_player_climbs_the_stairs_and_stays_in_the_picture()
    {
        using var game = Start("Scenes/Home_Basic");
        DataManager.get.HomeUpgradeFlag = DataManager.get.saveGame.house_level = HouseLevel.HouseC;
        game.Travel(SceneType.Home_Basic);
        var player = PlayerManager.get.Player!;
        player.Position = new Vector3(9, 0, 0);
        game.Play(1.5f);
        // Lower down are the buttons.
        Assert.InRange(Camera.Main!.WorldToViewport(new(10.9f, 0, 1.3f)).Y, 0, 0.84f);
        player.Position = new Vector3(10.9f, 0, 1.8f);
        game.Play(1.5f);
        game.Input.KeyDown(Key.Up);
        game.PlayUntil(
            () =>
            {
                Assert.True(
                    Camera.Main!.WorldToViewport(player.Position + Vector3.UnitY) is { X: > 0 and < 1, Y: > 0 and < 1, Z: > 0 },
                    $"At {player.Position}"
                );
                return player.Position.Z < -4;
            },
            atMost: 10
        );
        Assert.Equal(Room.C, Home.Plan.GetRoomAt(player.Position));
    }

    [Theory]
    [InlineData(HouseLevel.HouseA, 1)]
    [InlineData(HouseLevel.HouseB, 2)]
    [InlineData(HouseLevel.HouseC, 3)]
    [InlineData(HouseLevel.HouseD, 4)]
    public void Every_room_of_a_home_can_be_walked_to_and_furnished(HouseLevel level, int rooms)
    {
        using var game = Start("Scenes/Home_Basic");
        int pieces = Home.Pieces.Count();
        DataManager.get.HomeUpgradeFlag = DataManager.get.saveGame.house_level = level;
        game.Travel(SceneType.Home_Basic);
        Assert.Equal((rooms, pieces), (Home.Rooms.Count, Home.Pieces.Count()));
        var door = PlayerManager.get.Player!.Position;
        Assert.Equal(level == HouseLevel.HouseA ? Room.A : Room.B, Home.Plan.GetRoomAt(door));
        Assert.NotNull(Home.BesideBed(door));

        foreach (var room in Home.Rooms)
        {
            var middle = Home.Plan.GetRoomOffset(room.room);
            Assert.True(Vector3.Distance(NavigationWorld.FindPath(door, middle).Corners[^1], middle) < 0.1f, $"Room {room.room}");
            var lamp = game.Furnish("item_lamp_floor", room.area.x + 10, room.area.y + 10);
            game.Play(1.5f);
            Assert.Equal(room.room, lamp.config.current_room);
            Assert.True(Camera.Main!.WorldToViewport(lamp.Object.Position) is { X: > 0.2f and < 0.8f, Y: > 0.2f and < 0.8f });
            game.StopEditing();
        }
    }

    [Theory]
    [InlineData(EMapSpot.home_center)]
    [InlineData(EMapSpot.home_hall)]
    [InlineData(EMapSpot.home_port)]
    public void In_every_first_home_one_gets_from_the_door_to_the_bed(EMapSpot choice)
    {
        using var game = StartAt(SceneType.Street_CityCenter, 12);
        DataManager.get.db.Inventory.DeleteData(row => row.space == InventorySpace.HomeSpace);
        DataManager.get.SetStartupPreference(choice, null);
        game.Travel(SceneType.Home_Basic);
        Assert.NotNull(Home.BesideBed(PlayerManager.get.Player!.Position));
    }

    [Fact]
    public void The_bed_does_not_offer_itself_through_the_wall()
    {
        using var game = Start("Scenes/Home_Basic");
        DataManager.get.HomeUpgradeFlag = DataManager.get.saveGame.house_level = HouseLevel.HouseB;
        game.Travel(SceneType.Home_Basic);
        foreach (var (place, isOffered) in ((Vector3, bool)[])[(new(2.5f, 0, 0.7f), true), (new(4.3f, 0, 1.7f), false)])
        {
            PlayerManager.get.ThirdPersonCharacter!.Warp(place, Quaternion.Identity);
            game.Play(0.3f);
            Assert.Equal(isOffered, PlayerManager.get.Player!.GetInChildren<Interactor>()!.CurrentIteractive != null);
        }
    }

    [Theory]
    [InlineData(ClipcasterID.Xavier)]
    [InlineData(ClipcasterID.Runa)]
    [InlineData(ClipcasterID.Noor)]
    [InlineData(ClipcasterID.Iker)]
    public void A_housemate_brings_their_own_things_and_walks_to_their_bed(ClipcasterID who)
    {
        using var game = Start("Scenes/Home_Basic");
        DataManager.get.HomeUpgradeFlag = DataManager.get.saveGame.house_level = HouseLevel.HouseB;
        var mate = DataManager.get.db.Clipcaster.GetByID(who)!;
        mate.ModifyRelationLevel(SocialRelationLevel.Mate);
        DataManager.get.db.Clipcaster.MoveIn(mate);
        game.Visit(SceneType.Home_Basic, 23.5f);
        Assert.All(Home.Object.Children.Select(child => child.Get<Item>()).OfType<Item>(), piece => Assert.True(piece.SetupValidPos, piece.Name));

        game.Play(1);
        TimeManager.get.TimeLeap((24.1f - 8) / 24 - TimeManager.get.Time.Value);
        var bed = Home.CompanionPosAnchors.Single(place => place.type == FurnitureItemType.WorkbenchBed).posAnchor;
        game.PlayUntil(() => bed.IsOccupied, atMost: 30, what: "Going to bed");
        game.Play(2);
        game.StartEditing();
        game.StopEditing();
        game.Play(1);
        Assert.True(bed.IsOccupied);
        game.GoToBed();
        game.Play(2);
        Assert.True(bed.IsOccupied, "They get up while the player still sleeps.");
    }

    [Fact]
    public void The_game_can_end_while_a_housemate_is_out_of_sight()
    {
        using var game = Start("Scenes/Home_Basic");
        DataManager.get.db.Clipcaster.Marry(Person(ClipcasterID.Runa).Row);
        game.Visit(SceneType.Home_Basic, 22.5f);
        game.StartEditing();
        Loader.LoadMainMenu();
        game.Play(3);
        Assert.Null(HouseEditor.Instance);
    }

    [Fact]
    public void What_is_in_the_way_of_new_stairs_is_carried_up_and_the_player_is_told_in_the_morning()
    {
        using var game = Start("Scenes/Home_Basic");
        var data = DataManager.get;
        data.HomeUpgradeFlag = data.saveGame.house_level = HouseLevel.HouseB;
        game.Travel(SceneType.Home_Basic);
        game.Furnish("item_table_dining", 54, 6);
        game.Furnish("item_lamp_table", 57, 6);
        game.Furnish("item_lamp_floor", 45, 6);
        game.StopEditing();
        int points = data.homeSetupManager.GetUnclampedHomePoints();

        data.HomeUpgradeFlag = HouseLevel.HouseC;
        game.Visit(SceneType.Home_Basic, 22);
        game.SleepThroughNight();
        game.PlayUntil(
            () => game.Scenes.FindAll<UICommonErrorMessage>().Exists(toast => toast.ErrorMessage.Contains("upstairs")),
            atMost: 10,
            what: "The news"
        );
        var table = Piece("item_table_dining");
        Assert.Equal((54, 38), (table.config.x, table.config.y));
        Assert.Contains(Home.Pieces, piece => piece.parentFurniture == table);
        Assert.Equal(points, data.homeSetupManager.GetUnclampedHomePoints());
    }

    [Fact]
    public void A_housemate_climbs_the_stairs_to_a_seat()
    {
        using var game = Start("Scenes/Home_Basic");
        DataManager.get.HomeUpgradeFlag = DataManager.get.saveGame.house_level = HouseLevel.HouseC;
        DataManager.get.db.Clipcaster.Marry(Person(ClipcasterID.Runa).Row);
        game.Visit(SceneType.Home_Basic, 21.5f);
        var chair = game.Furnish("item_armchair_classic", 40, 40);
        game.StopEditing();
        var seat = Home.CompanionPosAnchors.Single(place => place.idInv == chair.config.id);
        Home.CompanionPosAnchors.RemoveAll(place => place != seat);

        TimeManager.get.TimeScale = ETimeScale.X0;
        for (int hour = 0; hour < 4; hour++)
            game.Scenes.Find<CompanionWalkpoint>()!.OnBroadcast(null!);
        game.PlayUntil(() => seat.posAnchor.IsOccupied, atMost: 40, what: "Her sitting down upstairs");
    }

    [Fact]
    public void A_fresh_press_leads_through_a_wall_or_upstairs_and_a_held_key_does_not()
    {
        using var game = Start("Scenes/Home_Basic");
        DataManager.get.HomeUpgradeFlag = DataManager.get.saveGame.house_level = HouseLevel.HouseC;
        game.Travel(SceneType.Home_Basic);
        game.StartEditing();
        Home.Hand.MoveTo(20, 11, Room.A);
        game.Hold(Key.Right, 2);
        game.Frames(1);
        Assert.Equal(new GridArea(28, 11, 2, 2), Home.Hand.Area);

        game.Press(Key.Right);
        Assert.Equal(new GridArea(31, 11, 2, 2), Home.Hand.Area);

        Home.Hand.MoveTo(31, 1, Room.B);
        var way = new List<(int, int)>();
        foreach (var key in new[] { Key.Up, Key.Up, Key.Left, Key.Down })
        {
            game.Press(key);
            way.Add((Home.Hand.Area.x, Home.Hand.Area.y));
        }
        Assert.Equal([(31, 0), (31, 52), (31, 52), (31, 0)], way);
    }
}
