using System.Numerics;
using Clipcaster.Engine.Animation.Faces;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Channels;
using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Items;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.FreeRoam;

/// <summary>What can be reached from free roam, with the keys alone and with the mouse alone.</summary>
public class FreeRoamTests
{
    static string State => GameStateManager.get.currentState!.Name;

    static TestGame AtHome()
    {
        var game = TestGame.Start("Scenes/Home_Basic");
        game.PlayUntil(() => State == "GameStateIdle");
        game.Play(0.5f);
        return game;
    }

    static void Picture(TestGame game, string name) => game.KeepPicture(name, (1280, 720), (1920, 1080), (1024, 768));

    [Fact]
    public void After_the_phone_and_its_apps_the_player_looks_where_they_looked_before()
    {
        using var game = AtHome();
        var body = PlayerManager.get.Player!;
        body.Rotation = ValueText.Turn(0, 170, 0);
        game.Play(0.3f);
        var ahead = body.Forward;
        foreach (var state in new[] { FreeRoamStates.Phone, SocivaStates.App })
        {
            GameStateManager.get.ChangeGameState(state);
            game.Play(1);
            Assert.True(ThirdPersonCharacter.Angle(ahead, body.Forward) > 90);
        }
        GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
        game.Play(1);
        Assert.InRange(ThirdPersonCharacter.Angle(ahead, body.Forward), 0, 3);
    }

    [Fact]
    public void Phone_and_pause_open_and_close_with_their_keys()
    {
        using var game = AtHome();
        Picture(game, "hud");
        game.Give("item_food_bun");
        PlayerManager.get.EquipItem(Inventory.LoadItemPrefab("item_food_bun")!);
        game.Press(Key.F);
        game.Play(0.6f);
        Assert.IsType<UIMobile>(UIManager.get.currentScreen);
        Assert.Null(PlayerManager.get.EquippedItem);
        Picture(game, "phone");
        game.Press(Key.Enter);
        game.Play(1);
        Assert.IsNotType<UIMobile>(UIManager.get.currentScreen);
        game.Press(Key.Escape);
        game.Play(1);
        Assert.IsType<UIMobile>(UIManager.get.currentScreen);
        game.Press(Key.Escape);
        game.Play(0.6f);
        Assert.Equal(("GameStateIdle", "item_food_bun"), (State, PlayerManager.get.EquippedItem?.id.val));

        game.Press(Key.Escape);
        game.Play(0.6f);
        Assert.IsType<UIMobileMenu>(UIManager.get.currentScreen);
        Assert.False(SoundManager.get.MusicEnabled);
        Picture(game, "pause");
        game.Press(Key.Down);
        game.Press(Key.Enter);
        game.Play(0.6f);
        Assert.Equal("GameStateUISettings", State);
        game.Press(Key.Escape);
        game.Play(0.6f);
        Assert.Equal("GameStateUIMobileMenu", State);
        game.Press(Key.Escape);
        game.Play(0.6f);
        Assert.Equal("GameStateIdle", State);
        Assert.True(SoundManager.get.MusicEnabled);
        Assert.Equal("item_food_bun", PlayerManager.get.EquippedItem?.id.val);
    }

    [Fact]
    public void A_letter_is_read_and_put_away()
    {
        using var game = AtHome();
        bool closed = false;
        UIMessage.Show(LocaleKey.Parse("_ui_pause_title"), LocaleKey.Parse("_ui_daily_summary_no_videos"), () => closed = true);
        game.Play(0.6f);
        Picture(game, "message");
        Assert.False(closed);
        game.Press(Key.Enter);
        game.Play(0.6f);
        Assert.True(closed);
        Assert.Equal("GameStateIdle", State);
    }

    [Fact]
    public void No_hurried_key_sleeps_a_morning_away()
    {
        using var game = AtHome();
        game.Use("Go to bed");
        game.PlayUntil(() => UIManager.get.popups.IsAsking, what: "The question");
        game.Play(0.5f);
        game.Press(Key.Space);
        game.Play(5);
        Assert.Equal(("GameStateIdle", 0), (State, (int)TimeManager.get.Time.Value));
    }

