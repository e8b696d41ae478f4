/*
 * Plays through the town's scenes in a running game: each test starts in one scene, changes the
 * world through the shared managers, lets time pass and then checks objects, camera or navigation.
 * SetHour and GoThrough play time after their change, so a caller can check soon afterwards.
 * AssertAllWithinReach measures its paths from where the player stands, so the player must have
 * arrived in the scene before it runs.
 */
using System.Numerics;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Navigation;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Career;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Input;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.World;

/// <summary>The places of the town, the doors between them, and the camera that shows the way.</summary>
public class TownTests
{
    /// <summary>
    /// Read from the manager at each use, so it gives the present player after a change of scene
    /// too.
    /// </summary>
    static SceneObject Player => PlayerManager.get.Player!;

    /// <summary>Comes in by the door, finds everything within reach, and leaves the same way.</summary>
    [Theory]
    [InlineData("Street_CityCenter", "StreetCenter_Lumen", SceneType.Shop_Lumen)]
    [InlineData("Street_CityCenter", "StreetCenter_Arcadia", SceneType.Shop_Arcadia)]
    [InlineData("Street_CityCenter", "StreetCenter_Tomos", SceneType.Shop_Tomos)]
    [InlineData("Street_CityCenter", "StreetCenter_Depot", SceneType.Network_Depot)]
    [InlineData("Shop_Tomos", "Tomos_Shelf", SceneType.Tomos_Archive)]
    [InlineData("Street_CityPort", "StreetPort_Brisa", SceneType.Shop_Brisa)]
    [InlineData("Street_CityPort", "StreetPort_Ancla", SceneType.Bar_Ancla)]
    [InlineData("Street_CityPort", "StreetPort_Beach", SceneType.Street_Beach)]
    [InlineData("Street_CityHall", "StreetCityHall_Office", SceneType.CityHall_Office)]
    [InlineData("Street_CityHall", "StreetCityHall_Garden", SceneType.Wedding_Garden)]
    public void A_place_is_entered_walked_through_and_left(string outside, string door, SceneType place)
    {
        using var game = TestGame.Start("Scenes/" + outside);
        // The variables are set for every row, so that one body also serves story doors such as
        // Tomos_Shelf, which swings only while archive_open is 1.
        DataManager.get.db.Variable.SetVariable(DepotVariables.Open, 1);
        DataManager.get.db.Variable.SetVariable("archive_open", 1);
        // The crew's desks stand in the Depot's later rooms.
        DataManager.get.db.NetworkRoomUnlocked.Save(new() { room_level = 3 });
        // Hour 13 lies within the opening hours that the shop door and hatch tests below
        // establish, 10 to 19.
        SetHour(game, 13);
        AssertAllWithinReach(game);
        // Read while the outside scene is still current, because the return is measured against
        // it.
        var doorstep = game.Scenes.FindObject(door)!.Position;

        GoThrough(game, game.Scenes.FindObject(door)!);
        Assert.Equal(place, SceneManager.get.currentScene);
        Assert.Equal(place, DataManager.get.db.WorldMapSpot.GetByID(SceneManager.get.CurrentSpot)!.scene);
        // Sorting both sides makes the order of the cameras irrelevant, so the check fails only if
        // a camera type is missing or an extra one is present.
        Assert.Equal(Enum.GetValues<CameraType>().Order(), CameraManager.get!.cameras.Keys.Order());
        AssertAllWithinReach(game);

        // The way out is the scene's default anchor, which must therefore carry an InteractiveSpot
        // just as the door outside does.
        GoThrough(game, SpawnerManager.get.GetDefaultAnchor()!);
        Assert.Equal(outside, SceneManager.get.currentScene.ToString());
        Assert.InRange(Vector3.Distance(Player.Position, doorstep), 0, 0.3f);
    }

    [Fact]
    public void A_shop_door_swings_for_the_player_while_the_shop_is_open_and_tells_its_hours_otherwise()
    {
        using var game = TestGame.Start("Scenes/Street_CityCenter");
        var entrance = game.Scenes.FindObject("StreetCenter_Lumen")!;
        var leaf = entrance.Find("Leaf")!;
        // The value away is the distance from the entrance along its own Z axis. The rows at 9 and
        // 20 lie just outside the opening hours, those at 10 and 19 just inside. The row at 11
        // stands 4 units off while the shop is open, which shows that the door answers to nearness
        // and not to the hour alone.
        foreach (
            var (hour, away, swings, tellsHours) in new[]
            {
                (9, 0, false, true),
                (10, 0, true, false),
                (11, 4, false, false),
                (19, 0, true, false),
                (20, 0, false, true),
            }
        )
        {
            PlayerManager.get.ThirdPersonCharacter!.Warp(entrance.ToWorld(new(0, 0, away)), Quaternion.Identity);
            SetHour(game, hour);
            game.Play(1);
            // The dot product of two unit directions is the cosine of the angle between them: 1
            // for a leaf in line with its frame, 0 at a right angle. Below 0.5 the leaf has turned
            // more than 60 degrees.
            bool isAjar = Vector3.Dot(leaf.Forward, entrance.Forward) < 0.5f;
            // The hour stands on both sides so that a failure names its row.
            Assert.Equal((hour, swings, tellsHours), (hour, isAjar, entrance.Get<InteractiveSign>()!.State == EState.In));
        }
    }

