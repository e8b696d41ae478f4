using System.Numerics;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Navigation;
using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.WholeGame;

/// <summary>Guests, festivals, a courtship, and the hackers.</summary>
sealed partial class Resident
{
    const int Seventeenth = 16;

    public void MeetTheFirstGuest()
    {
        AnswerTheDoor(ClipcasterID.NanaTurbo);
        GoTo(SceneType.Shop_Arcadia);
        WinAtTheCabinet();
        runner.Settle();
        GoTo(SceneType.Home_Basic);
        hands.Use(TestGame.Piece("Workbench_Gaming").Object.GetAllInChildren<InteractiveSpot>().First(spot => spot.Get<PositionAnchor>() != null).Object);
        game.WaitForScreen<UIGameSelection>();
        game.Press(Key.Enter);
        Record("Gameplay");
        PublishFor(ClipcasterID.NanaTurbo);
    }

    public void MeetTheOtherGuests()
    {
        AnswerTheDoor(ClipcasterID.Mudo);
        GoTo(SceneType.Street_CityHall);
        game.StandBefore(NPCManager.get.GetNPC(ClipcasterID.Mudo)!.Object);
        game.PostPhoto();
        runner.Settle();
        GoTo(SceneType.Street_CityCenter);
        runner.RecordAt("MudoOnTerrace", "Interview");
        PublishFor(ClipcasterID.Mudo);

        AnswerTheDoor(ClipcasterID.Nimbo);
        GoTo(SceneType.Street_CityPort);
        game.PostPhoto();
        runner.Settle();
        runner.RecordAt("SpotQuay", "FirstVlog");
        PublishFor(ClipcasterID.Nimbo);

        // From now on they come to town once a week.
        WakeUpOnMonday();
        var visit = Data.db.CityTalents.Fill().MaxBy(visit => visit.day)!;
        WakeUpOn(runner.Day + (int)visit.day);
        GoTo(visit.scene);
        game.TalkTo(visit.talent_id);
        runner.Settle();
    }

    public void GoToEveryFestival()
    {
        (int Season, int Day, SceneType Place, TrendName Trend)[] year =
        [
            (0, 14, SceneType.Shop_Arcadia, TrendName.OracleQueue),
            (0, 21, SceneType.Street_CityCenter, TrendName.BalconyDay),
            (1, 6, SceneType.Street_Beach, TrendName.SardineBall),
            (1, 20, SceneType.Street_Beach, TrendName.TrashtagChallenge),
            (2, 7, SceneType.Shop_Arcadia, TrendName.ArcadiaCup),
            (2, 27, SceneType.Bar_Ancla, TrendName.BadCostumes),
            (3, 13, SceneType.Street_CityPort, TrendName.SoupSummit),
            (3, 28, SceneType.Street_CityHall, TrendName.LastTram),
        ];
        int newYear = (runner.Day / (4 * Season) + 1) * 4 * Season;
        foreach (var festival in year)
        {
            WakeUpOn(newYear + festival.Season * Season + festival.Day - 1);
            GoTo(festival.Place, 18);
            Assert.Contains(festival.Trend, Data.trends.GetSceneTrends(PlayerManager.get.Player!.Position, null));
        }
        game.Press(Key.B);
        game.WaitForState(MinigameStates.Dancing);
        hands.GoBack();
    }

    /// <summary>A talk and a coffee a week, and whatever he asks for.</summary>
    public void MarryXavier()
    {
        Data.vidoraChannel.AddFollowers(1_000_000);
        var xavier = Data.db.Clipcaster.GetByID(ClipcasterID.Xavier)!;
        for (int weeks = 0; xavier.relation_level != SocialRelationLevel.Married; weeks++)
        {
            Assert.True(weeks < 40, $"Xavier stays {xavier.relation_level} at {xavier.relation_points}.");
            WakeUpOnMonday();
            if (Data.db.SocivaPostDB.First(post => post is { clipcaster: ClipcasterID.Xavier, date_teleport_scene: not SceneType.None }) != null)
            {
                GoOnADate(xavier.relation_level);
                continue;
            }
            GoTo(SceneType.Street_CityCenter, 11);
            var (shop, present) = Missions.IsActiveMission("friend_xavier") ? ("PanSol", "item_food_sandwich") : ("Molino", "item_food_coffee");
            Buy(shop, present);
            GoTo(SceneType.Street_CityHall, 14);
            game.TalkTo(ClipcasterID.Xavier);
            runner.Settle();
            game.HandTo(ClipcasterID.Xavier, present);
            runner.Settle();
        }
        Assert.True(Data.db.ReactionUnlocked.IsUnlocked("FriendXavier") && Missions.IsCompletedMission("friend_xavier"));
    }

    public void BeHacked()
    {
        for (int nights = 0; !Missions.IsActiveMission("side_gulls"); nights++)
        {
            Assert.True(nights < 150, "The hackers never come.");
            runner.Sleep();
            if (Data.hackerEffects.currentHackerEffect != HackerEffect.None)
                LetTheHourStrike(18);
        }
    }

    void GoOnADate(SocialRelationLevel level)
    {
        GoTo(level == SocialRelationLevel.Mate ? SceneType.Street_CityPort : SceneType.Street_CityCenter);
        if (level == SocialRelationLevel.BestFriend)
            Buy("PanSol", "item_picnic");
        if (level == SocialRelationLevel.Mate)
            Buy("Stall", "item_ring");
        GoTo(SceneType.Home_Basic, 19);
        OpenApp("Sociva");
        hands.PressAll(Key.Down);
        game.Click(LocaleManager.getLiteral("_ui_sociva_accept_date"));
        game.PlayUntil(() => GameStateManager.get.OrNull()?.IsInHeartScene == true, what: $"The date as {level}");
        runner.Settle();
    }

    void AnswerTheDoor(ClipcasterID guest)
    {
        WakeUpOn((runner.Day + Season - Seventeenth) / Season * Season + Seventeenth);
        var caller = NPCManager.get.GetNPC(guest)!.Object;
        Assert.InRange(Vector3.Distance(caller.Position, game.Scenes.FindObject("Home_Basic_Exit")!.Position), 1, 3.5f);
        Assert.True(NavigationWorld.SamplePosition(caller.Position, 0.1f, out _), $"{guest} stands in the furniture.");
        hands.Use(caller);
        game.ReadTalk();
        runner.Settle();
    }

    void PublishFor(ClipcasterID guest)
    {
        runner.PublishAll();
        runner.Settle();
        Assert.True(Data.db.ReactionUnlocked.IsUnlocked("Guest" + guest));
    }
}
