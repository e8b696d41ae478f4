using System.Numerics;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Physics;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Input;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.Trends;

public sealed class PhotoTests : IDisposable
{
    readonly TestGame game = TestGame.Start("Scenes/Street_CityHall");

    public PhotoTests() => game.Play(0.5f);

    static DAO Db => DataManager.get.db;
    static SceneObject Player => PlayerManager.get.Player!;
    static StateName State => GameStateManager.get.currentState!.Name;
    static List<TrendName> TrendsOfPhoto => Db.SocivaTrend.GetTrends(SocivaPostDBDAO.GetPlayerPosts()[^1].id);

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_published_photo_has_its_text_and_likes_and_captures_its_trends_for_the_days_videos()
    {
        DataManager.get.vidoraChannel.followers = 500;
        foreach (var _ in Enumerable.Range(0, 3))
            Sight(TrendName.Lighthouse, metres: 2);
        Sight(TrendName.Quay, metres: 6);
        var heard = new Recorder();
        heard.Listen(DataManager.get.PostPublishedEvent, "published");
        game.RaiseCamera();
        game.ReleaseShutter();
        Assert.Single(TrendsOfPhoto, TrendName.Lighthouse);
        Assert.DoesNotContain(TrendName.Quay, TrendsOfPhoto);

        // Neither the key that opens the field, nor the one that publishes, nor the one that discards acts while typing.
        game.Press(Key.Space);
        game.Press(Key.Y);
        game.Press(Key.Escape);
        Assert.Equal(SocivaStates.Editor, State);
        // The field is in focus, so its text can begin at once, whatever its letters do elsewhere.
        game.Input.KeyDown(Key.Y);
        game.Type("Yes, sunny");
        game.Input.KeyUp(Key.Y);
        game.Press(Key.F2);
        game.WaitForScreen<UISociva>();

        var post = Assert.Single(SocivaPostDBDAO.GetPlayerPosts());
        Assert.Equal(("Yes, sunny", 1), (post.text, heard.Told.Count));
        Assert.True(post.likes > 0);
        Assert.Equal(post.ImageId, Db.TrendVariation.GetByTrend(TrendName.Lighthouse)!.image_id);
        var elsewhere = Player.Position + new Vector3(100, 0, 0);
        Assert.Contains(TrendName.Lighthouse, DataManager.get.trends.GetSceneTrends(elsewhere, Screenplay.Load("JustChatting")));
        Assert.DoesNotContain(TrendName.Lighthouse, DataManager.get.trends.GetSceneTrends(elsewhere, screenplay: null));

        var header = UIManager.get.currentScreen!.Object.Find("LikesNumber")!.Get<Label>()!;
        Assert.NotEqual(LocaleManager.formatNumber(post.likes), header.Text);
        game.Play(3);
        Assert.Equal(LocaleManager.formatNumber(post.likes), header.Text);
        // To the favourites and back: they do not come in a second time.
        game.Press(Key.X);
        game.Press(Key.X);
        game.Play(0.2f);
        Assert.Equal(LocaleManager.formatNumber(post.likes), header.Text);
        game.Press(Key.Escape);
        Assert.Equal(FreeRoamStates.Idle, State);
    }

    [Fact]
    public void A_discarded_photo_leaves_nothing_behind()
    {
        Sight(TrendName.Lighthouse, metres: 1);
        game.RaiseCamera();
        game.ReleaseShutter();
        int id = SocivaPostDBDAO.GetPlayerPosts()[0].id;
        game.Press(GamepadButton.East);
        game.Play(0.3f);
        Assert.Equal(FreeRoamStates.Idle, State);
        DataManager.get.DoAutoSaveGame(null);
        Assert.Empty(SocivaPostDBDAO.GetPlayerPosts());
        Assert.Empty(Db.SocivaTrend.GetTrends(id));
        Assert.Empty(DataManager.get.trends.DailyTrends);
        Assert.False(File.Exists(SaveGamedataManager.get.GetTexturePath(GameManager.GameId, SocivaPostDB.ImageFolder, SocivaPostDB.ImageIdOf(id))));
    }

