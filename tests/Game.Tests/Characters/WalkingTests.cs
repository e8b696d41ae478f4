using System.Numerics;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Navigation;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Items;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.Characters;

public class WalkingTests
{
    [Fact]
    public void A_new_player_stands_dressed_at_the_door_and_wears_what_they_put_on()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        game.Play(1);
        var player = PlayerManager.get;
        Assert.Equal("GameStateIdle", GameStateManager.get.currentState?.Name);
        Assert.True((player.Player!.Position - new Vector3(3.1f, 0, -1.5f)).Length() < 0.3f, player.Player.Position.ToString());
        Assert.NotNull(player.PlayerCustomizer!.GetBodyPart(InventoryItemType.Torso));
        Assert.True(player.PlayerCustomizer.HasGameObject(InventoryItemType.Hair));

        var hoodie = new ItemID("item_torso_hoodie");
        DataManager.get.db.Inventory.AddItem(hoodie, variant: 2);
        DataManager.get.inventory.EquipCloth(Inventory.LoadItemPrefab(hoodie)!);
        var worn = player.PlayerCustomizer.GetBodyPart(InventoryItemType.Torso)!;
        Assert.Equal((hoodie, 2), (worn.ID, worn.Variant));
    }

    [Fact]
    public void A_top_put_on_over_a_dress_leaves_the_dress_in_the_wardrobe()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var rows = DataManager.get.db.Inventory;
        foreach (var garment in new ItemID[] { new("item_dress_summer"), new("item_torso_hoodie") })
        {
            rows.AddItem(garment);
            DataManager.get.inventory.EquipCloth(Inventory.LoadItemPrefab(garment)!);
        }
        var worn = rows.GetInventory(InventorySpace.CurrentDressing).Where(row => row.equiped).ToList();
        Assert.DoesNotContain(worn, row => row.id_item == "item_dress_summer");
        Assert.Contains(worn, row => row.id_item == "item_torso_hoodie");
        Assert.Contains(worn, row => row.type == InventoryItemType.Legs);
        Assert.DoesNotContain(worn, row => row.isNewCloth);
        Assert.DoesNotContain(NotificationManager.get.GetNotifications(NotificationQueueType.NotificationApp), AppNews.IsFor(ItemStates.Dresser).Invoke);
    }

    [Fact]
    public void The_player_walks_by_keys_and_never_through_furniture()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        game.Play(0.5f);
        var body = PlayerManager.get.Player!;
        var start = body.Position;
        Key[] keys = [Key.A, Key.S, Key.W, Key.D];
        float walked = 0;
        for (int turn = 0; turn < 12; turn++)
        {
            var key = keys[turn % 4];
            game.Input.KeyDown(key);
            for (int frame = 0; frame < 60; frame++)
            {
                var before = body.Position;
                game.Step(game.FrameTime);
                walked += (body.Position - before).Length();
                // No jerk: nobody covers more than a run allows within a frame.
                Assert.True((body.Position - before).Length() < 0.2f);
                Assert.True(NavigationWorld.SamplePosition(body.Position, 0.05f, out _), $"stands in something at {body.Position}");
            }
            game.Input.KeyUp(key);
        }
        Assert.True(walked > 6, $"walked {walked} metres from {start}");
    }

    [Fact]
    public void Nobody_is_steered_into_the_lap_of_whoever_sits()
    {
        using var game = TestGame.StartAt(SceneType.Street_CityHall, 19, day: 9);
        var guest = NPCManager.get.GetStoryNPCByID(ClipcasterID.Iker)!.CharBase;
        // One that looks at the camera, so that W leads up to it.
        var seat = game.Scenes.FindAll<PositionAnchor>().Find(anchor => anchor is { sitsDown: true, IsOccupied: false } && anchor.Object.Forward.Z > 0.9f)!;
        guest.MoveToPositionAnchor(seat);
        game.PlayUntil(() => seat.IsSettled);
        var (player, knees) = (PlayerManager.get.Player!, seat.GetPosition() + seat.Object.Forward * 0.35f);
        PlayerManager.get.ThirdPersonCharacter!.Warp(knees + seat.Object.Forward * 1.2f, ValueText.Turn(0, 180, 0));
        game.Play(0.5f);

        float nearest = float.MaxValue;
        foreach (var key in new[] { Key.W, Key.S })
        {
            game.Input.KeyDown(key);
            for (int look = 0; look < 40; look++)
            {
                game.Play(0.03f);
                nearest = MathF.Min(nearest, Vector3.Distance(player.Position, knees));
            }
            game.Input.KeyUp(key);
        }
        Assert.InRange(nearest, 0.38f, 0.6f);
        Assert.True(Vector3.Distance(player.Position, knees) > 1.5f, "They cannot go away again.");
    }

    [Fact]
    public void A_man_still_walks_once_he_moves_in_his_own_way()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        game.Play(0.5f);
        PlayerManager.get.SetDefaultAnimatorController();
        Assert.Equal("AC_Main_Player_Male", PlayerManager.get.animator!.Controller?.Name);
        var start = PlayerManager.get.Player!.Position;
        foreach (var key in new[] { Key.A, Key.S, Key.W })
        {
            game.Hold(key, 0.7f);
            if ((PlayerManager.get.Player.Position - start).Length() > 0.3f)
                return;
        }
        Assert.Fail($"He never left {start}.");
    }

    [Fact]
    public void The_player_sits_down_and_gets_up_where_they_stood()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        game.Use("Sit down");
        game.PlayUntil(() => PlayerManager.get.CharacterBase is { isAnchored: true }, what: "Sitting down");
        game.Play(0.5f);
        Assert.Equal("GameStateSitting", GameStateManager.get.currentState?.Name);
        Assert.True(PlayerManager.get.animator!.IsPlaying("Sit"));
        // A man does not take on the gait of women, for whom seats name their animations.
        Assert.Equal("AC_Main_Player_Male", PlayerManager.get.animator.Controller?.Name);
        var seat = PlayerManager.get.Player!.Position;
        // The bag, the map, the camera, the missions and the pause open from here, and the player sits on. The map needs no phone.
        DataManager.get.db.Variable.SetVariable(Gates.HomeExit.ToString(), 1);
        DataManager.get.db.Variable.SetVariable(Gates.SocivaApp.ToString(), 1);
        foreach (var key in new[] { Key.I, Key.M, Key.Q, Key.J, Key.Escape })
        {
            game.Press(key);
            game.Play(1);
            Assert.IsAssignableFrom<GameStateUIGeneric>(GameStateManager.get.currentState);
            game.Press(Key.Escape);
            game.Play(1);
            Assert.Equal("GameStateSitting", GameStateManager.get.currentState?.Name);
            Assert.True(PlayerManager.get.animator!.IsPlaying("Sit") && PlayerManager.get.Player!.Position == seat);
        }
        Assert.True(UIManager.get.uiHUD!.Object.Find("LeaveSeat")!.ActiveInHierarchy);
        game.Press(Key.Space);
        game.PlayUntil(() => PlayerManager.get.CharacterBase is { isAnchored: false }, what: "Getting up");
        game.Play(0.5f);
        Assert.Equal("GameStateIdle", GameStateManager.get.currentState?.Name);
        Assert.True((PlayerManager.get.Player.Position - seat).Length() > 0.2f);
        Assert.True(PlayerManager.get.animator!.IsPlaying("Grounded"));
    }

    [Theory]
    [InlineData(SceneType.Street_CityCenter, "StreetCenter_Cafe_4")]
    [InlineData(SceneType.Street_CityCenter, "StreetCenter_Bench_2")]
    [InlineData(SceneType.Street_CityPort, "StreetPort_Cafe_2")]
    [InlineData(SceneType.Bar_Ancla, "Ancla_Stool_2")]
    public void From_whichever_side_one_comes_nobody_walks_through_the_seat_or_whoever_gives_it_up(SceneType place, string name)
    {
        using var game = TestGame.StartAt(place, 13);
        var seat = game.Scenes.FindObject(name)!.Get<PositionAnchor>()!;
        var body = PlayerManager.get.CharacterBase!;
        foreach (float from in new[] { 0, 60, 100, 130, 180, 270 })
        {
            seat.ForceFree(quickly: true);
            var wish = seat.GetPosition() + Vector3.Transform(Vector3.Transform(Vector3.UnitZ, ValueText.Turn(0, from, 0)), seat.GetRotation()) * 0.75f;
            // On some sides there is a table or another seat, never behind.
            if (!NavigationWorld.SamplePosition(wish, 0.5f, out var ground) && from != 180)
                continue;
            var people = NPCManager.get.randomNPC;
            var sitter = people.SpawnOneRandomCharacter(
                seat.GetPosition(),
                seat.GetRotation(),
                people.GetValidCosmetic(0, 0, RandomNPCDressing.Casual),
                false
            )!;
            sitter.ComeOut(seat.Get<WalkPoint>()!);
            game.PlayUntil(() => seat.IsSettled);
            PlayerManager.get.ThirdPersonCharacter!.Warp(ground.Position, Quaternion.Identity);
            game.Play(0.3f);
            seat.ForceFree(body.Object, () => body.MoveToPositionAnchor(seat));
            Watch(() =>
            {
                bool bothWalk = sitter.Exists() && sitter.charBase.playerVisibility!.vanish == 0 && !body.animator!.IsPlaying("SitDown");
                float apart = Vector3.Distance(sitter.Object.Position, body.Object.Position);
                Assert.True(
                    !bothWalk || apart > 0.25f || body.playerVisibility!.vanish > 0,
                    $"From {from} they walk through whoever gives up the seat, {apart} metres from them."
                );
                return seat.IsOccupiedBy(body.Object) && seat.IsSettled;
            });
            Assert.True(body.animator!.IsPlaying("Sit"));
            body.RestoreFromPositionAnchor(null);
            Watch(() => !seat.IsOccupied);
            var stood = body.Object.Position;
            game.Play(0.5f);
            Assert.True(Vector3.Distance(stood, body.Object.Position) < 0.1f, $"From {from} they are led from {stood} to {body.Object.Position}.");

            void Watch(Func<bool> isOver) =>
                game.PlayUntil(() =>
                {
                    bool walks = !body.animator!.IsPlaying("SitDown") && !body.animator.IsPlaying("Sit") && !body.animator.IsPlaying("StandUp");
                    float near = ((body.Object.Position - seat.GetPosition()) with { Y = 0 }).Length();
                    Assert.True(
                        !walks || near > 0.24f || body.playerVisibility!.vanish > 0,
                        $"From {from} they walk through the seat, {near} metres from its middle."
                    );
                    return isOver();
                });
        }
    }

    [Theory]
    [InlineData(SceneType.Street_CityCenter, "StreetCenter_Cafe_4")]
    [InlineData(SceneType.Bar_Ancla, "Ancla_Stool_2")]
    public void Whoever_changes_their_mind_while_they_dissolve_before_a_seat_is_seen_again(SceneType place, string name)
    {
        using var game = TestGame.StartAt(place, 13);
        var seat = game.Scenes.FindObject(name)!.Get<PositionAnchor>()!;
        seat.ForceFree(quickly: true);
        var body = PlayerManager.get.CharacterBase!;
        // With somebody on either side there is no way round it.
        foreach (int side in new[] { -1, 1 })
            new SceneObject("Neighbour")
            {
                Position = seat.GetPosition() + Vector3.Transform(Vector3.UnitX, seat.GetRotation()) * 0.45f * side,
            }.Add<NavAgent>();
        var behind = seat.GetPosition() - Vector3.Transform(Vector3.UnitZ, seat.GetRotation()) * 0.75f;
        PlayerManager.get.ThirdPersonCharacter!.Warp(behind, Quaternion.Identity);
        game.Play(0.1f);
        body.MoveToPositionAnchor(seat);
        game.PlayUntil(() => body.playerVisibility!.vanish > 0.5f);
        body.RestoreFromPositionAnchor(null);
        game.PlayUntil(() => !seat.IsOccupied);
        Assert.Equal(0, body.playerVisibility!.vanish);
    }

    [Fact]
    public void What_was_taken_on_a_seat_can_be_put_away_there_and_is_eaten_standing()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        game.Give("item_food_sandwich", amount: 2);
        game.Use("Sit down");
        game.PlayUntil(() => PlayerManager.get.CharacterBase is { isAnchored: true }, what: "Sitting down");
        Choose("Take in hand");
        Assert.NotNull(PlayerManager.get.EquippedItem);
        game.Press(Key.U);
        Assert.Null(PlayerManager.get.EquippedItem);
        Choose("Eat");
        Assert.True(PlayerManager.get.animator!.IsPlaying("Eat") && PlayerManager.get.CharacterBase is { isAnchored: false });
        Assert.Single(InHand());
        game.WaitForFreeRoam();
        Assert.Empty(InHand());

        // From the fridge one eats with something in hand, which is out of the way meanwhile.
        var comic = game.Give("item_gift_comic").LoadItem()!;
        PlayerManager.get.EquipItem(comic);
        Inventory.LoadItemPrefab("item_food_sandwich")!.Get<ItemActionFood>()!.Eat();
        Assert.Equal((null, 1), (PlayerManager.get.EquippedItem, InHand().Count));
        // However fast the hand rises, a plate stays level with the head.
        for (int frame = 0; frame < 20; frame++)
        {
            game.Step(game.FrameTime);
            Assert.Equal(1, MathF.Abs(Quaternion.Dot(PlayerManager.get.HooksManager!.mouth.Rotation, InHand()[0].Object.Rotation)), 0.0005f);
        }
        game.WaitForFreeRoam();
        Assert.Same(comic, PlayerManager.get.EquippedItem);

        static List<Item> InHand() => PlayerManager.get.HooksManager!.handR.GetAllInChildren<Item>();

        void Choose(string action)
        {
            game.PressAll(0.5f, Key.I, Key.Enter);
            game.Click(action);
            game.Play(1);
        }
    }

    [Fact]
    public void The_door_leads_into_the_street_and_back_home()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        game.Use("Go out");
        game.WaitForPlace(SceneType.Street_CityCenter);
        game.PlayUntilLoaded();
        Assert.True((PlayerManager.get.Player!.Position - game.Scenes.FindObject("Home_StreetCenter_Enter")!.Position).Length() < 0.5f);
        Assert.Equal(1.2f, CustomThirdPersonUserControl.SpeedOnScene);
        game.Use("Go home");
        game.WaitForPlace(SceneType.Home_Basic);
        game.PlayUntilLoaded();
        Assert.Equal("GameStateIdle", GameStateManager.get.currentState?.Name);
        Assert.Equal(1, CustomThirdPersonUserControl.SpeedOnScene);
    }

    [Fact]
    public void A_click_neither_stops_nor_drives_who_walks_by_keys()
    {
        using var game = TestGame.Start("Scenes/Street_CityCenter");
        var player = PlayerManager.get;
        player.ThirdPersonCharacter!.Warp(new Vector3(0, 0, 2), Quaternion.Identity);
        game.Point("PauseButton");
        game.Input.KeyDown(Key.A);
        game.Play(0.7f);
        game.Input.MouseDown();
        Assert.True(Walked(0.7f) > 0.4f, "stopped at the click");
        game.Input.KeyUp(Key.A);
        game.Play(0.7f);
        Assert.True(Walked(0.7f) < 0.05f, "walked on without a key");

        float Walked(float seconds)
        {
            var start = player.Player!.Position;
            game.Play(seconds);
            return (player.Player.Position - start).Length();
        }
    }

    [Theory]
    [InlineData("Scenes/Home_Basic", 15, 70)]
    [InlineData("Scenes/Street_CityCenter", 22, 150)]
    public void Walking_around_makes_next_to_no_garbage(string scene, int percentOfFrames, int bytesPerFrame)
    {
        using var game = TestGame.Start(scene);
        Key[] keys = [Key.A, Key.S, Key.W, Key.D];
        var garbage = new List<long>();
        for (int turn = 0; turn < 60; turn++)
        {
            game.Input.KeyDown(keys[turn % 4]);
            for (int frame = 0; frame < 60; frame++)
            {
                long before = GC.GetAllocatedBytesForCurrentThread();
                game.Step(game.FrameTime);
                long made = GC.GetAllocatedBytesForCurrentThread() - before;
                // The first rounds fill lists and find every hint once.
                if (turn >= 20)
                    garbage.Add(made);
            }
            game.Input.KeyUp(keys[turn % 4]);
        }
        // The worst frame in a hundred has loaded a clip or a sound for the first time, and what that costs differs from run to run.
        var (frames, dirty) = (garbage.Count, garbage.Count(made => made > 0));
        long total = garbage.Order().SkipLast(frames / 100).Sum();
        // Keys, hints, people who arrive and the minutes of the clock may cost a little in the frames in which they happen.
        Assert.True(
            dirty * 100 < frames * percentOfFrames && total < frames * bytesPerFrame,
            $"{dirty} of {frames} frames made garbage, {total / frames} bytes each on average."
        );
    }

    /// <param name="rate">Frames a second: the faster the screen, the shorter is each step.</param>
    [Theory]
    [InlineData(SceneType.Street_CityCenter, 30)]
    [InlineData(SceneType.Street_CityCenter, 144)]
    [InlineData(SceneType.Street_CityPort, 30)]
    [InlineData(SceneType.Street_CityPort, 144)]
    [InlineData(SceneType.Street_CityHall, 30)]
    [InlineData(SceneType.Street_CityHall, 144)]
    [InlineData(SceneType.Street_Beach, 30)]
    [InlineData(SceneType.Street_Beach, 144)]
    public void Whoever_runs_along_a_street_is_caught_by_nobody_and_nothing(SceneType street, int rate)
    {
        const float Half = 11;
        using var game = TestGame.StartAt(street, 11);
        game.FrameTime = 1f / rate;
        var body = PlayerManager.get.Player!;
        var caught = new List<Vector3>();
        foreach (var (key, way) in new[] { (Key.D, 1), (Key.A, -1) })
            for (float z = -5.2f; z < 3.6f; z += 0.58f)
            {
                if (!NavigationWorld.SamplePosition(new Vector3(-way * Half, 0, z), 0.3f, out var start))
                    continue;
                TimeManager.get.CheatForceSetTime(11f / 24);
                PlayerManager.get.ThirdPersonCharacter!.Warp(start.Position, Quaternion.CreateFromAxisAngle(Vector3.UnitY, way * MathF.PI / 2));
                game.Frames(2);
                game.Input.KeyDown(key);
                for (float last = -Half - 1; body.Position.X * way < Half && body.Position.X * way > last + 0.3f; )
                {
                    last = body.Position.X * way;
                    game.Play(2.5f);
                }
                if (body.Position.X * way < Half)
                    caught.Add(body.Position);
                game.Input.KeyUp(key);
                game.Frames(3);
            }
        Assert.Empty(caught);
    }

    /// <param name="corner">Where the side row begins, which leads away to the left or right at an angle of 55 degrees.</param>
    [Theory]
    [InlineData(SceneType.Street_CityPort, -14, Key.A)]
    [InlineData(SceneType.Street_CityCenter, -14, Key.A)]
    [InlineData(SceneType.Street_CityHall, -13.5f, Key.A)]
    [InlineData(SceneType.Street_CityHall, 13.5f, Key.D)]
    public void Whoever_is_pressed_against_the_houses_of_a_side_row_slides_past_its_lamp_posts(SceneType street, float corner, Key outwards)
    {
        using var game = TestGame.StartAt(street, 11);
        NPCManager.get.randomNPC.PauseRandomNPC();
        int side = MathF.Sign(corner);
        var row = new SceneObject("Row") { Position = new(corner, 0, -8), Rotation = ValueText.Turn(0, -55 * side, 0) };
        Assert.True(Hold(outwards) > 12.5f);
        Assert.True(Hold(Key.W) < 0.5f);

        float Hold(Key key)
        {
            PlayerManager.get.ThirdPersonCharacter!.Warp(row.ToWorld(new Vector3(8 * side, 0, 0.8f)), Quaternion.Identity);
            game.Frames(2);
            game.Hold(key, 6);
            return row.ToLocal(PlayerManager.get.Player!.Position).X * side;
        }
    }

    [Fact]
    public void Whoever_runs_up_to_a_stall_stays_there_for_a_moment()
    {
        using var game = TestGame.Start("Scenes/Street_CityCenter");
        var stall = new SceneObject("Stall") { Position = new Vector3(0, 0, 2) };
        stall.Add(new NavObstacle { Size = new(2.1f, 2, 0.9f) });
        game.Frames(2);
        PlayerManager.get.ThirdPersonCharacter!.Warp(stall.Position + new Vector3(0.2f, 0, 1.2f), Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI));
        game.Hold(Key.W, 0.8f);
        Assert.InRange(PlayerManager.get.Player!.Position.X, -0.2f, 0.6f);
    }

    [Theory]
    [InlineData(0.2f, 0)]
    [InlineData(0.2f, 0.05f)]
    [InlineData(2, -1)]
    [InlineData(2, 0.8f)]
    public void Whoever_runs_straight_at_a_pole_or_the_end_of_a_stall_comes_past_it(float width, float aside)
    {
        using var game = TestGame.Start("Scenes/Street_CityCenter");
        var body = PlayerManager.get.Player!;
        var pole = new SceneObject("Pole") { Position = new Vector3(0, 0, 2) };
        pole.Add(new NavObstacle { Size = new(width, 2, 0.2f) });
        game.Frames(2);
        // The street's camera looks along -Z.
        PlayerManager.get.ThirdPersonCharacter!.Warp(pole.Position + new Vector3(aside, 0, 0.8f), Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI));
        game.Hold(Key.W, 2);
        Assert.True(body.Position.Z < pole.Position.Z - 0.8f, $"stands {body.Position - pole.Position} from it");
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_drag_walks_where_it_is_held_unless_it_began_on_a_button(bool onButton)
    {
        using var game = TestGame.Start("Scenes/Street_CityCenter");
        var body = PlayerManager.get.Player!;
        PlayerManager.get.ThirdPersonCharacter!.Warp(new Vector3(0, 0, 2), Quaternion.Identity);
        game.Play(1);
        var (start, ahead) = (body.Position, Camera.Main!.Object.Forward with { Y = 0 });
        var pointer = onButton ? game.Get<InterfaceStage>().Find("PauseButton").Centre : new Vector2(640, 500);
        game.Input.MoveMouse(pointer);
        game.Frames(2);
        game.Input.MouseDown();
        game.Frames(2);
        // Far ahead at once, while the hand then drifts back.
        for (int frame = 0; frame < 30; frame++)
        {
            game.Input.MoveMouse(pointer + new Vector2(0, 2 * frame - 250));
            game.Frames(1);
        }
        var walked = body.Position - start;
        Assert.True(onButton ? walked.Length() < 0.01f : Vector3.Dot(walked, ahead) > 0.5f, $"walked {walked}");
    }
}
