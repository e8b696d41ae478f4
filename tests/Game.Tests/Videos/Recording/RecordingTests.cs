using System.Numerics;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Items;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.Videos;

public class RecordingTests
{
    static DAO Db => DataManager.get.db;
    static VideoCreationData Take => GameHost.Current.Assets.Load<VideoCreationData>("VideoBeingMade")!;

    [Fact]
    public void A_take_at_the_computer_becomes_a_project_that_lasts_with_its_pictures()
    {
        string saves = Directory.CreateTempSubdirectory("clipcaster-take").FullName;
        try
        {
            string slot;
            using (var game = TestGame.Start("Scenes/Home_Basic", saves))
            {
                float energy = DataManager.get.energy.CurrentEnergy;
                var take = game.BeginTake();
                float began = TimeManager.get.Time.Value;
                game.PlayTake();
                Assert.Equal(DronState.OutScreen, DataManager.get.drone.GetDrone()!.state);
                Assert.Equal(2, (TimeManager.get.Time.Value - began) * 24, 0.01);
                Assert.Equal(energy - 15, DataManager.get.energy.CurrentEnergy);
                game.Play(3.5f);
                Assert.Equal(take.GoalsReached, game.Scenes.FindAll<UIDronResultPanel>().Single().StarsShown);

                var video = game.SaveTake();
                Assert.Equal(
                    ("Just chatting", VideoPublishState.Project, take.GoalsReached, -1),
                    (video.title, video.state, video.score_recording, video.score_item)
                );
                Assert.Contains(video.LoadTrends(Db), row => row.trend == TrendName.JustChatting);
                game.Play(3);
                Assert.Equal(DronState.Active, DataManager.get.drone.GetDrone()!.state);
                game.SleepThroughNight();
                slot = GameManager.GameId;
            }
            using (TestGame.Empty(saves))
            {
                Assert.True(Data.SavedGame.Load(slot));
                var clips = Assert.Single(Db.Video.Fill()).LoadClips(Db);
                Assert.Equal(
                    [(true, false), (false, false), (false, false), (false, false), (false, true)],
                    clips.Select(clip => (clip.is_enter, clip.is_exit))
                );
                Assert.All(clips, clip => clip.GetSpriteAsync(0, picture => Assert.Equal(512, picture?.Size.X)));
            }
        }
        finally
        {
            Directory.Delete(saves, recursive: true);
        }
    }

    [Fact]
    public void Cards_are_played_by_dragging_by_keys_and_by_pad()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        game.BeginTake();
        var table = game.Scenes.FindAll<UIVODGame>().Single();

        var hand = game.WaitForCards();
        var first = hand.Cards[0];
        first.Object.Name = "Dragged";
        game.Drag("Dragged", new(30, -40));
        game.Play(0.5f);
        Assert.True(hand.IsOpen);
        // Let go of below a question, it stays in the hand.
        game.Point("Dragged");
        game.Input.MouseDown();
        game.Input.MoveMouse(first.Area.Centre + new Vector2(100, -250));
        game.Frames(1);
        game.Press(Key.Escape);
        game.Play(0.3f);
        game.Input.MouseUp();
        game.Play(0.3f);
        game.Click("Keep filming");
        game.Play(0.5f);
        Assert.True(hand.IsOpen);
        game.Drag("Dragged", new(100, -250));
        AssertPlayed(first);

        hand = game.WaitForCards();
        var right = hand.Cards[3];
        // A key turns to the next card while the mouse holds one, which then goes back to the others.
        game.Point(hand.Cards[2].Area);
        game.Input.MouseDown();
        game.Input.MoveMouse(hand.Cards[2].Area.Centre - new Vector2(0, 100));
        game.Frames(1);
        game.Press(Key.D);
        game.Input.MouseUp();
        game.Play(0.5f);
        Assert.Equal(right, Assert.Single(hand.Cards, card => card.Object.LocalScale.X > 1.05f));
        // A click beside the hand leaves the keys with the raised card.
        game.Click(table.Object.GetAllInChildren<Area>().First(area => area.Name == "Rec"));
        game.Press(Key.Space);
        AssertPlayed(right);