    [Fact]
    public void One_press_ends_the_pose_and_only_the_next_leaves_and_listeners_hear_of_every_visit()
    {
        var heard = new Recorder();
        heard.Listen(game.Assets.Load<PhotoActionsEvent>("PhotoActions")!, "change");
        for (int visit = 1; visit <= 2; visit++)
        {
            game.RaiseCamera();
            game.Press(Key.C);
            game.Press(Key.Escape);
            Assert.Equal((SocivaStates.Photo, visit * 2), (State, heard.Told.Count));
            game.Press(Key.Escape);
            game.Play(0.5f);
            Assert.Equal(FreeRoamStates.Idle, State);
        }
    }

    [Fact]
    public void A_dance_is_a_trend_of_the_photo_and_closing_its_menu_stays_in_photo_mode()
    {
        Db.DancesUnlocked.Save(new DancesUnlocked { dance_id = DanceID.Wave });
        game.RaiseCamera();
        game.Press(Key.Z);
        game.Play(0.3f);
        game.Press(Key.Escape);
        game.Play(0.3f);
        Assert.Equal(SocivaStates.Photo, State);
        game.Press(Key.Z);
        game.Play(0.3f);
        game.Press(Key.Space);
        game.Play(0.5f);
        Assert.Empty(SocivaPostDBDAO.GetPlayerPosts());
        game.ReleaseShutter();
        Assert.Single(TrendsOfPhoto, TrendName.Dancing);
    }

    [Fact]
    public void With_the_controls_hidden_a_tap_takes_the_picture_and_nothing_takes_it_back()
    {
        game.RaiseCamera();
        game.Press(Key.Space);
        game.Press(Key.O);
        game.Press(Key.O);
        game.Press(Key.Space);
        game.Play(0.2f);
        Assert.Empty(SocivaPostDBDAO.GetPlayerPosts());
        game.Press(Key.O);
        game.Press(Key.Space);
        game.Press(Key.Y);
        game.Press(Key.Escape);
        game.WaitForScreen<UISocivaEditor>();
        Assert.Single(SocivaPostDBDAO.GetPlayerPosts()).LoadPostImage(photo => Assert.Equal(16f / 9, photo!.Size.X / photo.Size.Y, 0.01f));
    }

    [Fact]
    public void The_key_that_publishes_is_never_a_letter_of_the_caption()
    {
        game.RaiseCamera();
        game.Press(Key.Y);
        var editor = game.WaitForScreen<UISocivaEditor>();
        var seen = new HashSet<string>();
        for (int frame = 0; frame < 60; frame++)
        {
            game.Play(0.02f);
            seen.UnionWith(editor.Object.GetAllInChildren<KeyCap>(includeInactive: false).Select(cap => cap.Control!.Label));
        }
        Assert.Equivalent(new[] { "Esc", "F2" }, seen);
    }

    [Fact]
    public void Hidden_controls_come_back_for_whoever_changes_to_a_gamepad()
    {
        var controls = game.RaiseCamera().Object.Find("Controls")!;
        game.Press(Key.O);
        game.Play(0.3f);
        Assert.False(controls.ActiveSelf);
        game.PressAll(0.3f, GamepadButton.Select, GamepadButton.RightStick);
        Assert.True(controls.ActiveSelf);
    }