    [Fact]
    public void Sleep_can_be_called_off_and_ends_beside_the_bed_and_nobody_sleeps_in_glasses()
    {
        using var game = AtHome();
        DataManager.get.db.Inventory.AddItem(new ItemID("item_glasses_round"), 1, InventorySpace.CurrentDressing, equipped: true);
        game.Travel(SceneType.Home_Basic);
        TimeManager.get.CheatForceSetTime(12f / 24);
        game.Use("Go to bed");
        game.PlayUntil(() => State == "GameStateSleepProgress");
        game.Play(1);
        game.Press(Key.Escape);
        game.PlayUntil(() => State == "GameStateIdle" && PlayerManager.get.CharacterBase is { isAnchored: false }, what: "Getting up");
        game.Play(3);
        Assert.Equal(("GameStateIdle", 0, true), (State, (int)TimeManager.get.Time.Value, WearsGlasses()));

        game.GoToBed();
        Assert.False(WearsGlasses());
        var bed = PlayerManager.get.Player!.Position;
        game.Play(1);
        Picture(game, "summary");
        game.ReadSummary();
        game.PlayUntilLoaded();
        game.Play(0.5f);
        Assert.Equal(("GameStateIdle", 1, true), (State, (int)TimeManager.get.Time.Value, WearsGlasses()));
        Assert.InRange((PlayerManager.get.Player!.Position - bed).Length(), 0.3f, 1.6f);

        static bool WearsGlasses() => PlayerManager.get.PlayerCustomizer!.IsActive(InventoryItemType.Glasses);
    }

    [Fact]
    public void The_summary_shows_every_video_and_milestone_of_the_day()
    {
        using var game = AtHome();
        var data = DataManager.get;
        for (int i = 1; i <= 12; i++)
            data.db.Video.Save(
                new Video
                {
                    title = $"Video number {i}",
                    state = VideoPublishState.Ended,
                    publish_time = i,
                    views = 1000 * i,
                    followers = 10 * i,
                    lastDay_views = 400 * i,
                }
            );
        var goals = data.db.GoalsMilestonesUnlocked.GetGoals(GoalMilestone.Subs);
        data.vidoraChannel.followers = goals[1].goal + 5;
        game.GoToBed();
        game.PlayUntil(() => game.Scenes.FindAll<UIFreshvidVideo>().Count == 12, 6, "The last video");
        // Who has read of the first reward presses on to the second.
        goals.Take(2).ToList().ForEach(goal => goal.GetRewardInfo((name, _, _) => game.ReadSummary(until: () => game.Shows(name))));
        game.Play(1);
        Picture(game, "milestone");
        game.ReadSummary();
    }

    [Fact]
    public void People_know_the_mornings_card_though_the_player_left_after_the_night()
    {
        using var game = AtHome();
        game.Reload();
        game.SleepThroughNight();
        string card = Card();
        game.GoOnLater();
        Assert.Equal(card, Card());

        static string Card() => Enumerable.Range(0, 4).SelectMany(luck => Wordings.Of($"_ui_luck_{luck}")).Single(Wordings.IsOfToday);
    }

    [Fact]
    public void A_birthday_begins_with_good_wishes_or_with_the_name_of_a_friend()
    {
        using var game = AtHome();
        DataManager.get.db.Clipcaster.GetByID(ClipcasterID.Iker)!.ModifyRelationLevel(SocialRelationLevel.Acquaintance);
        foreach (var id in new[] { ClipcasterID.you, ClipcasterID.Iker })
        {
            var born = DataManager.get.db.ClipcasterData.GetByID((int)id)!;
            (born.birthday_day, born.birthday_season) = (2, ESeasonOfYear.Spring);
        }
        game.GoToBed();
        DataManager.get.db.Variable.SetVariable("intro_phone_app_glimmo_installed", 1);
        game.ReadSummary(until: () => game.Shows(LocaleManager.getLiteral("_ui_luck_birthday")));
        game.PlayUntil(() => game.Shows("Today is Iker's birthday."), atMost: 1);
        game.ReadSummary();
        game.PlayUntilLoaded();
        game.PlayUntil(() => game.Shows(LocaleManager.getLiteral("_birthday_you")), 20, "The mayor's message");
    }

