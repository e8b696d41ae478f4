using System.Numerics;
using Clipcaster.Engine.Cameras;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Navigation;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.Missions;

/// <summary>What the player sees of the story's large moments.</summary>
public class StagingTests
{
    [Fact]
    public void A_new_fifth_of_the_medal_is_shown_from_near_and_then_stays_in_its_case()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        DataManager.get.db.Variable.SetVariable("medal_fifths", 2);
        game.Visit(SceneType.CityHall_Office, 11);
        var medal = game.Scenes.Find<MedalCase>()!.Object;
        Assert.Equal((2, false), Seen());

        DataManager.get.db.Variable.SetVariable("medal_fifths", 3);
        game.Play(1);
        Assert.Equal((3, true), Seen());
        game.Play(3);
        Assert.Equal((3, false), Seen());
        game.WaitForFreeRoam();

        (int Parts, bool FromNear) Seen() => (medal.GetAllInChildren<ModelRenderer>().Count, Camera.Main!.Get<CameraBrain>()!.Current!.Object.IsWithin(medal));
    }

    [Fact]
    public void No_hint_talks_into_the_last_scene_and_cut_short_it_gives_the_tram_back()
    {
        using var game = TestGame.StartAt(SceneType.Street_CityHall, 22);
        var tram = game.Scenes.FindObject("Tram")!.Get<ModelRenderer>()!;
        UITalkingPopup.Show(new() { speaker = ClipcasterID.Drone, lines = [LocaleKey.Parse("_story_bedtime")] }, null);
        game.Assets.Load<HeartSceneGraph>("story_last_tram")!.PlayScene();
        game.Play(0.5f);
        Assert.Equal((false, false), (tram.Enabled, UITalkingPopup.IsSpeaking));

        GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
        game.Play(0.5f);
        Assert.Equal((true, true), (tram.Enabled, UITalkingPopup.IsSpeaking));
    }

    [Fact]
    public void The_last_question_of_an_interview_waits_for_who_was_interviewed()
    {
        using var game = TestGame.StartAt(SceneType.Home_Basic, 11);
        game.OpenMission("story_voices").SetProgress(2);
        game.Play(3);
        Assert.False(game.IsTalking);
        game.Reload();
        game.Visit(SceneType.Street_CityPort, 11);
        game.StandBefore(TestGame.Person(ClipcasterID.Edgar).Object);
        game.PlayUntil(() => game.IsTalking, atMost: 5, what: "The last question");
        Assert.StartsWith("Last question.", game.ReadTalk()[0]);
    }

    [Fact]
    public void Mudos_interview_is_his_own_and_not_one_of_the_storys()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        game.OpenMission("guest_mudo_interview");
        var story = game.OpenMission("story_voices");
        story.SetProgress(1);
        game.Visit(SceneType.Street_CityCenter, 12, day: 3);
        game.Play(3);
        if (game.IsTalking)
            game.ReadTalk();
        game.Play(3);
        Assert.Equal((ClipcasterID.Edgar, ClipcasterID.Mudo), (GuestAt("SpotTerrace"), GuestAt("MudoOnTerrace")));

        game.StandAt(game.Scenes.FindObject("MudoOnTerrace")!.Get<InteractiveSpot>()!);
        game.Press(Key.Space);
        game.ChooseScreenplay("Interview");
        game.PlayTake();
        game.SaveTake();
        Assert.Equal("edgar", story.CurrentStep!.id);

        ClipcasterID GuestAt(string spot) =>
            game.Scenes.FindObject(spot)!.GetInChildren<NPCSpawner>()!.GetNPCSpawnedCharacterBase()!.Get<NPCController>()!.ClipcasterId;
    }

    [Fact]
    public void The_marks_of_recording_spots_keep_out_of_a_talk_and_come_back_after_it()
    {
        using var game = TestGame.StartAt(SceneType.Street_CityPort, 11);
        GameStateDialogue.LaunchDialogue(game.Assets.Load<DialogueGraph>("premiere_edgar"), ClipcasterID.Edgar);
        game.WaitForScreen<UITalking>();
        Assert.False(AreSeen());
        game.ReadWholeTalk();
        game.WaitForFreeRoam();
        Assert.True(AreSeen());

        static bool AreSeen() => Camera.Main!.Layers.Contains("Marks");
    }

    [Fact]
    public void Who_stands_before_the_camera_of_a_talk_is_not_seen_until_it_is_over()
    {
        using var game = TestGame.StartAt(SceneType.Street_CityPort, 11);
        new Newcomer(game).Use(TestGame.Person(ClipcasterID.Edgar).Object);
        game.WaitForScreen<UITalking>();
        var camera = game.Scenes.Find<TwoShotCamera>()!.Object;
        var stranger = NPCManager.get.randomNPC.People[0].charBase;
        var drone = DataManager.get.drone.GetDrone()!.Get<CharacterBase>()!;
        stranger.Object.Position = (camera.Position + camera.Forward) with { Y = 0 };
        Assert.True(drone.Get<NavAgent>()!.Warp(stranger.Object.Position));
        game.Frames(2);
        Assert.Equal((true, true, false), (IsVeiled(stranger), IsVeiled(drone), IsVeiled(TestGame.Person(ClipcasterID.Edgar).CharBase)));
        // Nor does anybody who stands right before a face.
        var edgar = TestGame.Person(ClipcasterID.Edgar).Object.Position;
        stranger.Object.Position = edgar + 0.4f * Vector3.Normalize((camera.Position - edgar) with { Y = 0 });
        game.Frames(2);
        Assert.True(IsVeiled(stranger));
        game.ReadWholeTalk();
        game.WaitForFreeRoam();
        Assert.Equal((false, false), (IsVeiled(stranger), IsVeiled(drone)));

        static bool IsVeiled(CharacterBase body) => body.playerVisibility!.IsVeiled;
    }

    [Fact]
    public void Who_talks_to_somebody_on_a_bench_stands_clear_of_their_knees()
    {
        using var game = TestGame.StartAt(SceneType.Street_CityHall, 11);
        RandomCharacterController? Sitting() =>
            NPCManager.get.randomNPC.People.FirstOrDefault(passerby =>
                passerby.charBase is { isAnchored: true, currentPositionAnchor.animation.animation: PositionAnchor.Sitting }
            );
        game.PlayUntil(() => Sitting() != null, atMost: 60, what: "Somebody sits down");
        var body = Sitting()!.Object;
        var bench = body.Position with { Y = 0 };
        PlayerManager.get.ThirdPersonCharacter!.Warp(bench + body.Forward * 0.45f, Quaternion.Identity);
        game.Play(0.5f);
        Sitting()!.OnInteractionTalk();
        game.WaitForScreen<UITalking>();
        game.Play(1);
        Assert.InRange(Vector3.Distance(PlayerManager.get.Player!.Position, bench), 0.75f, 0.85f);
        game.ReadWholeTalk();
        game.WaitForFreeRoam();
    }

    [Fact]
    public void Who_talks_nose_to_nose_takes_a_step_back()
    {
        using var game = TestGame.StartAt(SceneType.Street_CityHall, 19, day: 9);
        var iker = TestGame.Person(ClipcasterID.Iker).CharBase.Object;
        PlayerManager.get.ThirdPersonCharacter!.Warp(iker.Position + iker.Forward * 0.48f, Quaternion.Identity);
        game.Play(0.2f);
        Assert.InRange(Distance(), 0.4f, 0.6f);
        game.Press(Key.Space);
        game.WaitForScreen<UITalking>();
        game.Play(1);
        Assert.InRange(Distance(), 0.7f, 1);

        float Distance() => ((PlayerManager.get.Player!.Position - iker.Position) with { Y = 0 }).Length();
    }

    [Theory]
    [InlineData(60)]
    [InlineData(-60)]
    public void Who_talks_to_somebody_at_a_table_stays_on_their_side_of_it_and_looks_at_them(float degrees)
    {
        using var game = TestGame.StartAt(SceneType.Street_CityPort, 11);
        var seat = game.Scenes.FindObject("StreetPort_Cafe_1")!.Get<PositionAnchor>()!;
        // Somebody who has nowhere else to go, and nobody who could have the seat already.
        var passersby = NPCManager.get.randomNPC;
        passersby.PauseRandomNPC();
        var guest = passersby.SpawnOneRandomCharacter(seat.GetPosition(), Quaternion.Identity, passersby.GetValidCosmetic(0, 0, 0), placeOnNavmesh: true)!;
        guest.charBase.MoveToPositionAnchor(seat);
        game.PlayUntil(() => seat.IsOccupiedBy(guest.Object) && seat.IsSettled);
        var way = Vector3.Transform(seat.Object.Forward, ValueText.Turn(0, degrees, 0));
        PlayerManager.get.ThirdPersonCharacter!.Warp(seat.GetPosition() + way * 0.55f, Quaternion.Identity);
        game.Play(0.3f);
        guest.OnInteractionTalk();
        game.WaitForScreen<UITalking>();
        game.Play(1);
        var (player, towards) = (PlayerManager.get.Player!, Vector3.Normalize(guest.Object.Position - PlayerManager.get.Player!.Position));
        Assert.InRange(Vector3.Dot(player.Forward, towards), 0.7f, 1);
        Assert.InRange(Vector3.Dot(-towards, way), 0.8f, 1);
    }

    [Fact]
    public void A_talk_is_seen_past_the_post_that_would_hide_a_face()
    {
        using var game = TestGame.StartAt(SceneType.Street_CityPort, 11);
        var edgar = TestGame.Person(ClipcasterID.Edgar).Object;
        var post = new SceneObject("Post").Add<ModelRenderer>();
        post.Model = game.Assets.Load<Model>("StreetLamp");
        post.Object.Position = new Vector3(0, -10, 0);
        var sight = SightOfEdgar();
        post.Object.Position = Vector3.Lerp(sight.Eyes, sight.Camera, 0.2f) with { Y = 0 };
        Assert.True(post.Crosses(sight.Eyes, sight.Camera));
        sight = SightOfEdgar();
        Assert.False(post.Crosses(sight.Eyes, sight.Camera));

        (Vector3 Eyes, Vector3 Camera) SightOfEdgar()
        {
            new Newcomer(game).Use(edgar);
            game.WaitForScreen<UITalking>();
            var camera = game.Scenes.Find<TwoShotCamera>()!.Object.Position;
            game.ReadWholeTalk();
            game.WaitForFreeRoam();
            return (edgar.Position + 1.4f * Vector3.UnitY, camera);
        }
    }

    [Fact]
    public void Edgar_is_not_seen_through_the_posts_of_his_stall()
    {
        using var game = TestGame.StartAt(SceneType.Street_CityPort, 11);
        var (edgar, player) = (TestGame.Person(ClipcasterID.Edgar).CharBase, PlayerManager.get.CharacterBase!);
        PlayerManager.get.ThirdPersonCharacter!.Warp(new(8.16f, 0, -3.97f), Quaternion.Identity);
        game.Play(1);
        var camera = new SceneObject("Talk").Add<TwoShotCamera>();
        camera.Frame(player, edgar);
        var stall = game.Scenes.FindObject("SailStall")!.Get<ModelRenderer>()!;
        foreach (var body in new[] { player, edgar })
            Assert.False(stall.Crosses(body.Object.Position + 1.4f * Vector3.UnitY, camera.Object.Position));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void No_edge_of_a_talks_picture_cuts_the_face_of_somebody_who_waits(int edge)
    {
        using var game = TestGame.StartAt(SceneType.Street_CityPort, 11);
        var passersby = NPCManager.get.randomNPC;
        passersby.PauseRandomNPC();
        PlayerManager.get.ThirdPersonCharacter!.Warp(new(8.16f, 0, -3.97f), Quaternion.Identity);
        game.Play(1);
        var waiting = passersby.SpawnOneRandomCharacter(default, Quaternion.Identity, passersby.GetValidCosmetic(0, 0, 0), placeOnNavmesh: true)!;
        var camera = new SceneObject("Talk").Add<TwoShotCamera>();
        Film();
        var (eye, way) = Camera.Main!.ViewportRay(new(edge, 0.5f));
        waiting.Object.Position = (eye + way * 5.5f) with { Y = 0 };
        Assert.InRange(FromEdge(), 0, 0.01f);
        Film();
        Assert.InRange(FromEdge(), 0.02f, float.PositiveInfinity);

        void Film()
        {
            camera.Frame(PlayerManager.get.CharacterBase!, TestGame.Person(ClipcasterID.Edgar).CharBase);
            game.Play(1);
        }

        float FromEdge() => MathF.Abs(Camera.Main!.WorldToViewport(waiting.Object.Position + Vector3.UnitY * 1.4f).X - edge);
    }

    [Fact]
    public void Neither_speaker_at_the_edge_of_the_quay_hides_the_other()
    {
        using var game = TestGame.StartAt(SceneType.Street_CityPort, 11);
        var (edgar, player) = (TestGame.Person(ClipcasterID.Edgar).CharBase, PlayerManager.get.CharacterBase!);
        var camera = new SceneObject("Talk").Add<TwoShotCamera>();
        // The post of the tram stop and the sea leave few directions.
        player.Object.Position = new(2.35f, 0, -9.15f);
        edgar.Object.Position = new(3.15f, 0, -9.6f);
        camera.Frame(player, edgar);
        var view = Vector3.Normalize(camera.Object.Forward with { Y = 0 });
        Assert.InRange(Vector3.Cross(player.Object.Position - edgar.Object.Position, view).Length(), 0.5f, 1);
    }

    [Fact]
    public void Who_sits_is_seen_from_the_front_though_the_player_stands_behind_the_bench()
    {
        using var game = TestGame.StartAt(SceneType.Street_CityPort, 11);
        var (edgar, player) = (TestGame.Person(ClipcasterID.Edgar).CharBase, PlayerManager.get.CharacterBase!);
        edgar.Object.Position = new(0, 0, -3);
        edgar.DisableWalking(disableNavMesh: false);
        edgar.animator!.Play("Sit");
        game.Play(0.3f);
        var camera = new SceneObject("Talk").Add<TwoShotCamera>();
        foreach (int turn in (int[])[0, 90, 180, 270])
        {
            edgar.Object.Yaw = turn;
            player.Object.Position = edgar.Object.Position - edgar.Object.Forward;
            camera.Frame(player, edgar);
            Assert.InRange(ThirdPersonCharacter.Angle(edgar.Object.Forward, (camera.Object.Position - edgar.Object.Position) with { Y = 0 }), 0, 95);
        }
    }

    [Fact]
    public void Who_stands_between_two_bar_stools_steps_out_to_talk()
    {
        using var game = TestGame.StartAt(SceneType.Bar_Ancla, 21);
        // Where guests stand nobody can step to.
        NPCManager.get.randomNPC.PauseRandomNPC();
        var edgar = TestGame.Person(ClipcasterID.Edgar).Object;
        PlayerManager.get.ThirdPersonCharacter!.Warp(edgar.Position + new Vector3(0.45f, 0, 0.05f), edgar.Rotation);
        bool isReady = false;
        edgar.Get<NPCInteractor>()!.StartInteraction(() => isReady = true);
        game.PlayUntil(() => isReady);
        Assert.InRange(NPCInteractor.GetDistance(edgar.Position, PlayerManager.get.Player!.Position), 0.35f, 2);
    }

    [Fact]
    public void A_scene_ends_what_the_drone_was_remarking()
    {
        using var game = TestGame.StartAt(SceneType.Street_CityCenter, 12);
        game.RunSteps("<PushNotification queueType='DroneTalk' text='_story_still_out' />");
        game.PlayUntil(() => game.Scenes.FindAll<UIWorldTooltipsText>().Count > 0);
        game.RunSteps("<PlayHeartSceneAction heartScene='story_homecoming' />");
        game.WaitForScreen<UITalking>();
        Assert.False(game.Shows(LocaleManager.getLiteral("_story_still_out")));
    }

    [Fact]
    public void The_tram_names_the_story_before_any_errand()
    {
        using var game = TestGame.StartAt(SceneType.Street_CityCenter, 13);
        game.OpenMission("side_gym");
        game.OpenMission("story_reels").IncrementProgress();
        Assert.Equal(["story_reels", "side_gym"], UIMapSpotInfo.MissionsAt(EMapSpot.town_port).Select(mission => mission.Name));
    }

    [Theory]
    [InlineData(12, true)]
    [InlineData(23, false)]
    public void Fine_weather_is_sunshine_only_by_day(int hour, bool isSunshine)
    {
        using var game = TestGame.StartAt(SceneType.Street_CityPort, hour);
        Assert.Equal(isSunshine, DataManager.get.trends.GetSceneTrends(default, null).Contains(Game.Trends.TrendName.Sunshine));
    }

    [Fact]
    public void The_signs_of_a_festivals_strangers_do_not_gather_at_the_edge_of_the_window()
    {
        using var game = TestGame.StartAt(SceneType.Street_Beach, 21, day: 33);
        game.Play(1);
        var signs = game.Scenes.FindAll<UIWorldTooltipsStoryUnknown>();
        Assert.Contains(signs, sign => !IsInView(sign));
        Assert.All(signs, sign => Assert.Equal(IsInView(sign), sign.Get<Area>()!.Bounds.IntersectsWith(new(0, 0, 1280, 720))));

        static bool IsInView(UIWorldTooltipsBase sign) => Camera.Main!.WorldToViewport(sign.Position.PivotWorldPoint!.Value) is { X: >= 0 and <= 1, Z: > 0 };
    }
}