    [Fact]
    public void Keys_walk_the_player_a_few_steps_only_and_the_mouse_turns_the_camera()
    {
        game.RaiseCamera();
        game.Play(1);
        Assert.False(Camera.Main!.Layers.Contains("Marks"));
        var (start, camera) = (Player.Position, Camera.Main!.Object.Position);
        game.Hold(Key.D, 3);
        game.Play(0.5f);
        Assert.InRange(Vector3.Distance(start, Player.Position), 1, 2.8f);
        Assert.Equal(0, Vector3.Distance(camera, Camera.Main.Object.Position), 0.05f);

        var stands = Player.Position;
        game.Drag("Lens", new Vector2(200, 0));
        game.Play(0.2f);
        Assert.True(Vector3.Distance(camera, Camera.Main.Object.Position) > 1);
        Assert.Equal(0, Vector3.Distance(stands, Player.Position), 0.05f);
        game.Press(Key.Escape);
        Assert.Equal(CameraType.FollowCam, CameraManager.get!.currentCamera);
        Assert.True(Camera.Main.Layers.Contains("Marks"));
        Assert.Null(PlayerManager.get.CustomThirdPersonUserControl!.Tether);
    }

    [Theory]
    [InlineData(SceneType.Street_CityHall, "TownClock", 0, -1.5f)]
    [InlineData(SceneType.Street_CityHall, "TownFountain", 3.5f, -0.5f)]
    [InlineData(SceneType.Street_CityCenter, "Flowers", 14.2f, 1)]
    [InlineData(SceneType.Street_CityCenter, "Flowers", 14.5f, 3)]
    public void The_first_view_shows_the_sight_beside_which_the_player_stands(SceneType place, string sight, float x, float z)
    {
        game.Travel(place);
        PlayerManager.get.ThirdPersonCharacter!.Warp(new Vector3(x, 0, z), Quaternion.Identity);
        game.RaiseCamera();
        game.Play(1);
        var seen = game.Scenes.FindAll<InterestObject>().Single(interest => interest.Name == sight).Sight;
        foreach (var point in new[] { seen, Player.Position + new Vector3(0, 1.5f, 0) })
            Assert.True(Camera.Main!.Sees(new Bounds(point, point)), $"{point} is out of the picture from {Camera.Main.Object.Position}.");
        Assert.True(Vector3.Distance(Camera.Main!.Object.Position, Player.Position) > 1.8f);
    }

    [Fact]
    public void What_lies_at_the_cameras_feet_is_not_in_the_photo()
    {
        game.Travel(SceneType.Street_CityCenter);
        PlayerManager.get.ThirdPersonCharacter!.Warp(new Vector3(17.4f, 0, 1.8f), Quaternion.Identity);
        game.RaiseCamera();
        game.Play(1);
        Assert.Contains(TrendName.Flowers, DataManager.get.trends.GetSceneTrends(Player.Position, screenplay: null));
        for (int turns = 0; turns < 9; turns++)
            game.Drag("Lens", new Vector2(60, 0));
        game.Play(1);
        Assert.DoesNotContain(TrendName.Flowers, DataManager.get.trends.GetSceneTrends(Player.Position, screenplay: null));
    }

    [Fact]
    public void Who_stands_beside_the_picture_is_not_in_the_photo()
    {
        game.Visit(SceneType.Bar_Ancla, 20.5f);
        PlayerManager.get.ThirdPersonCharacter!.Warp(new Vector3(0.75f, 0, -1.86f), Quaternion.Identity);
        game.PostPhoto();
        Assert.Contains(TrendName.Balta, TrendsOfPhoto);
        Assert.DoesNotContain(TrendName.Teo, TrendsOfPhoto);
    }

    /// <summary>On Sundays she listens to somebody there, and does not step aside.</summary>
    [Theory]
    [InlineData(-5.29f, -4.43f)]
    // Beside the player, so close that the picture's lower edge would cut her in half.
    [InlineData(-4.6f, -4.6f)]
    public void Whom_the_camera_looks_through_is_not_in_the_photo(float x, float z)
    {
        Db.Clipcaster.GetByID(ClipcasterID.Ziggy)!.ModifyRelationLevel(SocialRelationLevel.Acquaintance);
        game.Visit(SceneType.Street_CityHall, 11, day: 6);
        PlayerManager.get.ThirdPersonCharacter!.Warp(new Vector3(x, 0, z), Quaternion.Identity);
        game.PostPhoto();
        Assert.DoesNotContain(TrendName.Ziggy, TrendsOfPhoto);
    }