    [Fact]
    public void The_badge_of_the_channel_rises_with_the_bar_to_the_level_that_the_channel_has()
    {
        using var game = AtHome();
        var data = DataManager.get;
        var goals = data.db.GoalsMilestonesUnlocked;
        var ladder = goals.GetGoals(GoalMilestone.Subs);
        foreach (var known in ladder.SkipLast(2).Concat(goals.GetGoals(GoalMilestone.RankTrend)))
            goals.UnlockMilestone(known);
        goals.SetInitDayValues(0, 0, 102, ladder[^3].goal);
        data.vidoraChannel.AddFollowers(ladder[^1].goal);
        game.GoToBed();
        game.Play(0.5f);
        Assert.Same(
            IconsManager.get.GetClipcasterLevelIcon(ClipcasterLevel.Diamond, big: true),
            game.Get<InterfaceStage>().Find("Level").Object.Get<Picture>()!.Sprite
        );
        game.ReadSummary();
        Assert.Equal(ClipcasterLevel.BlueDiamond, data.vidoraChannel.clipcaster_level);
    }

    [Fact]
    public void An_app_that_the_story_names_installs_itself_once()
    {
        using var game = AtHome();
        var data = DataManager.get;
        data.db.Variable.SetVariable(Gates.SkillsApp, 0);
        game.Assets.Put("GameStates/GameStateUISkills", new GameStateUIGeneric { Name = "GameStateUISkills" });
        data.db.VariableString.SetVariable("current_install_mobile_app", "GameStateUISkills");
        game.Press(Key.F);
        game.Play(0.8f);
        Picture(game, "installing");
        Assert.Equal(1, data.db.Variable.GetVariable(Gates.SkillsApp));
        game.Play(1.5f);
        Picture(game, "installed");
        game.Click("What you are good at");
        game.Play(0.5f);
        Assert.Equal("GameStateUISkills", State);
    }

    [Fact]
    public void An_app_that_installs_itself_has_the_focus_though_the_player_takes_up_a_pad_meanwhile()
    {
        using var game = AtHome();
        DataManager.get.db.Variable.SetVariable(Gates.SkillsApp, 0);
        DataManager.get.db.VariableString.SetVariable("current_install_mobile_app", "GameStateUISkills");
        game.Press(Key.F);
        game.Play(1);
        game.Press(GamepadButton.System);
        game.Play(2);
        game.Press(GamepadButton.South);
        game.Play(0.5f);
        Assert.Equal("GameStateUISkills", State);
    }

    [Fact]
    public void The_mouse_alone_reads_the_phone_changes_the_settings_and_leaves()
    {
        using var game = AtHome();
        game.Click("PhoneButton");
        game.Play(0.6f);
        game.Click("SettingsApp");
        game.Play(0.6f);
        Assert.Equal("GameStateUISettings", State);
        game.Click("Back");
        game.Play(0.6f);
        Assert.Equal("GameStateUIMobile", State);
        game.Click("Close");
        game.Play(0.6f);
        game.Click("PauseButton");
        game.Play(0.6f);
        game.Click("Main menu");
        game.Play(0.6f);
        game.Click("Stay");
        game.Play(0.6f);
        Assert.Equal("GameStateUIMobileMenu", State);
        game.Click("Main menu");
        game.Play(0.6f);
        game.Click("Leave");
        game.WaitForScene("MainMenu");
        game.PlayUntilLoaded();
    }

    [Fact]
    public void The_phone_opens_on_the_app_that_the_story_is_about()
    {
        using var game = AtHome();
        game.OpenMission("onboarding_gaming").SetProgress(1);
        // The first time it installs itself.
        foreach (int _ in new int[2])
        {
            game.Press(Key.F);
            game.Play(3);
            game.Press(Key.Enter);
            game.Play(0.6f);
            Assert.Equal("GameStateUISkills", State);
            GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
            game.Play(0.6f);
        }
    }

    [Fact]
    public void The_gamepad_alone_does_the_same()
    {
        using var game = AtHome();
        Press(GamepadButton.Up, "GameStateUIMobile");
        game.Scenes.FindAll<UIMobileButton>().Single(app => app.Name == "SettingsApp").Get<UIButtonBase>()!.Select();
        Press(GamepadButton.South, "GameStateUISettings");
        Press(GamepadButton.East, "GameStateUIMobile");
        Press(GamepadButton.East, "GameStateIdle");
        Press(GamepadButton.Start, "GameStateUIMobileMenu");
        Press(GamepadButton.Down, "GameStateUIMobileMenu");
        Press(GamepadButton.South, "GameStateUISettings");

        void Press(GamepadButton button, string leadsTo)
        {
            game.Press(button);
            game.Play(0.7f);
            Assert.Equal(leadsTo, State);
        }
    }