    [Theory]
    [InlineData("Home_Basic", "Home_Basic_Exit", "intro_interactives_home_exit_enabled")]
    [InlineData("Street_CityCenter", "StreetCenter_Depot", "depot_open")]
    [InlineData("Shop_Tomos", "Tomos_Shelf", "archive_open")]
    public void A_door_of_the_story_swings_only_once_it_is_unlocked(string scene, string way, string variable)
    {
        using var game = TestGame.Start("Scenes/" + scene);
        var entrance = game.Scenes.FindObject(way)!;
        // The leaf is looked up through the door trigger nearest to the way, since the object that
        // is used need not be the one that swings.
        var leaf = game
            .Scenes.FindAll<AnimationColliderTrigger>()
            .MinBy(door => Vector3.Distance(door.Object.Position, entrance.Position))!
            .Object.Find("Leaf")!;
        // The second 0 checks that locking takes effect again after the door has once been open.
        foreach (int unlocked in new[] { 0, 1, 0 })
        {
            DataManager.get.db.Variable.SetVariable(variable, unlocked);
            Assert.True(game.StandAt(entrance.Get<InteractiveSpot>()!));
            game.Play(0.6f);
            // For a turn about the vertical axis, Y of the rotation is the sine of half the angle,
            // so 0.1 is passed at about 11.5 degrees. The absolute value accepts a swing to either
            // side.
            Assert.Equal(unlocked == 1, MathF.Abs(leaf.LocalRotation.Y) > 0.1f);
        }
    }

    [Fact]
    public void A_hatch_takes_its_wares_in_for_the_night()
    {
        using var game = TestGame.Start("Scenes/Street_CityPort");
        var hatch = game.Scenes.Find<CalendarBehaviour>()!.Object;
        foreach (var (hour, sells) in new[] { (9, false), (10, true), (20, false) })
        {
            SetHour(game, hour);
            game.Play(1.5f);
            // Wares and Cover must be opposites: at 10 only the wares are active, at 9 and 20 only
            // the cover.
            Assert.Equal((hour, sells, !sells), (hour, hatch.Find("Wares")!.ActiveSelf, hatch.Find("Cover")!.ActiveSelf));
        }
    }

    [Fact]
    public void The_marks_of_recording_spots_are_out_of_the_picture_during_a_scene()
    {
        using var game = TestGame.Start("Scenes/Bar_Ancla");
        // No time is played between the calls and the checks, so the layers must change within
        // EnableCamera and BackToFollow themselves.
        CameraManager.get!.EnableCamera(CameraType.GeneralSceneCam, Player, Player);
        Assert.False(Camera.Main!.Layers.Contains("Marks"));
        CameraManager.get.BackToFollow();
        Assert.True(Camera.Main.Layers.Contains("Marks"));
    }

    [Theory]
    [InlineData(Key.D, -6, 1, 1, 0)]
    [InlineData(Key.A, 6, 1.8f, -1, 0)]
    [InlineData(Key.S, 1.5f, -7, 0, 1)]
    [InlineData(Key.W, 1.5f, 3, 0, -1)]
    public void A_held_key_walks_straight_on_and_the_way_ahead_is_in_the_picture(Key key, float x, float z, float alongX, float alongZ)
    {
        using var game = TestGame.Start("Scenes/Street_CityCenter");
        // Nobody to step around.
        foreach (var agent in game.Scenes.FindAll<NavAgent>().Where(agent => agent.Object != Player))
            agent.Enabled = false;
        // The way has length 1, so the dot product below gives the distance walked along it in
        // world units.
        var (start, way) = (new Vector3(x, 0, z), new Vector3(alongX, 0, alongZ));
        PlayerManager.get.ThirdPersonCharacter!.Warp(start, SceneObject.TurnAlong(way)!.Value);
        game.Play(1.5f);
        game.Input.KeyDown(key);
        game.PlayUntil(() => Vector3.Dot(Player.Position - start, way) > 7, 8, "Seven metres");

        // The cross product with a unit vector has the length of the sideways drift: a walk of
        // (7.1, 0, 0.2) along (1, 0, 0) gives 0.2 and passes.
        Assert.InRange(Vector3.Cross(Player.Position - start, way).Length(), 0, 0.3f);
        foreach (var point in new[] { Player.Position + way * 3, Player.Position + Vector3.UnitY * 1.6f })
        {
            var seen = Camera.Main!.WorldToViewport(point);
            // Viewport coordinates run from 0 to 1 across the picture. Z must be checked too,
            // because a point behind the camera can also project into that range.
            Assert.True(seen is { X: > 0.05f and < 0.95f, Y: > 0.05f and < 1, Z: > 0 }, $"{point} shows at {seen}");
        }
    }