    [Theory]
    [InlineData(SceneType.Shop_Lumen)]
    [InlineData(SceneType.Street_CityCenter)]
    public void However_the_camera_is_turned_no_wall_comes_between_it_and_the_player(SceneType place)
    {
        game.Travel(place);
        game.RaiseCamera();
        int pulledIn = 0;
        for (int step = 0; step < 24; step++)
        {
            CameraManager.get!.Orbit(degrees: 15, rise: 0);
            game.Play(0.2f);
            var chest = Player.Position + new Vector3(0, 1.1f, 0);
            var way = Camera.Main!.Object.Position - chest;
            Assert.False(
                PhysicsWorld.RayCast(
                    chest,
                    way,
                    out _,
                    way.Length(),
                    new QueryFilter(Where: collider => !collider.IsBody && Camera.Main.Layers.Contains(collider.Object.Layer))
                )
            );
            pulledIn += way.Length() < 2.3f ? 1 : 0;
        }
        // Everybody arrives by a door, and so beside a wall.
        Assert.True(pulledIn > 0);
    }

    [Fact]
    public void The_lighthouse_far_out_stands_beside_the_player_and_not_behind_them()
    {
        game.Travel(SceneType.Street_CityPort);
        PlayerManager.get.ThirdPersonCharacter!.Warp(new Vector3(15.5f, 0, -4.6f), Quaternion.Identity);
        game.Play(0.5f);
        game.RaiseCamera();
        game.Play(1);
        var camera = Camera.Main!.Object;
        var tower = game.Scenes.FindAll<InterestObject>().Find(sight => sight.trends?.Contains(TrendName.Lighthouse) == true)!;
        Assert.InRange(ThirdPersonCharacter.Angle((Player.Position - camera.Position) with { Y = 0 }, (tower.Sight - camera.Position) with { Y = 0 }), 8, 22);
    }

    [Theory]
    [InlineData(3, -2, true)]
    // The houses of the harbour stand between.
    [InlineData(-19.5f, 4, false)]
    public void A_landmark_counts_from_wherever_the_photo_shows_it(float x, float z, bool isSeen)
    {
        game.Travel(SceneType.Street_CityPort);
        PlayerManager.get.ThirdPersonCharacter!.Warp(new Vector3(x, 0, z), Quaternion.Identity);
        game.RaiseCamera();
        var tower = game.Scenes.FindAll<InterestObject>().Find(sight => sight.IsLandmark)!;
        Assert.False(tower.Reaches(Player.Position));
        var counted = new HashSet<(bool InPicture, bool Counts)>();
        for (int step = 0; step < 24; step++)
        {
            CameraManager.get!.Orbit(degrees: 15, rise: 0);
            game.Play(0.2f);
            bool counts = DataManager.get.trends.GetSceneTrends(Player.Position, screenplay: null).Contains(TrendName.Lighthouse);
            counted.Add((!CameraManager.get.LeavesOut(tower.Sight), counts));
        }
        Assert.Equal(isSeen, counted.Contains((true, true)));
        Assert.True(isSeen || counted.Contains((true, false)));
    }

