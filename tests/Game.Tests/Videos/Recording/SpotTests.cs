/*
 * Plays recording spots through a running game and checks what they leave behind. Typically a test
 * starts a place, stands the player on a spot, presses Space and waits for the Prepare state;
 * others build a spot from template text to set its options. The results are read from one shared
 * take, which successive recordings in a game reuse, so leftovers of one can show up in the next.
 * Frames are played between an action and its check to let the game respond. A separate test
 * covers poses and the player's animator controller.
 */
using System.Numerics;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Input;
using Clipcaster.Game.Items;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.Videos;

public class SpotTests
{
    /// <summary>
    /// Looked up through GameHost.Current at each access instead of being kept in a field, so a
    /// test reads the take of the game now running.
    /// </summary>
    static VideoCreationData Take => GameHost.Current.Assets.Load<VideoCreationData>("VideoBeingMade")!;

    [Fact]
    public void A_spot_puts_its_trend_into_the_video_once_a_day_and_stays_only_for_a_mission()
    {
        using var game = TestGame.Start("Scenes/Street_CityHall");
        Screenplay.Load("FirstVlog")!.levels[0].nReactEvts = 2;
        Assert.Contains(game.RecordVideo("FirstVlog").LoadTrends(DataManager.get.db), row => row.trend == TrendName.Fountain);
        // Arriving again on the same day finds no pin, because the recording above already had the
        // Fountain trend.
        game.Travel(SceneType.Street_CityHall);
        Assert.Empty(game.Scenes.FindAll<MapPin>());
        // The mission's progress brings the pin back in the street already loaded; the Travel
        // after it checks that a new arrival finds it too.
        game.OpenMission("story_skip_it").IncrementProgress();
        Assert.Equal("SpotFountain", game.Scenes.FindAll<MapPin>().Single().Name);
        game.Travel(SceneType.Street_CityHall);
        Assert.Equal("SpotFountain", game.Scenes.FindAll<MapPin>().Single().Name);
    }

    [Fact]
    public void Where_the_drone_may_not_film_a_spot_promises_no_take_and_tells_why()
    {
        using var game = TestGame.StartAt(SceneType.Shop_Tomos, 14, day: 3);
        // Listening has to begin before the attempt. The list fills while the game plays, and
        // comparing it whole demands exactly one refusal.
        var refusals = game.HearRefusals();
        game.Use("Why can't I record here?");
        game.Play(1);
        Assert.Equal(["_drone_dialogue_forbbiden_zone"], refusals);
    }

    [Fact]
    public void From_the_other_side_the_player_still_faces_the_camera_and_the_sight_behind_it_does_not_count()
    {
        using var game = TestGame.Start("Scenes/Street_CityHall");
        game.StandAt(game.Scenes.FindAll<MapPin>().Single().Get<InteractiveSpot>()!);
        game.Press(Key.Space);
        game.WaitForState(RecordingStates.Prepare);
        game.Play(2);
        // Seen from the first camera, so that its absence after the change of view can be put down
        // to the camera.
        Assert.True(game.Shows("#Fountain"));
        var body = PlayerManager.get.Player!;
        while (CameraManager.get!.currentCamera != CameraType.CaptureBackCam)
            game.Click("Change view");
        game.Play(1.5f);
        // Between unit vectors the dot product is the cosine of the angle: 1 is straight at the
        // lens, 0.8 about 37 degrees off it.
        Assert.InRange(Vector3.Dot(body.Forward, Vector3.Normalize(CameraManager.get.currentVCamera!.Pose.Position - body.Position)), 0.8f, 1);
        Assert.False(game.Shows("#Fountain"));
        Take.TakeInScene();
        Assert.DoesNotContain(TrendName.Fountain, Take.trends);
    }

