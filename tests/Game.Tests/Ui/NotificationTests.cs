using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.Ui;

public class NotificationTests
{
    static Notification Make(NotificationQueueType type, string text = "", string extra = "", float expiry = 0) =>
        new()
        {
            notification_queue = type,
            text = text,
            extra_data = extra,
            expiry_date = expiry,
        };

    [Fact]
    public void News_is_kept_until_it_is_old_or_seen()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var manager = NotificationManager.get;
        TimeManager.get.CheatForceSetTime(2);
        float now = TimeManager.get.Time.Value;
        var news = Make(NotificationQueueType.NotificationApp);
        Assert.True(manager.AddNotification(news, true));
        Assert.False(manager.AddNotification(news, true));
        manager.AddNotification(Make(NotificationQueueType.NotificationHUD, "old", expiry: now - 0.1f), false);
        manager.AddNotification(Make(NotificationQueueType.NotificationHUD, "fresh", expiry: now + 1), false);
        game.Frames(2);
        Assert.Equal(["fresh"], manager.GetNotifications(NotificationQueueType.NotificationHUD).Select(notification => notification.text));
        Assert.NotNull(DataManager.get.db.Notification.GetByID(news.id));
        manager.RemoveNotificationQueue(NotificationQueueType.NotificationApp, null, false);
        Assert.Null(DataManager.get.db.Notification.GetByID(news.id));
    }

    [Fact]
    public void Nobody_asks_the_player_over_who_has_already_been_there()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        NotificationManager.get.AddMessage(ClipcasterID.Xavier, "_ui_common_video_ended", "12");
        game.Play(1);
        // He writes to them, but they have yet to read the other message.
        var gym = game.OpenMission("side_gym");
        NotificationManager.get.AddDroneClue("_clue_iker", gym);
        string words = LocaleManager.getLiteral("_side_gym_message_come");
        Assert.Contains(NotificationManager.get.GetNotifications(NotificationQueueType.NotificationHUD), message => message.owner == ClipcasterID.Iker);
        gym.IncrementProgress();
        for (float played = 0; played < 15; played += 0.5f)
        {
            game.Play(0.5f);
            Assert.False(game.Shows(words), "Iker asks them over for what they have just heard.");
        }
        Assert.Empty(NotificationManager.get.GetNotifications(NotificationQueueType.DroneTalk));
    }

    [Fact]
    public void Nobody_is_asked_to_yesterdays_lunch()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        foreach (var (text, expiry) in new[] { ("Awake?", 1), ("Lunch?", 0.5f), ("Supper?", 1) })
            NotificationManager.get.AddNotification(Make(NotificationQueueType.NotificationHUD, text, expiry: expiry), true);
        game.PlayUntil(() => game.Shows("Awake?"));
        TimeManager.get.CheatForceSetTime(0.6f);
        game.PlayUntil(() => game.Shows("Lunch?") || game.Shows("Supper?"));
        Assert.True(game.Shows("Supper?"));
    }

    [Fact]
    public void An_error_does_not_cover_a_message()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        NotificationManager.get.AddNotification(Make(NotificationQueueType.NotificationHUD, "Lunch?", expiry: 1), true);
        NotificationManager.get.AddError("_error_not_enough_money");
        game.Play(1);

        var hud = UIManager.get.uiHUD!.Object;
        var (message, error) = (hud.Find("Messages")!.Find("Message")!, hud.Find("News")!.Find("Error")!);
        Assert.True(message.ActiveInHierarchy && error.ActiveInHierarchy);
        Assert.False(message.Get<Area>()!.Bounds.IntersectsWith(error.Get<Area>()!.Bounds));
    }

    [Fact]
    public void Things_put_away_in_a_row_are_told_as_one()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        PutAway(1);
        game.Play(0.5f);
        Assert.True(game.Shows("Lamp 1"));
        PutAway(2);
        PutAway(3);
        game.Play(0.2f);
        Assert.True(game.Shows("3 things put away."));
        Assert.Empty(NotificationManager.get.GetNotifications(NotificationQueueType.GameError));

        static void PutAway(int number) => NotificationManager.get.AddNotice("Lamp " + number, several: "_notice_home_items_sent_out");
    }

    [Fact]
    public void What_waits_is_told_in_the_language_of_the_moment()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var hud = UIManager.get.uiHUD!.Object;
        NotificationManager.get.AddMessage(ClipcasterID.Xavier, "_crew_videos_Xavier_6", "12");
        // A save from before keeps whole sentences.
        NotificationManager.get.AddNotification(Make(NotificationQueueType.NotificationHUD, "Are you in?", expiry: 1), true);
        LocaleManager.ChangeLocaleLanguege("es");
        game.Play(1);
        Assert.Equal("Yo solo quería quitar una coma del título, y ahora te siguen 12 personas más.", Words());
        game.PlayUntil(() => Words() == "Are you in?", what: "The other message");

        LocaleManager.ChangeLocaleLanguege("en");
        var gym = game.OpenMission("side_gym");
        MissionManager.get.FinishMission(gym, success: true);
        LocaleManager.ChangeLocaleLanguege("es");
        game.PlayUntil(() => game.Shows(gym.GetTitle()), what: "The finished job");

        string Words() => hud.Find("Messages")!.Find("Message")!.Find("Words")!.Get<Label>()!.Text;
    }

    [Fact]
    public void The_phone_on_the_HUD_has_a_dot_while_an_app_has_news()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var dot = UIManager.get.uiHUD!.Object.Find("NewOnPhone")!;
        NotificationManager.get.RemoveNotificationQueue(NotificationQueueType.NotificationApp, null, removedCallback: false);
        Assert.False(IsSeenAfterScreen());
        // No app tells of what is new in the bag.
        DataManager.get.db.Inventory.AddItem(new("item_table_coffee"));
        Assert.False(dot.ActiveSelf);
        NotificationManager.get.AddAppBadge(MissionStates.Orders);
        Assert.True(dot.ActiveSelf);
        Assert.True(IsSeenAfterScreen());
        NotificationManager.get.RemoveNotificationQueue(NotificationQueueType.NotificationApp, AppNews.IsFor(MissionStates.Orders), removedCallback: false);
        game.Play(0.1f);
        Assert.False(dot.ActiveSelf);
        // A card may come before the app that shows it.
        var cards = ReactionUnlockedDAO.Cards.FindAll(card => !DataManager.get.db.ReactionUnlocked.IsUnlocked(card.Name));
        DataManager.get.db.Variable.SetVariable(Gates.CardsApp, 0);
        DataManager.get.db.ReactionUnlocked.UnlockAndAnnounce(cards[0], badgeExpiry: 99);
        Assert.False(dot.ActiveSelf);
        DataManager.get.db.Variable.SetVariable(Gates.CardsApp, 1);
        DataManager.get.db.ReactionUnlocked.UnlockAndAnnounce(cards[1], badgeExpiry: 99);
        Assert.True(IsSeenAfterScreen());

        bool IsSeenAfterScreen()
        {
            UIManager.get.HideHUD();
            game.Play(0.1f);
            UIManager.get.ShowHUD();
            game.Play(0.1f);
            return dot.ActiveSelf;
        }
    }

    [Fact]
    public void Grown_energy_is_announced_once()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var change = UIManager.get.uiHUD!.Object.Find("Change")!;
        DataManager.get.energy.SetPermanentMax(150);
        game.Play(1.2f);
        Assert.Equal("150", change.Find("After")!.Get<Label>()!.Text);
        float width = change.Find("Length")!.Get<Area>()!.Width;
        game.Play(1);
        Assert.True(change.Find("Length")!.Get<Area>()!.Width > width);
        game.Play(1.5f);
        Assert.False(change.ActiveSelf);
        Assert.Empty(NotificationManager.get.GetNotifications(NotificationQueueType.EnergyModified));
    }

    [Fact]
    public void The_player_is_told_one_thing_at_a_time()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var hud = UIManager.get.uiHUD!.Object;
        var manager = NotificationManager.get;
        manager.AddNotification(Make(NotificationQueueType.ReactionObtained, extra: "BigWave"), true);
        manager.AddNotification(Make(NotificationQueueType.ReactionObtained, extra: "NoSuchCard"), true);
        manager.AddError("_ui_common_not_energy");
        manager.AddError("_ui_common_not_energy");
        game.Play(0.5f);
        Assert.True(Shown("Error") && !Shown("NewCard"));
        game.Play(4.5f);
        Assert.True(!Shown("Error") && Shown("NewCard"));
        game.Play(5);
        Assert.False(Shown("NewCard"));
        Assert.Single(game.TakeErrors());
        Assert.Empty(manager.GetNotifications(NotificationQueueType.ReactionObtained));

        bool Shown(string name) => hud.Find(name)!.ActiveInHierarchy;
    }

    /// <summary>Seconds for which each of two messages stands that come together.</summary>
    [Theory]
    [InlineData(true, true, 4, 4)]
    [InlineData(true, false, 4, 4)]
    [InlineData(false, true, 4, 4)]
    [InlineData(false, false, 1, 4)]
    public void Only_a_refusal_is_cut_short_and_only_by_another(bool isNotice, bool isNextNotice, float first, float next)
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var box = UIManager.get.uiHUD!.Object.Find("Error")!;
        Add("Sofa away.", isNotice);
        Add("Rug away.", isNextNotice);
        var seconds = new Dictionary<string, float>();
        for (int frame = 0; frame < 12 * 60; frame++)
        {
            game.Frames(1);
            if (box.ActiveInHierarchy && box.Get<Caption>()!.Text is { } words)
                seconds[words] = seconds.GetValueOrDefault(words) + game.FrameTime;
        }

        Assert.InRange(seconds["Sofa away."], first - 0.1f, first + 0.5f);
        Assert.InRange(seconds["Rug away."], next - 0.1f, next + 0.5f);

        static void Add(string text, bool isNotice)
        {
            if (isNotice)
                NotificationManager.get.AddNotice(text);
            else
                NotificationManager.get.AddError(text);
        }
    }

    [Fact]
    public void A_refusal_does_not_wait_until_all_the_news_is_told()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var box = UIManager.get.uiHUD!.Object.Find("Error")!;
        foreach (string news in new[] { "Sofa away.", "Rug away.", "Lamp away." })
            NotificationManager.get.AddNotice(news);
        game.Play(1);
        NotificationManager.get.AddError("No room.");
        List<string> told = [];
        game.PlayUntil(
            () =>
            {
                if (box.ActiveInHierarchy && box.Get<Caption>()!.Text is { } words && told.LastOrDefault() != words)
                    told.Add(words);
                return told.Count == 4;
            },
            what: "The last news"
        );
        Assert.Equal(["Sofa away.", "No room.", "Rug away.", "Lamp away."], told);
    }

    [Fact]
    public void A_new_card_stands_until_it_is_read_or_the_player_goes_on()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var card = UIManager.get.uiHUD!.Object.Find("NewCard")!;
        foreach (bool hurries in new[] { false, true })
        {
            NotificationManager.get.AddNotification(Make(NotificationQueueType.ReactionObtained, extra: "BigWave"), true);
            game.PlayUntil(() => card.ActiveSelf, what: "The card");
            game.Play(1);
            if (hurries)
                game.Press(Key.Space);
            game.Play(2.5f);
            Assert.Equal(!hurries, card.ActiveSelf);
            game.Play(1);
            Assert.False(card.ActiveSelf);
            Assert.Empty(NotificationManager.get.GetNotifications(NotificationQueueType.ReactionObtained));
        }
    }

    [Fact]
    public void What_finds_its_place_taken_waits()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var card = UIManager.get.uiHUD!.Object.Find("NewCard")!;
        card.SetActive(true);
        NotificationManager.get.AddNotification(Make(NotificationQueueType.ReactionObtained, extra: "BigWave"), true);
        game.Play(3);
        Assert.Single(NotificationManager.get.GetNotifications(NotificationQueueType.ReactionObtained));
        card.SetActive(false);
        game.Play(3);
        Assert.True(card.ActiveSelf);
        Assert.Empty(NotificationManager.get.GetNotifications(NotificationQueueType.ReactionObtained));
    }

    [Fact]
    public void The_drone_says_its_lines_and_begins_anew_when_it_was_not_seen()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var manager = NotificationManager.get;
        game.Play(1);
        manager.AddNotification(Make(NotificationQueueType.DroneTalk, "Shall we film today?"), true);
        manager.AddNotification(Make(NotificationQueueType.DroneTalk, "I am ready."), true);
        game.Play(2);
        Assert.Equal("Shall we film today?", Words());
        game.Press(Key.F);
        game.Play(1);
        Assert.Null(Words());
        game.Press(Key.Escape);
        game.Play(3);
        Assert.Equal("Shall we film today?", Words());
        game.Play(2);
        Assert.Equal("I am ready.", Words());
        game.Play(5);
        Assert.Empty(manager.GetNotifications(NotificationQueueType.DroneTalk));
        Assert.Null(Words());

        string? Words() =>
            game.Scenes.FindAll<UIWorldTooltipsText>().SingleOrDefault(bubble => bubble.Object.ActiveInHierarchy)?.Object.GetInChildren<Label>()!.Text;
    }

    [Fact]
    public void The_drone_speaks_first_of_what_the_player_did_then_of_the_place_and_not_of_one_left_behind()
    {
        const int NoorsBirthday = 57;
        using var game = TestGame.StartAt(SceneType.Home_Basic, 17.5f, NoorsBirthday);
        var manager = NotificationManager.get;
        manager.AddDroneRemark("Shall we film today?");
        manager.AddDroneRemark("I am ready.");
        game.Visit(SceneType.Shop_Brisa, 18, NoorsBirthday);
        Assert.Contains(Waiting(), text => text.StartsWith("_birthday_noor"));
        game.Visit(SceneType.Street_CityPort, 18, NoorsBirthday);
        game.Play(1);
        Assert.DoesNotContain(Waiting(), text => text.StartsWith("_birthday_noor"));

        game.Visit(SceneType.Shop_Brisa, 18, NoorsBirthday);
        game.PlayUntil(() => Said() != null, atMost: 5);
        Assert.True(game.Shows(LocaleManager.getLiteral(Waiting().Single(text => text.StartsWith("_birthday_noor")))));
        manager.AddDroneRemark("A coin for your thoughts.", DroneMoment.Now);
        game.Play(0.5f);
        Assert.Equal("A coin for your thoughts.", Said());

        List<string> Waiting() => manager.GetNotifications(NotificationQueueType.DroneTalk).ConvertAll(remark => remark.text);

        string? Said() =>
            game.Scenes.FindAll<UIWorldTooltipsText>().SingleOrDefault(bubble => bubble.Object.ActiveInHierarchy)?.Object.GetInChildren<Label>()!.Text;
    }

    [Fact]
    public void News_goes_on_after_a_change_of_scene()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var manager = NotificationManager.get;
        game.Play(1);
        manager.AddNotification(Make(NotificationQueueType.DroneTalk, "Shall we film today?"), true);
        game.Play(1);
        Assert.Single(game.Scenes.FindAll<UIWorldTooltipsText>(), bubble => bubble.Object.ActiveInHierarchy);
        game.Travel(SceneType.Street_CityCenter);
        Assert.True(UIManager.get.uiHUD!.Object.ActiveInHierarchy);
        DataManager.get.money.AddMoney(2500);
        var change = game.Scenes.Find<UICommonNumberUpdaterPrefab>()!.Get<Area>()!;
        game.Frames(2);
        Assert.InRange(change.Bounds.Right, 0, change.Canvas!.Size.X);
        manager.AddNotification(Make(NotificationQueueType.ReactionObtained, extra: "BigWave"), true);
        game.Play(12);
        Assert.Empty(manager.GetNotifications(NotificationQueueType.ReactionObtained));
    }

    [Fact]
    public void A_new_refusal_does_not_wait_until_the_last_has_been_read()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        NotificationManager.get.AddError("_error_inventory_full");
        game.Play(0.5f);
        NotificationManager.get.AddError("_error_not_enough_money");
        game.Play(0.2f);
        Assert.True(game.Shows(LocaleManager.getLiteral("_error_inventory_full")));
        game.Play(0.6f);
        Assert.True(game.Shows(LocaleManager.getLiteral("_error_not_enough_money")));

        var box = game.Scenes.Find<UICommonErrorMessage>()!.Object.Find("Error")!;
        game.Play(1);
        game.PlayUntil(() => box.Get<CanvasGroup>()!.Alpha < 1, what: "Going out");
        NotificationManager.get.AddError("_error_inventory_full");
        game.Play(0.5f);
        Assert.True(game.Shows(LocaleManager.getLiteral("_error_inventory_full")));
    }

    [Fact]
    public void A_strange_message_in_a_save_does_no_harm()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var manager = NotificationManager.get;
        var strange = Make((NotificationQueueType)99);
        DataManager.get.db.Notification.Save(strange);
        DataManager.get.db.Notification.Save(Make(NotificationQueueType.FriendRelationLevelChanged, extra: "Unknown"));
        manager.AddError("_ui_common_not_energy");
        manager.Initialize(null);
        Assert.Empty(manager.GetNotifications(NotificationQueueType.GameError));
        Assert.Empty(manager.GetNotifications(NotificationQueueType.FriendRelationLevelChanged));

        var reward = Make(NotificationQueueType.VTReward);
        reward.param1 = "not a number";
        manager.AddNotification(reward, true);
        game.Frames(4);
        Assert.Empty(manager.GetNotifications(NotificationQueueType.VTReward));
    }
}