    [Fact]
    public void The_goals_tell_what_is_missing_on_each_way()
    {
        using var game = AtHome();
        var goals = DataManager.get.db.GoalsMilestonesUnlocked;
        var ladder = goals.GetGoals(GoalMilestone.Subs);
        goals.UnlockMilestone(ladder[0]);
        goals.SetInitDayValues(0, 0, 102, 550);
        game.Press(Key.F);
        game.Play(0.6f);
        game.Click("Goals");
        game.Play(0.6f);
        Picture(game, "goals");
        Assert.Contains(game.Get<InterfaceStage>().Find("Subs").Object.GetAllInChildren<Label>(), label => label.Text == "10,000");
        // Halfway from the first mark of six to the second.
        Assert.Equal(1.5f / 6, game.Get<InterfaceStage>().Find("Subs").Object.Find("Way")!.Get<Bar>()!.Value, 2);
        Assert.Contains("Followers to go: 450.", game.Get<InterfaceStage>().Find("Message").Object.Get<Label>()!.Text);
        game.Point("Rank");
        game.Play(0.2f);
        Assert.Contains("Places to climb: 12.", game.Get<InterfaceStage>().Find("Message").Object.Get<Label>()!.Text);
        game.Press(Key.Escape);
        game.Play(0.6f);
        Assert.Equal("GameStateUIMobile", State);
    }

    [Fact]
    public void What_opens_without_the_phone_takes_its_news_off_it()
    {
        using var game = AtHome();
        Assert.NotEmpty(NotificationManager.get.GetNotifications(NotificationQueueType.NotificationApp));
        game.Press(Key.M);
        game.Play(0.6f);
        Assert.Equal("GameStateUIWorldmap", State);
        Assert.Empty(NotificationManager.get.GetNotifications(NotificationQueueType.NotificationApp));

        game.Press(Key.Escape);
        game.WaitForFreeRoam();
        NotificationManager.get.AddAppBadge(SocivaStates.App);
        game.PostPhoto();
        Assert.Empty(NotificationManager.get.GetNotifications(NotificationQueueType.NotificationApp));
    }

    [Fact]
    public void Late_in_the_evening_the_player_longs_for_their_bed()
    {
        using var game = AtHome();
        Assert.Empty(game.Scenes.FindAll<UIWorldTooltipsIcon>());
        TimeManager.get.CheatForceSetTime(17.99f / 24);
        game.PlayUntil(() => TimeManager.get.IsMoreThanExhaustHour, what: "The late hour");
        game.Play(0.6f);
        Picture(game, "sleepy");
        Assert.True(Assert.Single(game.Scenes.FindAll<UIWorldTooltipsIcon>()).Object.ActiveInHierarchy);
        Assert.True(PlayerManager.get.animator!.IsPlaying(DataManager.get.energy.IsExhaust ? "Tired" : "Grounded"));
    }

    [Fact]
    public void Only_who_stands_around_stretches()
    {
        using var game = TestGame.Start("Scenes/Street_CityCenter");
        var body = PlayerManager.get.CharacterBase!;
        body.thirdPersonCharacter!.Warp(new Vector3(0, 0, -6), Quaternion.Identity);
        // The two halves of this direction add up to nothing.
        game.Input.KeyDown(Key.A);
        game.Input.KeyDown(Key.W);
        for (int i = 0; i < 42; i++)
        {
            game.Play(0.5f);
            Assert.False(Stretches());
        }
        game.Input.KeyUp(Key.A);
        game.Input.KeyUp(Key.W);
        game.PlayUntil(Stretches, 22, "Stretching");
        var start = body.Object.Position;
        game.Input.KeyDown(Key.S);
        game.Play(1);
        Assert.False(Stretches());
        Assert.True((body.Object.Position - start).Length() > 0.5f);

        bool Stretches() => new[] { "Stretch", "LookAround", "Think" }.Any(body.animator!.IsPlaying);
    }

    [Fact]
    public void Who_can_only_watch_neither_walks_nor_uses_anything()
    {
        using var game = AtHome();
        var start = PlayerManager.get.Player!.Position;
        Assert.True(OffersTheDoor());
        GameStateManager.get.ChangeGameState(FreeRoamStates.NoControl);
        game.Input.KeyDown(Key.A);
        game.Play(1);
        Assert.False(OffersTheDoor());
        Assert.True((PlayerManager.get.Player.Position - start).Length() < 0.05f);
        game.Input.KeyUp(Key.A);
        GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
        game.Play(0.5f);
        Assert.True(OffersTheDoor());

        bool OffersTheDoor() => game.Shows("Go out");
    }