    [Fact]
    public void What_the_player_holds_in_town_is_in_the_video()
    {
        using var game = TestGame.StartAt(SceneType.Street_CityHall, 12);
        game.Give("item_videogame_gulloverboard_01");
        // The item is looked up in the bag, so Give has to come first. It is only held, never
        // selected for the take, yet its trend must turn up there.
        PlayerManager.get.EquipItem(DataManager.get.inventory.GetItemInventory(new ItemID("item_videogame_gulloverboard_01"), InventorySpace.Bag)!.LoadItem()!);
        game.StandAt(game.Scenes.FindAll<MapPin>().Single().Get<InteractiveSpot>()!);
        game.Press(Key.Space);
        game.WaitForState(RecordingStates.Prepare);
        game.Play(1);
        game.Press(Key.Enter);
        game.WaitForState(RecordingStates.Cards);
        game.Play(1);
        Assert.Contains(TrendName.GullOverboard, Take.trends);
        Assert.NotNull(PlayerManager.get.EquippedItem);
    }

    [Fact]
    public void Whoever_walks_between_the_drone_and_the_player_is_not_in_the_picture()
    {
        using var game = TestGame.StartAt(SceneType.Street_CityHall, 12);
        game.StandAt(game.Scenes.FindAll<MapPin>().Single().Get<InteractiveSpot>()!);
        game.Press(Key.Space);
        game.WaitForState(RecordingStates.Prepare);
        game.Play(2);
        var (player, lens) = (PlayerManager.get.Player!.Position, Camera.Main!.Object.Position);
        var passerby = NPCManager.get.randomNPC.People.First().charBase;
        Assert.True(IsHiddenAt(0.5f));
        Assert.False(IsHiddenAt(-0.5f));
        // Shoulder to chest with the player, too.
        Assert.True(IsHiddenAt(0.08f));
        game.Press(Key.Escape);
        game.WaitForFreeRoam();
        // The last placement left the passerby veiled, so this shows that leaving the recording
        // lifts the veil.
        Assert.False(passerby.playerVisibility!.IsVeiled);

        // Places the passerby on the line from player to lens, at the player's height: 0 is the
        // player, 1 the lens. Lerp does not clamp, so with a lens 4 units away 0.5 is 2 units in
        // front, 0.08 is 0.32 in front and -0.5 is 2 behind. The two frames let the visibility
        // catch up before it is read.
        bool IsHiddenAt(float wayToLens)
        {
            passerby.Object.Position = Vector3.Lerp(player, lens with { Y = player.Y }, wayToLens);
            game.Frames(2);
            return passerby.playerVisibility!.IsVeiled;
        }
    }

