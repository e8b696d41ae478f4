using Clipcaster.Engine.Input;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Items;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.Missions;

public class ChallengeTests
{
    static MissionManager Missions => MissionManager.get;
    static int Tickets => DataManager.get.vexoTicketsManager.GetVexoTickets();

    [Fact]
    public void A_won_challenge_pays_once_and_every_other_one_gets_its_turn_in_the_slot()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        Missions.GenerateInitialChallenges();
        var before = Missions.GetActiveChallenges();
        var (seen, earned) = (new HashSet<string>(), Tickets);
        for (int round = 0; round < 120; round++)
        {
            var middle = Missions.GetActiveChallenges()[1];
            Assert.Equal(0, middle.value);
            middle.SetProgress(middle.GetGoal());
            middle.Complete();
            earned += middle.GetVexoTicketsReward();
            seen.Add(middle.Name);
        }
        Assert.Equal(earned, Tickets);
        Assert.Equal([before[0], before[2]], Missions.GetActiveChallenges().Where((_, slot) => slot != 1));
        Assert.Equal(Missions.GetMissions(Game.Logic.MissionType.Challenge).Count(mission => ((ChallengeLogic)mission).FitsChannel) - 2, seen.Count);
    }

    [Fact]
    public void What_a_dare_asks_for_counts_in_each_of_its_forms()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        DataManager.get.money.SetMoney(100_000);
        Dare("challenge_luxury");
        DataManager.get.inventory.PurchaseFurniture(Inventory.LoadItemPrefab("item_seat_tram")!, -1);
        Assert.True(Missions.IsCompletedMission("challenge_luxury"));

        Dare("challenge_tram_stop");
        game.Visit(SceneType.Street_CityPort, 12);
        game.Travel("StreetPort_Tram");
        game.PostPhoto();
        Assert.True(Missions.IsCompletedMission("challenge_tram_stop"));

        Dare("challenge_rain");
        game.Visit(SceneType.Street_CityPort, 12, weather: Weather.ElectricStorm);
        game.PostPhoto();
        Assert.True(Missions.IsCompletedMission("challenge_rain"));

        static void Dare(string name) => Missions.AddMission(Missions.GetMissionByName(name), sendNotif: false);
    }

    [Fact]
    public void The_drone_says_when_one_is_missing()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        Missions.AddMission(Missions.GetMissionByName("challenge_record"), sendNotif: false);
        for (int videos = 1; videos <= 3; videos++)
        {
            game.Assets.Load<GenericEvent>("ProjectSaved")!.Broadcast();
            var remarks = NotificationManager.get.GetNotifications(NotificationQueueType.DroneTalk);
            Assert.Equal(videos > 1, remarks.Exists(remark => remark.text.StartsWith("_challenge_one_take")));
        }
    }

    [Fact]
    public void Runs_of_long_ago_leave_the_save_but_for_the_last_of_each_and_a_failure_that_holds_its_slot()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var db = DataManager.get.db;
        Missions.GenerateInitialChallenges();
        for (int round = 0; round < 60; round++)
            Missions.GetActiveChallenges()[1].Complete();
        Missions.FinishMission(Missions.GetActiveChallenges()[0], success: false);
        var held = Missions.GetActiveChallenges().ConvertAll(challenge => challenge.missionState);
        var names = Ended().Distinct().Order().ToList();

        game.ProcessNight();
        Assert.Equal(61, Ended().Count());

        TimeManager.get.CheatForceSetTime(9.1f);
        game.ProcessNight();
        Assert.Equal(names, Ended().Order());
        Assert.Equal(held, Missions.GetActiveChallenges().Select(challenge => challenge.missionState));
        Assert.All(db.CurrentChallenges.Fill(), slot => Assert.NotNull(db.MissionState.GetByID(slot.missionstate_id)));

        IEnumerable<string> Ended() => db.MissionState.All(row => row.complete && row.mission_name.StartsWith("challenge")).Select(row => row.mission_name);
    }

    [Fact]
    public void A_swap_holds_even_if_the_app_closes_while_the_card_turns()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        GameStateManager.get.ChangeGameState(MissionStates.Challenges);
        game.WaitForScreen<UIChallenges>();
        var (before, tickets) = (Missions.GetActiveChallenges(), Tickets);
        game.Press(Key.X);
        game.Play(0.6f);
        game.Click("Yes");
        game.PlayUntil(() => before[0].missionState!.complete, atMost: 1);
        GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
        game.Play(0.5f);

        var after = Missions.GetActiveChallenges();
        Assert.NotEqual(before[0].Name, after[0].Name);
        Assert.Equal(before[1..], after[1..]);
        Assert.Equal(tickets, Tickets);
        game.Press(Key.J);
        game.WaitForScreen<UIQuests>();
    }

    [Fact]
    public void The_first_wedding_stays_an_achievement_after_a_divorce()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        foreach (var level in new[] { SocialRelationLevel.Married, SocialRelationLevel.Friend })
        {
            DataManager.get.db.Clipcaster.GetByID(ClipcasterID.Xavier)!.ModifyRelationLevel(level);
            TimeManager.get.EventDayStarts!.Broadcast();
            Assert.Equal(1, DataManager.get.db.Variable.GetVariable("ACH_FIRST_WEDDING"));
        }
    }

    [Fact]
    public void Achievements_hear_of_the_game_from_the_first_day()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var variables = DataManager.get.db.Variable;
        DataManager.get.vidoraChannel.followers = 123;
        TimeManager.get.EventDayStarts!.Broadcast();
        game.Travel(SceneType.Tomos_Archive);
        game.Travel(SceneType.Home_Basic);
        Assert.Equal((123, 1), (variables.GetVariable("ACH_GET_100_SUBS"), variables.GetVariable("ACH_FIND_SECRET_ROOM")));
        Assert.Single(Missions.Opened, mission => mission.Name == "achievements");
    }
}
