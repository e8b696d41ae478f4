using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Tests.Missions;

/// <summary>Missions open, count, run out and end, and the player sees each of it.</summary>
public class MissionTests
{
    const string CountsMoney = "<EntryEventNode eventTriggered='MoneyChanged'><ObjectCustomAction methodName='IncrementProgress' /></EntryEventNode>";

    static MissionManager Missions => MissionManager.get;

    [Theory]
    [InlineData(1, 20 / 24f)]
    [InlineData(2, 1 + 20 / 24f)]
    [InlineData(1.5f, 1.5f)]
    [InlineData(1.9f, 1 + 20 / 24f)]
    [InlineData(0.25f, 0.25f)]
    public void A_mission_fails_when_its_time_is_up_and_not_before(float days, float end)
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var row = game.OpenMission("timed", FormattableString.Invariant($"missionType='Secondary' completionTime='{days}'")).missionState!;
        Assert.Equal(end, row.date_expiry, 0.001f);

        TimeManager.get.CheatForceSetTime(end - 0.01f);
        Missions.CheckMissionStatus();
        Assert.False(row.complete);
        TimeManager.get.CheatForceSetTime(end + 0.001f);
        Missions.CheckMissionStatus();
        Assert.Equal((true, false, false), (row.complete, row.successful, row.tracking));
    }

    [Fact]
    public void A_reload_keeps_count_and_dates_and_survives_a_mission_that_is_gone()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        DataManager.get.db.MissionState.Save(new MissionState { mission_name = "gone" });
        var before = game.OpenMission("count", "missionType='Main' goal='3' completionTime='2'", CountsMoney).missionState!;
        DataManager.get.money.AddMoney(1);
        TimeManager.get.TimeLeap(0.1f);

        game.Reload();
        Assert.Contains("Mission gone not found", Assert.Single(game.TakeErrors()));
        var mission = Missions.GetOpenMissionByName("count")!;
        Assert.Equal(1, mission.value);
        Assert.Equal(before.date_created, mission.missionState!.date_created, 0.0001f);
        Assert.Equal(before.date_expiry, mission.missionState.date_expiry, 0.0001f);
        // The copy of the game before the reload must not count too.
        DataManager.get.money.AddMoney(1);
        Assert.Equal((2, 1), (mission.value, before.value));
        DataManager.get.money.AddMoney(1);
        Assert.True(Missions.IsCompletedMission("count"));
    }

    [Fact]
    public void The_HUD_follows_three_missions_and_only_the_players_own_pins_hold_against_the_story()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        foreach (string errand in new[] { "a", "b", "c" })
            game.OpenMission(errand, "missionType='Secondary'");
        Assert.Equal(["a", "b", "c"], Followed());
        Assert.Equal(0, Warnings());
        game.OpenMission("d", "missionType='Secondary'");
        Assert.Equal(["a", "b", "c"], Followed());
        Assert.Equal(1, Warnings());

        TestGame.Person(ClipcasterID.Alcaldesa).Row.relation_level = SocialRelationLevel.Acquaintance;
        string job = game.AcceptOrder<DeliveryLogic>().Name;

        var story = game.OpenMission("story", "missionType='Main'", "<MissionStep text='_app_map' /><MissionStep text='_app_goals' />");
        Assert.Equal(["story", "c", job], Followed());
        Assert.True(game.Shows("Map"));
        story.IncrementProgress();
        Assert.True(game.Shows("Goals") && !game.Shows("Map"));
        story.IncrementProgress();
        Assert.Equal(["c", job], Followed());

        Missions.GetOpenMissionByName("c")!.missionState!.tracked_by_hand = true;
        game.OpenMission("e", "missionType='Secondary'");
        game.OpenMission("sequel", "missionType='Main'");
        Assert.Equal(["sequel", "c", job], Followed());
        game.OpenMission("guest", "missionType='Secondary' completionTime='7'");
        Assert.Equal(["sequel", "c", job], Followed());

        string[] Followed()
        {
            game.Frames(1);
            return [.. game.Scenes.FindAll<UIHUDQuestsBox>().Select(box => box.mission.Name)];
        }

        static int Warnings() => DataManager.get.db.Notification.All(row => row.text == "_drone_missions_full").Count;
    }

    [Fact]
    public void Banners_and_messages_wait_behind_a_screen_and_come_in_turn()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        GameStateManager.get.ChangeGameState(FreeRoamStates.Pause);
        game.OpenMission("won", "missionType='Main'").Complete();
        game.OpenMission("next", "missionType='Order'");
        foreach (string text in new[] { "Hello", "Hello again" })
            NotificationManager.get.AddNotification(new Notification { notification_queue = NotificationQueueType.NotificationHUD, text = text }, true);
        game.Play(8);

        GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
        game.PlayUntil(() => game.Shows("Done! · Story") && game.Shows("Hello"), atMost: 2);
        Assert.False(game.Shows("New · Odd job") || game.Shows("Hello again"));
        game.PlayUntil(() => game.Shows("New · Odd job"), atMost: 6);
        Assert.Equal(Material.Icons.MaterialIconKind.PackageVariant, game.Scenes.FindObject("Started")!.Find("Tile")!.Get<Icon>()!.Glyph);
        game.PlayUntil(() => game.Shows("Hello again"), atMost: 6);
        game.PlayUntil(() => DataManager.get.db.Notification.All(row => row.notification_queue != NotificationQueueType.NotificationApp).Count == 0, atMost: 8);
    }

    [Fact]
    public void The_log_opens_at_the_newest_mission_and_refuses_a_fourth_pin()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var missions = new[] { "a", "b", "c", "d" }
            .Select(name =>
            {
                TimeManager.get.TimeLeap(0.01f);
                return game.OpenMission(name, "missionType='Secondary'").missionState!;
            })
            .ToList();
        game.Play(0.2f);
        game.Press(Key.J);
        game.WaitForScreen<UIQuests>();
        Assert.Equal([false, false, true, false], missions.Select(row => row.mission_seen));

        game.Press(Key.Up);
        game.Press(Key.X);
        game.Play(0.3f);
        Assert.False(missions[3].tracking);
        Assert.NotEmpty(game.Scenes.FindAll<UICommonErrorMessage>().Single().ErrorMessage);
        game.Press(Key.Down);
        game.Press(Key.Enter);
        game.Play(0.3f);
        Assert.True(missions[2].tracking);
        game.Press(Key.X);
        game.Play(0.3f);
        game.Press(Key.Up);
        game.Press(Key.X);
        game.Play(0.3f);
        Assert.Equal([true, true, false, true], missions.Select(row => row.tracking));
    }

    [Fact]
    public void Two_hundred_finished_missions_add_next_to_nothing_to_a_load()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        game.Reload();
        long without = Cost(game.Reload);
        for (int count = 0; count < 200; count++)
            DataManager.get.db.MissionState.Save(new MissionState { mission_name = "order_vidora_views_small", complete = true });
        long with = Cost(game.Reload);
        long ofTheirGraphs = Cost(() => Assert.Equal(200, Missions.GetClosedMissions(Game.Logic.MissionType.Order).Count));
        Assert.True(with - without < ofTheirGraphs / 2, $"{without} bytes without them, {with} with them; their graphs take {ofTheirGraphs}.");

        static long Cost(Action work)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            work();
            return GC.GetAllocatedBytesForCurrentThread() - before;
        }
    }

    [Fact]
    public void A_challenge_that_comes_again_finds_its_own_gates_open_and_shared_ones_shut()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        const string Script = """
            <EntryInitLogic>
              <FirstTimeCondition id='own'><AddMoneyAction amount='1' /></FirstTimeCondition>
              <FirstTimeCondition firstTimeID='shared'><AddMoneyAction amount='10' /></FirstTimeCondition>
            </EntryInitLogic>
            """;
        float before = DataManager.get.money.GetMoney();
        game.OpenMission("dare", "missionType='Challenge'", Script).Complete();
        game.OpenMission("dare");
        Assert.Equal(before + 12, DataManager.get.money.GetMoney());
    }

    [Fact]
    public void Nothing_on_a_full_HUD_covers_anything_else()
    {
        using var game = TestGame.Start("Scenes/Home_Basic", language: "es");
        DataManager.get.trends.AddDailyTrend(TrendName.Lighthouse, TrendName.KathiasBench, TrendName.SunflowerBed, TrendName.Quay);
        foreach (string name in new[] { "a", "b", "c" })
            game.OpenMission(name, $"missionType='Secondary' goal='2' localeDescription='_mission_brochure_desc' {(name == "a" ? "completionTime='2'" : "")}");
        NotificationManager.get.AddNotification(
            new Notification { notification_queue = NotificationQueueType.NotificationHUD, text = "_order_photo_counts" },
            true
        );
        game.Scenes.Find<UIHUDTrendsPanel>()!.UpdateTrends();
        var host = DataManager.get.db.Clipcaster.GetByID(ClipcasterID.Paloma)!;
        host.ModifyRelationLevel(SocialRelationLevel.Friend);
        host.IncrementRelation(1000);
        DataManager.get.db.SocivaPostDB.ProcessDelayedPosts();
        game.Scenes.Find<UIHUDInvitation>()!.Refresh();
        game.Play(1.5f);

        var hud = game.Scenes.Find<UIHUD>()!.Object;
        string[] names = ["Status", "Clock", "Purse", "StreamWish", "Best", "More", "Followed", "Message", "Banner"];
        var parts = hud.GetAllInChildren<Area>().FindAll(area => names.Contains(area.Name) && area.Object.Parent!.Name != "Time");
        Assert.Equal(names.Order(), parts.Select(part => part.Name).Order());
        Assert.Empty(from one in parts from other in parts where one != other && one.Bounds.IntersectsWith(other.Bounds) select (one.Name, other.Name));
        Assert.DoesNotContain(hud.Find("Best")!.GetAllInChildren<Label>(), label => label.IsCut);
        // She has time only in the evening.
        Assert.Contains(hud.Find("Followed")!.GetAllInChildren<Label>(), label => label.Text == "Desde las 20:00, en: Playa");
    }
}
