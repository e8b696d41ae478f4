using System.Numerics;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Particles;
using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;
using static Clipcaster.Game.Npcs.ClipcasterID;

namespace Clipcaster.Game.Tests.Npcs;

/// <summary>Creators from elsewhere call at the door, are won over, and then visit the town.</summary>
public class GuestTests
{
    const int Seventeenth = 16;

    static TalentNPCManager Guests => NPCManager.get.talentNPC;
    static MissionManager Missions => MissionManager.get;

    [Fact]
    public void The_first_guest_calls_on_the_seventeenth_and_waits_where_her_mission_says()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        Assert.Empty(Callers(game, Seventeenth - 1));
        Assert.Empty(Callers(game, Seventeenth + 1));
        game.Visit(SceneType.Home_Basic, 22, Seventeenth - 1);
        game.SleepThroughNight();
        game.Reload();
        // Whatever else it has on its mind can wait.
        game.PlayUntil(
            () =>
                NotificationManager
                    .get.GetNotifications(NotificationQueueType.DroneTalk)
                    .Exists(news => DroneNews.Of(news) is { Text: "_guest_at_the_door", Moment: DroneMoment.InThisPlace }),
            atMost: 5,
            what: "The drone tells of her"
        );
        game.Play(1);

        // Whoever goes out first finds her still there.
        game.Travel(SceneType.Street_CityCenter);
        game.Travel(SceneType.Home_Basic);
        game.Play(1);
        // A parcel neither stands at her feet nor takes the key from her.
        var nana = NPCManager.get.GetNPC(NanaTurbo)!;
        Assert.InRange(Vector3.Distance(nana.Object.Position, game.Scenes.FindObject("Parcels")!.Position), 1.2f, 4);
        Assert.True(nana.Get<InteractiveSpot>()!.IsSought);
        Assert.Contains("eighty-two", game.TalkTo(NanaTurbo)[0]);
        // Nor does anybody else call once she has been let in.
        game.Travel(SceneType.Street_CityCenter);
        game.Travel(SceneType.Home_Basic);
        Assert.Empty(Guests.Present);
        game.Travel(SceneType.Shop_Arcadia);
        Assert.Contains("Beat me", game.TalkTo(NanaTurbo).Single());
    }

    [Fact]
    public void A_visit_that_failed_comes_again_and_one_that_was_won_makes_way_for_the_next()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var variables = DataManager.get.db.Variable;
        Missions.FinishMission(game.OpenMission("guest_nana_cabinet"), success: true);
        Missions.FinishMission(game.OpenMission("guest_nana_game"), success: false);
        variables.SetVariable("guest_nana_game_seen", 1);
        variables.SetVariable("guest_nana_gamepad", 1);
        Assert.Empty(Guests.GetUnlockedTalentsID());

        Assert.Equal([NanaTurbo], Callers(game, Seventeenth));
        Assert.False(Missions.IsCompletedMission("guest_nana_cabinet"));
        Assert.Equal((0, 1), (variables.GetVariable("guest_nana_game_seen"), variables.GetVariable("guest_nana_gamepad")));

        Missions.FinishMission(game.OpenMission("guest_nana_game"), success: true);
        Assert.Equal([NanaTurbo], Guests.GetUnlockedTalentsID());
        Assert.Equal([Mudo], Callers(game, Seventeenth + 28));
    }

    [Theory]
    [InlineData("guest_nana_cabinet", NanaTurbo, SceneType.Shop_Arcadia)]
    [InlineData("guest_mudo_photo", Mudo, SceneType.Street_CityHall)]
    public void A_guest_can_be_reached_while_their_mission_is_open(string mission, ClipcasterID guest, SceneType place)
    {
        using var game = TestGame.StartAt(place, 12);
        Assert.Empty(Guests.Present);
        game.OpenMission(mission);
        game.Play(1);
        if (game.IsTalking)
            game.ReadTalk();

        game.Travel(place);

        Assert.NotEmpty(game.TalkTo(guest));
    }

    [Theory]
    [InlineData("guest_mudo_photo", SceneType.Street_CityHall, "guest_mudo_interview")]
    [InlineData("guest_nimbo_photo", SceneType.Street_CityPort, "guest_nimbo_vlog")]
    public void The_photo_that_a_guest_asks_for_opens_their_next_wish(string mission, SceneType place, string next)
    {
        using var game = TestGame.StartAt(SceneType.Home_Basic, 12);
        game.OpenMission(mission);
        game.Travel(place);
        if (Guests.Present.FirstOrDefault() is { } guest)
            game.StandBefore(guest.Object);

        game.PostPhoto();

        game.PlayUntil(() => Missions.GetOpenMissionByName(next) != null, atMost: 5, what: next);
    }

    [Theory]
    [InlineData("guest_mudo_interview", SceneType.Street_CityCenter, "MudoOnTerrace", "Interview")]
    [InlineData("guest_nimbo_vlog", SceneType.Street_CityPort, "SpotQuay", "FirstVlog")]
    public void The_video_that_a_guest_asks_for_can_be_recorded_where_they_say(string mission, SceneType place, string spot, string screenplay)
    {
        using var game = TestGame.StartAt(SceneType.Home_Basic, 12, Seventeenth);
        game.OpenMission(mission);
        game.Play(1);
        if (game.IsTalking)
            game.ReadTalk();
        game.Travel(place);

        game.StandAt(game.Scenes.FindObject(spot)!.Get<InteractiveSpot>()!);
        game.Press(Key.Space);
        game.ChooseScreenplay(screenplay);
        game.PlayTake();
        var video = game.SaveTake();
        game.ExpectStep(mission, "publish");
        game.Assets.Load<VideoStatusChangedEvent>("VideoPublished")!.Broadcast(new VideoStatusChangedEventData(video));
        game.Play(1);
        if (game.IsTalking)
            game.ReadTalk();

        Assert.True(Missions.IsCompletedMission(mission));
    }

    [Fact]
    public void Mudo_goes_on_copying_whoever_dances_before_him()
    {
        using var game = TestGame.StartAt(SceneType.Home_Basic, 12);
        game.OpenMission("guest_mudo_photo");
        game.Travel(SceneType.Street_CityHall);
        game.Play(6);
        game.Assets.Load<DanceEvent>("DanceStarted")!.Broadcast(new DanceEventData { dance = DataManager.get.db.Dances.Fill()[0] });
        game.Play(5);
        var mudo = Guests.Present.First().Object.GetInParents<CharacterBase>()!;
        for (int second = 0; second < 9; second++)
        {
            game.Play(1);
            Assert.Contains("party", mudo.currentEmotion?.Name);
        }
    }

    [Fact]
    public void Nana_has_to_be_beaten_at_the_cabinet()
    {
        using var game = TestGame.StartAt(SceneType.Home_Basic, 12);
        game.OpenMission("guest_nana_cabinet");
        game.Travel(SceneType.Shop_Arcadia);
        foreach (bool wins in new[] { false, true })
        {
            game.Use("Play Chip Fight");
            var match = FightGameAFKController.Instance!.fightGame!;
            game.PlayUntil(() => match.IsActive);
            match.EndGame(player1Won: wins);
            if (!wins)
                game.WaitForFreeRoam();
            Assert.Equal(wins, Missions.IsCompletedMission("guest_nana_cabinet"));
        }

        game.PlayUntil(() => game.IsTalking, what: "Her next wish");
        Assert.StartsWith("Beaten!", game.ReadTalk()[0]);
    }

    [Fact]
    public void Whoever_cannot_beat_Nana_wins_while_she_knits_with_both_hands()
    {
        using var game = TestGame.StartAt(SceneType.Home_Basic, 12);
        game.OpenMission("guest_nana_cabinet");
        game.Travel(SceneType.Shop_Arcadia);
        for (int match = 1; match <= 4; match++)
        {
            game.Use("Play Chip Fight");
            var fight = FightGameAFKController.Instance!.fightGame!;
            game.PlayUntil(() => fight.IsActive);
            while (match == 4 && fight.IsActive)
            {
                game.Press(Key.Space);
                game.Play(3);
            }
            fight.EndGame(player1Won: false);
            Assert.Equal(match == 4, Missions.IsCompletedMission("guest_nana_cabinet"));
            if (match == 4)
                continue;
            game.WaitForFreeRoam();
            // Many play one match a visit.
            game.Travel(SceneType.Street_CityCenter);
            game.Travel(SceneType.Shop_Arcadia);
        }

        game.PlayUntil(() => game.IsTalking);
        game.ReadTalk();
        game.WaitForFreeRoam();
        game.Use("Play Chip Fight");
        game.PlayUntil(() => FightGameAFKController.Instance!.fightGame!.Player1.lifeAmount < 100, what: "The fighter's fighting back again");
    }

    [Fact]
    public void Nimbos_storm_stands_over_the_port_alone_and_leaves_the_day_as_it_is()
    {
        using var game = TestGame.StartAt(SceneType.Home_Basic, 12);
        game.OpenMission("guest_nimbo_photo");
        foreach (var (place, storms) in new[] { (SceneType.Street_CityPort, true), (SceneType.Street_CityCenter, false) })
        {
            game.Travel(place);
            game.Play(0.2f);
            Assert.Equal(storms, game.Scenes.FindAll<Label>().Single(label => label.Name == "WeatherName").Text != "Sunny");
            bool pours = game.Scenes.FindAll<Precipitation>().Exists(rain => rain.IsActive);
            Assert.Equal(
                (storms, storms, Weather.SunnyInPhiladelphia),
                (pours, WeatherManager.Overhead == Weather.ElectricStorm, DataManager.get.saveGame.weather)
            );
        }
    }

    [Fact]
    public void A_week_has_each_guest_and_each_place_once_and_no_two_visits_in_a_row()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var spots = game.Assets.Load<CityTalentsData>("GuestVisits")!;
        Assert.Empty(spots.GetNextWeekAppearances([]));
        for (int draw = 0; draw < 50; draw++)
        {
            var week = spots.GetNextWeekAppearances([NanaTurbo, Mudo, Nimbo]);
            Assert.Equal((3, 3), (week.DistinctBy(visit => visit.talent_id).Count(), week.DistinctBy(visit => visit.scene).Count()));
            Assert.DoesNotContain(week, visit => week.Exists(other => other != visit && Math.Abs(other.day - visit.day) < 2));
        }
    }

    [Fact]
    public void A_guest_who_was_won_over_is_in_town_on_the_day_that_was_drawn_and_no_other()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        Missions.FinishMission(game.OpenMission("guest_mudo_interview"), success: true);
        game.Play(1);
        game.ReadTalk();
        var seen = new List<EDayOfWeek>();
        for (int day = 7; day < 14; day++)
        {
            TimeManager.get.CheatForceSetTime(day);
            var night = HappnManager.get.Run(HappnManager.get.ProcessEndDay());
            game.PlayUntil(() => night.IsFinished);
            var morning = new GameEventData();
            morning.SetEvent(TimeManager.get.EventDayStarts);
            HappnManager.get.OnBroadcast(morning);
            game.Visit(DataManager.get.db.CityTalents.Fill().Single().scene, 12, day);
            if (Guests.Present.Any())
            {
                seen.Add((EDayOfWeek)(day % 7));
                game.Play(1.5f);
                Assert.True(HasSign());
                Assert.StartsWith("(He", game.TalkTo(Mudo).Single());
                game.Play(0.5f);
                Assert.False(HasSign());
            }
        }
        Assert.Equal([DataManager.get.db.CityTalents.Fill().Single().day], seen);

        bool HasSign() =>
            game
                .Scenes.FindAll<UIWorldTooltipsStoryUnknown>()
                .Any(sign =>
                    sign.IsActive
                    && sign.Position.PivotWorldPoint is { } at
                    && Vector3.Distance(at with { Y = 0 }, Guests.Present.Single().Object.Position) < 0.5f
                );
    }

    static ClipcasterID[] Callers(TestGame game, int day)
    {
        game.Visit(SceneType.Home_Basic, 8, day);
        Guests.LaunchAvailableTalent();
        game.Play(1);
        return [.. Guests.Present.Select(guest => guest.ClipcasterId)];
    }

    [Fact]
    public void Rain_stops_where_Nimbo_is_and_comes_back_without_her()
    {
        using var game = TestGame.StartAt(SceneType.Street_CityPort, 12, day: 9, Weather.Rain);
        // The clock has jumped here, and tells it first.
        game.Play(0.2f);
        NPCManager.get.GetTalentNPCByID(ClipcasterID.Nimbo, createIfNotFound: true);
        game.Play(12);
        Assert.Equal(Weather.SunnyInPhiladelphia, WeatherManager.Overhead);
        game.Travel(SceneType.Street_CityCenter);
        Assert.Equal(Weather.Rain, WeatherManager.Overhead);
    }

    [Fact]
    public void The_rain_that_Nimbo_has_stopped_does_not_come_back_with_a_new_day()
    {
        using var game = TestGame.StartAt(SceneType.Home_Basic, 12, day: 1, Weather.Rain);
        NPCManager.get.GetTalentNPCByID(ClipcasterID.Nimbo, createIfNotFound: true);
        game.Play(12);
        game.SleepThroughNight();
        Assert.Equal(Weather.SunnyInPhiladelphia, WeatherManager.Overhead);
    }
}