    [Fact]
    public void A_spot_and_the_sight_behind_it_show_their_trend_once()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        TimeManager.get.CheatForceSetTime(3.2f);
        game.Travel(SceneType.Street_CityPort);
        Assert.True(game.StandAt(game.Scenes.FindAll<MapPin>().Single().Get<InteractiveSpot>()!));
        game.Play(1.5f);
        // Fails on no sign as well as on two. A sign without a trend panel yields null and is not
        // counted.
        Assert.Single(
            game.Scenes.FindAll<UIWorldTooltipsTrend>(),
            sign => sign.Object.GetInChildren<UICommonTrendingPanelTrend>()?.GetTrend() == TrendName.Quay
        );
    }

    [Fact]
    public void What_a_spot_asked_for_does_not_reach_the_next_take()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var spot = (
            (Template)
                game.Assets.ReadText(
                    """
                    <Object name="Lender" template="RecordingSpot">
                      <MapPin VODRecordGameState="GameStateCapturablePC" recordingTrends="Quay" recordingItemIDs="item_videogame_madducks_01" ignoreDroneFeatures="true"
                        forceUnlockTmpVODScreenplay="HomeTour" avoidOnboardingDestruction="true" destroyAfterUse="true" />
                    </Object>
                    """
                )!
        ).Instantiate<MapPin>()!;
        game.Frames(2);
        // With the drone broken, the recording starts only because the spot ignores drone
        // features. The later "Record" with the same broken drone stays idle, which shows that the
        // exemption ended with the spot's take.
        DataManager.get.drone.BreakDrone();
        spot.RecordVOD();
        game.WaitForState(RecordingStates.Prepare);
        game.Play(0.4f);
        Assert.True(game.Scenes.FindAll<UIDronPreparationPanel>().Single().IsScreenplayAvailable(Screenplay.Load("HomeTour")!));
        Assert.Single(Take.selectionData.GetSelectedItems());
        game.Press(Key.Escape);
        game.Play(1);
        // Backing out of the preparation does not count as a use, so the spot stays despite
        // destroyAfterUse.
        Assert.True(spot.Exists());

        game.Use("Record");
        game.Play(2);
        Assert.True(GameStateManager.get.IsInIdleState);
        DataManager.get.drone.RepairDrone();
        // Enters the same state the spot had asked for, but without the spot, so a trend or item
        // found below could only be left over from it.
        GameStateManager.get.ChangeGameState("GameStateCapturablePC");
        game.WaitForState(RecordingStates.Prepare);
        game.Play(0.4f);
        game.Click("HomeTour");
        game.ChooseScreenplay("JustChatting");
        Assert.DoesNotContain(TrendName.Quay, Take.trends);
        Assert.Empty(Take.selectedItems);
    }

    [Fact]
    public void A_spot_for_one_use_goes_once_the_player_has_stepped_off_it()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        Screenplay.Load("FirstVlog")!.levels[0].nReactEvts = 1;
        const string Once = """<Object name="Once" template="RecordingSpot"><MapPin avoidOnboardingDestruction="true" destroyAfterUse="true" /></Object>""";
        var spot = ((Template)game.Assets.ReadText(Once)!).Instantiate<MapPin>()!;
        Assert.True(game.StandAt(spot.Get<InteractiveSpot>()!));
        game.Press(Key.Space);
        game.ChooseScreenplay("FirstVlog");
        game.WaitForCards();
        game.Press(Key.Escape);
        game.Play(0.4f);
        game.Click("Give up");
        game.Play(2);
        // A take given up does not use the spot either; the player still stands on it, so Space
        // alone starts the next one.
        Assert.True(spot.Exists());

        game.Press(Key.Space);
        game.ChooseScreenplay("FirstVlog");
        game.PlayTake();
        game.SaveTake();
        Assert.False(spot.Exists());
        // The spot has vanished from under the player, and the map key must still get through.
        game.Press(Key.M);
        game.WaitForScreen<UIWorldMap>();
    }

    [Fact]
    public void A_pose_struck_twice_still_gives_the_player_their_own_controller_back()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var own = PlayerManager.get.animator!.Controller;
        var pose = (Pose)game.Assets.ReadText("""<Pose><animation animator="AC_Recording" animation="RecModel" fadeTransition="false" /></Pose>""")!;
        pose.ApplyPose();
        // The second call is the case under test: if it stored the pose's controller as the
        // player's own, ClearPose would hand back the wrong one.
        pose.ApplyPose();
        Assert.NotSame(own, PlayerManager.get.animator.Controller);
        pose.ClearPose();
        Assert.Same(own, PlayerManager.get.animator.Controller);
    }

    [Fact]
    public void The_guest_on_the_terrace_takes_part_in_an_interview()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        Screenplay.Load("Interview")!.levels[0].nReactEvts = 2;
        Screenplay.Load("Interview")!.Discover();
        TimeManager.get.CheatForceSetTime(3.2f);
        game.Travel(SceneType.Street_CityCenter);

        var terrace = game.Scenes.FindAll<MapPin>().Single(spot => spot.Name == "SpotTerrace");
        var guest = terrace.Object.GetInChildren<NPCSpawner>()!.GetNPCSpawnedCharacterBase()!;
        Assert.True(game.StandAt(terrace.Get<InteractiveSpot>()!));
        game.Press(Key.Space);
        game.ChooseScreenplay("Interview");
        Assert.Same(guest, Take.targetCharacterBase);
        game.PlayTake();
        Assert.Equal("Interview", game.SaveTake().screenplay);
        // Saving lets go of the guest, so the next take does not inherit them.
        Assert.Null(Take.targetCharacterBase);
    }
}