    [Fact]
    public void A_quick_capture_takes_the_picture_by_itself_unless_the_player_has_left()
    {
        GameStateTakePhoto.Open(PhotoMode.QuickCapture);
        game.Play(0.5f);
        game.Press(Key.Escape);
        game.Play(0.3f);
        game.RaiseCamera();
        game.Play(3);
        Assert.Empty(SocivaPostDBDAO.GetPlayerPosts());
        game.Press(Key.Escape);
        GameStateTakePhoto.Open(PhotoMode.QuickCapture);
        game.WaitForScreen<UISocivaEditor>();
        Assert.Single(SocivaPostDBDAO.GetPlayerPosts());
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 0.55f)]
    public void There_is_no_photo_without_the_app_or_in_the_dark(int app, float time)
    {
        Db.Variable.SetVariable(Gates.SocivaApp, app);
        TimeManager.get.CheatForceSetTime(time);
        game.Press(Key.Q);
        Assert.Equal(FreeRoamStates.Idle, State);
    }

    [Fact]
    public void What_waited_for_the_next_scene_shares_one_point_that_a_photo_takes_away()
    {
        var trends = DataManager.get.trends;
        foreach (var trend in new[] { TrendName.NewLook, TrendName.NewSetup, TrendName.NewLook })
            trends.ShowTrendActivePoint(trend, showOnNextScene: true, moreThanOneTrend: false);
        Assert.Empty(game.Scenes.FindAll<TrendActivePoint>());
        game.Travel(SceneType.Street_CityPort);
        Assert.Equal([TrendName.NewLook, TrendName.NewSetup], Assert.Single(game.Scenes.FindAll<TrendActivePoint>()).Get<InterestObject>()!.trends);
        game.PostPhoto();
        trends.ShowTrendActivePoint(TrendName.NewLook, showOnNextScene: false, moreThanOneTrend: false);
        Assert.Empty(game.Scenes.FindAll<TrendActivePoint>());
    }

    [Fact]
    public void A_trend_of_the_day_lights_up_from_afar_and_any_other_only_close_by()
    {
        new TrendQuality { trend = TrendName.Lighthouse, qualityLevel = 3 }.ApplyQuality();
        var far = Sight(TrendName.Lighthouse, metres: 7);
        Sight(TrendName.Quay, metres: 7);
        Sight(TrendName.Pergola, metres: 1);
        game.Play(0.6f);
        Assert.Equal([TrendName.Lighthouse, TrendName.Pergola], Lit());
        far.Object.Destroy();
        game.Play(0.6f);
        Assert.Equal([TrendName.Pergola], Lit());

        IEnumerable<TrendName> Lit() =>
            game
                .Scenes.FindAll<UIWorldTooltipsTrend>()
                .Select(sign => sign.Object.GetInChildren<UICommonTrendingPanelTrend>()!.GetTrend())
                .Intersect([TrendName.Lighthouse, TrendName.Quay, TrendName.Pergola])
                .Order();
    }

    [Fact]
    public void What_waits_for_a_screenplay_counts_in_that_one_only_and_as_far_as_it_reaches()
    {
        var guest = Sight(TrendName.Pergola, metres: 1);
        guest.screenplays = [Screenplay.Load("Interview")!];
        Assert.Equal([false, false, true], new[] { null, "JustChatting", "Interview" }.Select(name => Offered(name == null ? null : Screenplay.Load(name))));
        guest.Object.Position += new Vector3(5, 0, 0);
        Assert.False(Offered(guest.screenplays[0]));

        static bool Offered(Screenplay? screenplay) => DataManager.get.trends.GetSceneTrends(Player.Position, screenplay).Contains(TrendName.Pergola);
    }

    [Fact]
    public void Photo_mode_waits_for_its_cue_and_works_once_the_screen_is_there_unless_the_player_has_left()
    {
        var state = game.Author<GameStateTakePhoto>(
            """
            <GameStateTakePhoto name="PhotoAfterWave" launchScreen="PhotoScreen">
              <npcActionBeforeShowUI character="you" emotion="emotion_wave" emotionWaitTime="1" />
            </GameStateTakePhoto>
            """,
            "GameStates/"
        );
        foreach (bool leaves in new[] { true, false })
        {
            GameStateManager.get.ChangeGameState(state.Name);
            game.Play(0.7f);
            if (leaves)
                GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
            Assert.False(UIManager.get.currentScreen.Exists());
            game.Play(1);
            Assert.Equal(!leaves, UIManager.get.currentScreen.Exists());
        }
        game.ReleaseShutter();
    }

    static InterestObject Sight(TrendName trend, float metres)
    {
        var sight = new SceneObject(trend.ToString()) { Position = Player.Position + new Vector3(metres, 0, 0) }.Add<InterestObject>();
        sight.trends = [trend];
        return sight;
    }
}