    [Theory]
    [InlineData("Shop_Lumen")]
    [InlineData("Network_Depot")]
    [InlineData("Street_CityPort")]
    [InlineData("Wedding_Garden")]
    public void The_player_is_in_the_picture_in_every_corner(string scene)
    {
        using var game = TestGame.Start("Scenes/" + scene);
        // The points may lie outside a scene. Sampling within 30 units moves each to the nearest
        // walkable ground, so the same four serve scenes of different shapes.
        foreach (var far in new Vector3[] { new(-23, 0, 5), new(23, 0, 5), new(-17, 0, -12), new(17, 0, -12) })
        {
            Assert.True(NavigationWorld.SamplePosition(far, 30, out var corner));
            PlayerManager.get.ThirdPersonCharacter!.Warp(corner.Position, Quaternion.Identity);
            game.Play(1.5f);
            var seen = Camera.Main!.WorldToViewport(Player.Position + Vector3.UnitY);
            Assert.True(seen is { X: > 0.05f and < 0.95f, Y: > 0.1f and < 0.9f, Z: > 0 }, $"{corner.Position} shows at {seen}");
        }
    }

    [Fact]
    public void A_storm_flashes_until_it_is_over()
    {
        using var game = TestGame.Start("Scenes/Street_Beach");
        DataManager.get.saveGame.weather = Weather.ElectricStorm;
        // Time must pass before the lookup, so that the change of weather is taken up.
        game.Play(0.1f);
        var flash = game.Scenes.Find<LightingRandomizer>()!.Object.Find("Flash")!;
        game.PlayUntil(() => flash.ActiveInHierarchy, 20, "Lightning");
        game.PlayUntil(() => !flash.ActiveInHierarchy, 0.5f, "The end of the flash");

        // The next storm has lightning too.
        DataManager.get.saveGame.weather = Weather.SunnyInPhiladelphia;
        // Without time played in the sunshine, the two assignments would cancel out and no new
        // storm would begin.
        game.Play(0.1f);
        DataManager.get.saveGame.weather = Weather.ElectricStorm;
        game.PlayUntil(() => flash.ActiveInHierarchy, 20, "More lightning");
    }

    static void SetHour(TestGame game, float hour)
    {
        // Turns an hour as the clock shows it into a fraction of the day. The extra 0.02 hours, a
        // little over a minute, keeps rounding from landing just before the hour. With a day of 24
        // hours and no offset, 10 would become 10.02 / 24 = 0.4175.
        TimeManager.get.CheatForceSetTime((hour + 0.02f - TimeManager.UIHourOffset) / TimeManager.get.HoursPerDay);
        game.Play(0.2f);
    }

    static void GoThrough(TestGame game, SceneObject door)
    {
        var before = SceneManager.get.currentScene;
        game.StandAt(door.Get<InteractiveSpot>()!);
        game.Press(Key.Space);
        // The change of scene is awaited first, since right after the key press loading may not
        // have begun. A door leading back into the same scene would run into the time limit.
        game.PlayUntil(() => SceneManager.get.currentScene != before, 3, "The other side of " + door.Name);
        game.PlayUntilLoaded();
        game.Play(0.5f);
    }

    /// <summary>One can walk to every walk point and to everything that can be used.</summary>
    static void AssertAllWithinReach(TestGame game)
    {
        // A walk point higher than 0.3 may lie up to 0.9 from walkable ground, a lower one only
        // 0.35.
        var points = game
            .Scenes.FindAll<WalkPoint>()
            .Select(point => (point.Name, point.Object.Position, Reach: point.Object.Position.Y > 0.3f ? 0.9f : 0.35f));
        // Measured from the centre of the spot, so half the length of its size is added to its own
        // reach: a reach of 1 and a size of length 2 allow 2.
        var spots = game
            .Scenes.FindAll<InteractiveSpot>()
            // Who is elsewhere in town waits out of sight.
            .Where(spot => spot.Get<CharacterBase>() is not { IsHiding: true })
            .Select(spot => (spot.Name, Position: spot.Object.ToWorld(spot.centre), Reach: spot.reach + spot.size.Length() / 2));
        // Goals are flattened to the ground before sampling. Collecting the names makes a failure
        // list every unreachable goal at once.
        Assert.Empty(points.Concat(spots).Where(goal => !Reaches(goal.Position with { Y = 0 }, goal.Reach)).Select(goal => goal.Name));

        // Ground near the goal is not enough: the path from the player must be complete, as a
        // partial one ends short of it.
        static bool Reaches(Vector3 goal, float reach) =>
            NavigationWorld.SamplePosition(goal, reach, out var near)
            && NavigationWorld.FindPath(Player.Position, near.Position).Status == NavPathStatus.Complete;
    }
}