    [Fact]
    public void After_an_animation_the_player_can_walk_whether_it_ended_or_not()
    {
        using var game = AtHome();
        game.Assets.Put(
            "GameStates/Wave",
            game.Assets.ReadText(
                "<GameStatePlayAnimation name='Wave' disableInputs='true' enableInputsAndWalkingAfterEnding='false'><Definition animator='AC_Main_Player' animation='Wave' /></GameStatePlayAnimation>"
            )!
        );
        GameStateManager.get.ChangeGameState("Wave");
        game.Play(0.3f);
        Assert.Equal("Wave", State);
        game.PlayUntil(() => State == "GameStateIdle", 10, "The end of waving");
        game.Play(0.3f);
        game.Press(Key.F);
        Assert.Equal("GameStateUIMobile", State);

        // What was left early does not call back later.
        GameStateManager.get.ChangeGameState("Wave");
        game.Play(0.3f);
        GameStateManager.get.ChangeGameState(FreeRoamStates.Pause);
        game.Play(5);
        Assert.Equal("GameStateUIMobileMenu", State);
    }

    [Fact]
    public void The_morning_is_neither_told_nor_seen_while_the_night_is_worked_out()
    {
        using var game = AtHome();
        TimeManager.get.CheatForceSetTime(15f / 24);
        game.Frames(2);
        GameStateManager.get.ChangeGameState(FreeRoamStates.DayEnds);
        NotificationManager.get.AddNotification(new Notification { notification_queue = NotificationQueueType.NotificationHUD, text = "Up yet?" }, true);

        game.PlayUntil(() => game.Shows("Up yet?") || !IsDark() || UIManager.get.currentScreen is UIDailySummary);
        game.Play(2);
        Assert.Equal((false, true), (game.Shows("Up yet?"), IsDark()));

        game.ReadSummary();
        game.PlayUntilLoaded();
        game.PlayUntil(() => game.Shows("Up yet?"), what: "The message");
        Assert.False(IsDark());

        bool IsDark() => game.Get<RenderWorld>().Surroundings.NightByHour == 1;
    }

    [Fact]
    public void A_question_costs_no_time_of_day()
    {
        using var game = AtHome();
        UIManager.get.popups.Confirm("_ui_question_sleep_early", () => { });
        game.Frames(1);
        double asked = TimeManager.get.Time.realTimeValue;
        game.Play(2);
        Assert.Equal(asked, TimeManager.get.Time.realTimeValue);
        game.Click("No");
        game.Play(1);
        Assert.True(TimeManager.get.Time.realTimeValue > asked);
    }

    [Fact]
    public void Who_stays_up_too_long_falls_asleep_on_the_spot_and_wakes_up_at_home()
    {
        using var game = AtHome();
        game.Use("Go out");
        game.WaitForPlace(SceneType.Street_CityCenter);
        game.PlayUntilLoaded();
        float money = DataManager.get.money.GetMoney();
        NPCManager.get.randomNPC.PauseRandomNPC();
        game.Use("Sit down");
        game.PlayUntil(() => State == "GameStateSitting", what: "Sitting down");
        TimeManager.get.CheatForceSetTime(19.95f / 24);
        game.PlayUntil(() => State == "GameStatePlayAnimFaint", what: "Fainting");
        game.PlayUntil(() => UIManager.get.currentScreen is UIDailySummary, what: "The summary");
        game.Play(1);
        Picture(game, "fainted");
        game.ReadSummary();
        game.PlayUntilLoaded();
        Assert.Equal((SceneType.Home_Basic, 1), (SceneManager.get.currentScene, (int)TimeManager.get.Time.Value));
        // Nobody sleeps in the street unharmed.
        Assert.True(DataManager.get.money.GetMoney() < money);
        game.Play(1);
        Picture(game, "robbed");
        Assert.Contains(
            game.Scenes.FindAll<Label>(),
            label => label.Text.Contains("night away from home") && label.Text.Contains($" {money - DataManager.get.money.GetMoney()}.")
        );
    }
}