        game.Input.ConnectGamepad();
        var left = game.WaitForCards().Cards[1];
        game.Press(GamepadButton.Left);
        game.Press(GamepadButton.South);
        AssertPlayed(left);

        void AssertPlayed(UIReaction card)
        {
            game.PlayUntil(() => table.PlayedCard != null, atMost: 1.5f);
            Assert.Same(card.ReactionState, table.PlayedCard);
        }
    }

    [Fact]
    public void A_card_rises_at_once_below_the_mouse_but_the_hint_plays_the_one_on_which_it_rested()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        game.BeginTake();
        var hand = game.WaitForCards();
        var (crossed, chosen) = (hand.Cards[0], hand.Cards[2]);
        // At its lower edge, from which it rises away.
        game.Input.MoveMouse(chosen.Area.Centre with { Y = 690 });
        game.Play(1);
        Assert.Equal((true, true), (chosen.IsHovered, chosen.IsSelected));
        for (int i = 0; i < 8; i++)
        {
            game.Input.MoveMouse(crossed.Area.Centre + new Vector2(i * 10 - 40, 0));
            game.Frames(1);
        }
        Assert.True(crossed.Object.LocalScale.X > 1.05f);
        game.Click("Play card");
        var table = game.Scenes.FindAll<UIVODGame>().Single();
        game.PlayUntil(() => table.PlayedCard != null, atMost: 1.5f);
        Assert.Same(chosen.ReactionState, table.PlayedCard);
    }

    [Fact]
    public void A_card_thrown_at_the_last_moment_counts_and_silence_spoils_the_clip()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        Screenplay.Load("JustChatting")!.levels[0].reactTime = 2;
        var take = game.BeginTake();
        var table = game.Scenes.FindAll<UIVODGame>().Single();
        game.WaitForCards();
        game.PlayUntil(() => table.GetTimeLeft() < 0.2f);
        game.Press(Key.Space);
        game.PlayUntil(() => Take.clips.Count == 1);
        Assert.False(take.MissedAnEvent);

        game.PlayUntil(() => take.MissedAnEvent);
        game.Press(Key.Space);
        game.Play(1.5f);
        Assert.Equal((2, 0, VideoClipState.Corrupt), (Take.clips.Count, Take.clips[1].score, Take.clips[1].state));
    }

    [Fact]
    public void A_take_that_is_broken_off_costs_nothing_and_stops_nobody_else()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        Screenplay.Load("JustChatting")!.levels[0].nReactEvts = 1;
        float energy = DataManager.get.energy.CurrentEnergy;
        game.BeginTake();
        bool othersGoOn = false;
        QuorelController.Instance!.Run(Utils.DelayedFunction(() => othersGoOn = true, 8));
        game.WaitForCards();
        game.Press(Key.Space);
        game.PlayUntil(() => Take.clips.Count == 1);
        game.Press(Key.Escape);
        game.Play(0.4f);
        game.Click("Give up");
        game.Play(7);
        Assert.Equal((true, null, energy, true), (GameStateManager.get.IsInIdleState, VODGame.get, DataManager.get.energy.CurrentEnergy, othersGoOn));
    }

    [Fact]
    public void A_screenplays_card_tells_its_trend_and_every_bonus_and_the_one_that_a_mission_asks_for_comes_first()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        TimeManager.get.CheatForceSetTime(4.1f);
        DataManager.get.ScreenplayTrees.Init(4);
        Screenplay.Load("Review")!.Discover();
        game.OpenMission("side_second_opinion").IncrementProgress();
        game.Learn(DataManager.get.ScreenplayTrees.GetScreenplayNode(Screenplay.Load("JustChatting")!)!, 1);
        game.Use(LocaleManager.getLiteral("_ui_shortcuts_record_video"));
        game.WaitForState(RecordingStates.Prepare);
        game.Play(0.5f);
        var cards = game.Scenes.FindAll<UIScreenplayInfoPanel>();
        Assert.Equal("Review", cards.MinBy(card => card.Get<Area>()!.Bounds.Top)!.Name);
        foreach (var card in cards.Where(card => card.Name is "JustChatting" or "Review"))
        {
            Assert.Equal(card.Screenplay.trend, card.Object.Find("Trend")!.Get<UICommonTrendingPanelTrend>()!.GetTrend());
            Assert.Equal(3, card.Object.GetAllInChildren<UIScreenplayInfoPanelTier>().Count);
        }
    }

    [Fact]
    public void The_audience_waits_for_a_player_who_pauses_or_is_in_another_window()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        game.BeginTake();
        var table = game.Scenes.FindAll<UIVODGame>().Single();
        var hand = game.WaitForCards();
        game.Scenes.TellFocus(false);
        AssertTimeStands();
        // Nobody studies the cards in a pause.
        Assert.Equal(0, hand.Get<CanvasGroup>()!.Alpha);
        game.Scenes.TellFocus(true);
        game.Press(Key.Escape);
        AssertTimeStands();
        Assert.Equal(0, hand.Get<CanvasGroup>()!.Alpha);
        game.Press(Key.Escape);
        float left = table.GetTimeLeft();
        game.Play(0.5f);
        Assert.True(table.GetTimeLeft() < left && hand.IsOpen && hand.Get<CanvasGroup>()!.Alpha == 1);
        game.Press(Key.Space);
        game.PlayUntil(() => Take.clips.Count == 1, atMost: 2);

        // Between two rounds the next hand waits too, and the key that goes on plays no card.
        game.Press(Key.Escape);
        game.Play(3);
        Assert.False(hand.IsOpen);
        game.Press(Key.Space);
        game.WaitForCards();
        Assert.Equal((true, 1), (hand.IsOpen, Take.clips.Count));

        void AssertTimeStands()
        {
            float before = table.GetTimeLeft();
            game.Play(1);
            Assert.Equal(before, table.GetTimeLeft());
        }
    }

    [Fact]
    public void A_take_that_lasts_beyond_the_end_of_the_day_is_kept_before_the_player_drops()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        Screenplay.Load("JustChatting")!.levels[0].nReactEvts = 2;
        TimeManager.get.CheatForceSetTime(19.5f / 24);
        DataManager.get.energy.ModifyEnergy(15 - DataManager.get.energy.CurrentEnergy);
        game.BeginTake();
        game.PlayTake();
        game.Click("Save");
        game.WaitForState(FreeRoamStates.Faint);
        Assert.Equal(VideoPublishState.Project, Assert.Single(Db.Video.Fill()).state);
    }

    [Fact]
    public void A_take_is_discarded_only_after_a_yes_and_leaves_the_practice()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        Screenplay.Load("JustChatting")!.levels[0].nReactEvts = 2;
        game.BeginTake();
        game.PlayTake();
        game.Press(Key.X);
        game.Play(0.5f);
        game.Press(Key.Escape);
        game.Play(0.5f);
        Assert.Equal((false, RecordingStates.Results.ToString()), (UIManager.get.popups.IsAsking, GameStateManager.get.currentState!.Name));
        game.Press(Key.X);
        game.Play(0.5f);
        game.Click("Yes");
        game.WaitForState(FreeRoamStates.Idle);
        Assert.Equal((0, 0, 1), (Db.Video.Count, Db.VideoClip.Count, Db.ScreenplayDiscovery.GetByID("JustChatting")!.num_videos_total));
        Assert.Null(SaveGamedataManager.get.GetTexture(GameManager.GameId, VideoClip.ImageFolder, Take.clips[0].GetTextureId(0)));
    }

    [Theory]
    [InlineData("en")]
    [InlineData("es")]
    public void Every_request_fits_with_the_longest_card_and_every_card_with_its_name(string language)
    {
        using var game = TestGame.Start("Scenes/Home_Basic", language: language);
        var table = game.Assets.Load<Template>("CaptureScreen")!.Instantiate<UICaptureVideo>()!;
        table.ChangePhase(CapturePhaseMode.PoseMinigame, null);
        var request = table.m_vodGamePanel.Get<UIReactionEvent>()!;
        var face = game.Assets.Load<Template>("ReactionCard")!.Instantiate<UIDeckCard>(table.Object)!;
        var cut = new List<string>();
        foreach (var asked in game.Assets.LoadAll<ReactionEvent>("ReactionEvents"))
        foreach (string _ in Wordings.Of(asked.reactionName.key))
        {
            request.StartEvent(asked, asked.emojies, 10);
            request.OnReactionFocus(new ReactionState(ReactionUnlockedDAO.Cards.MaxBy(card => card.reactionName.locale.Length)!));
            NoteCutTexts();
        }
        foreach (var card in ReactionUnlockedDAO.Cards)
        {
            face.ShowInHand(new ReactionState(card), []);
            NoteCutTexts();
        }
        Assert.True(cut.Count == 0, string.Join("\n", cut));

        void NoteCutTexts()
        {
            game.Frames(1);
            cut.AddRange(table.Object.GetAllInChildren<Label>().Where(label => label.IsCut).Select(label => label.Text));
        }
    }

    [Theory]
    [InlineData("_error_message_drone_full")]
    [InlineData("_error_no_dron_to_record")]
    [InlineData("_error_message_not_enough_energy")]
    public void Whoever_cannot_record_is_told_why_and_gets_up_again(string reason)
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        if (reason.Contains("full"))
            while (DataManager.get.drone.DroneFreeMemory > 0)
                Db.Video.Save(new Video());
        else if (reason.Contains("no_dron"))
            DataManager.get.drone.BreakDrone();
        else
            DataManager.get.energy.ModifyEnergy(10 - DataManager.get.energy.CurrentEnergy);
        game.Use("Record");
        if (reason.Contains("energy"))
        {
            game.WaitForState(RecordingStates.Prepare);
            game.Play(0.4f);
            game.Click("JustChatting");
        }
        game.PlayUntil(() => game.Scenes.FindAll<Label>().Any(label => label.Text == LocaleManager.getLiteral(reason)), atMost: 5);
        game.Play(2);
        Assert.True(GameStateManager.get.IsInIdleState && !PlayerManager.get.CharacterBase!.isAnchored);
    }

    [Fact]
    public void Games_in_bag_and_storage_come_to_the_shelf_with_one_key()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        game.Give("item_console_alari_01");
        game.Give("item_videogame_glitchball_01", InventorySpace.Storage);
        GameStateManager.get.ChangeGameState(nameof(ScreenOpeners.GameStateUIGameSelection));
        game.WaitForScreen<UIGameSelection>();
        game.Play(0.5f);
        Assert.Empty(game.Scenes.FindAll<UIGameSelectionButton>());
        game.Press(Key.Y);
        game.Play(0.5f);
        Assert.Single(game.Scenes.FindAll<UIGameSelectionButton>());
        Assert.False(game.Shows("Bring my other games"));
        Assert.Equal(
            (1, 1),
            (game.Count("item_console_alari_01", InventorySpace.WorkbenchConsole), game.Count("item_videogame_glitchball_01", InventorySpace.WorkbenchGaming))
        );
    }

    [Fact]
    public void A_console_without_a_place_on_the_shelf_does_not_keep_the_games_from_coming()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        game.Give("item_console_sagadream_01", InventorySpace.WorkbenchConsole);
        game.Give("item_videogame_madducks_01", InventorySpace.WorkbenchGaming);
        game.Give("item_console_alari_01");
        game.Give("item_videogame_armorednucleus_01");
        var refusals = game.HearRefusals();
        GameStateManager.get.ChangeGameState(nameof(ScreenOpeners.GameStateUIGameSelection));
        game.WaitForScreen<UIGameSelection>();
        game.Play(0.5f);
        Assert.True(game.Shows("No console for these"));
        game.Press(Key.Y);
        game.Play(0.5f);
        Assert.Equal(1, game.Count("item_videogame_armorednucleus_01", InventorySpace.WorkbenchGaming));
        Assert.Equal(["_error_workbench_inventory_full"], refusals);
        Assert.True(game.Shows("Tin Walnut"));
    }

    [Fact]
    public void A_game_is_chosen_first_and_teaches_its_genre()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        Screenplay.Load("Gameplay")!.levels[0].nReactEvts = 4;
        ScreenOpeners.StockGames();
        var genre = Db.TrendInvestigation.GetByTrend(Db.ItemData.GetByID("item_videogame_madducks_01")!.trend_1)!;
        genre.AddScore(Db.TrendInvestigationLevels.GetByID(TrendInvestigationLevel.Intermediate)!.value);
        int known = genre.current_value;

        // The console is still in the hand.
        var console = DataManager.get.inventory.GetItemInventory(new ItemID("item_console_alari_01"), InventorySpace.WorkbenchConsole)!;
        DataManager.get.inventory.Move(console, InventorySpace.Bag, isNewPackage: false);
        PlayerManager.get.EquipItem(console.LoadItem()!);

        game.Assets.Load<Template>("item_puff_round")!.Instantiate();
        Assert.True(game.StandAt(game.Scenes.FindAll<SwivelSeat>().Single(seat => seat.Name == "Seat").Get<InteractiveSpot>()!));
        // The first key would put it away and show the shelves.
        game.Press(Key.Digit2);
        game.WaitForScreen<UIGameSelection>();
        game.Press(Key.E);
        game.Play(0.3f);
        game.Click(game.Scenes.FindAll<UIGameSelectionButton>().Single().Get<Area>()!);
        game.Play(0.3f);
        Assert.IsType<UIGameSelection>(UIManager.get.currentScreen);
        game.Press(Key.Q);
        game.Play(0.3f);
        game.Click(game.Scenes.FindAll<UIGameSelectionButton>().Single().Get<Area>()!);
        game.ChooseScreenplay("Gameplay");
        Assert.Equal("item_console_alari_01", Assert.Single(game.Scenes.Find<PositionAnchorStoredItems>()!.Object.Children).Name);
        Assert.Equal("item_videogame_madducks_01", Assert.Single(game.Scenes.Find<PositionAnchorEquippedItems>()!.Object.Children).Name);
        game.PlayTake();
        var video = game.SaveTake();

        Assert.Equal("Gameplay / Puddle Hop", video.title);
        Assert.Contains(video.LoadTrends(Db), row => row.trend == TrendName.Alari);
        Assert.Equal("item_console_alari_01", Db.VideoItem.Fill().Single().requirement_id);
        Assert.True(video.score_item > 0 && video.score_recording > 0);
        Assert.Equal(known + video.score_recording, genre.current_value);
    }

    [Fact]
    public void A_thing_is_unboxed_before_the_drone_only_once()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        Screenplay.Load("Unboxing")!.Discover();
        Screenplay.Load("Unboxing")!.levels[0].nReactEvts = 2;
        var boxed = game.Give("item_videogame_madducks_01");
        Choose();
        game.ChooseScreenplay("Unboxing");
        game.PlayTake();
        Assert.Equal("Unboxing / Puddle Hop", game.SaveTake().title);

        Choose();
        game.Play(1);
        Assert.IsType<UIInventory>(UIManager.get.currentScreen);

        void Choose()
        {
            GameStateManager.get.ChangeGameState("GameStateCapturableUnboxing");
            game.WaitForScreen<UIInventory>();
            game.ClickSlot(boxed);
        }
    }

    [Fact]
    public void The_mouse_frames_the_take_and_the_arrow_keys_leave_the_frame_alone()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        game.Use("Record");
        game.WaitForState(RecordingStates.Prepare);
        game.Play(3);
        var lens = Camera.Main!.Object;
        var framed = lens.Position;
        game.Hold(Key.Left, 0.5f);
        Assert.True(Vector3.Distance(framed, lens.Position) < 0.02f);
        game.Drag("Lens", new Vector2(-150, 0));
        game.Play(0.5f);
        Assert.True(Vector3.Distance(framed, lens.Position) > 0.3f);
    }
}
