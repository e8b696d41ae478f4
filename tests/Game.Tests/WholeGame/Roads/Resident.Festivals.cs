using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Items;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.WholeGame;

/// <summary>A year of festivals, and what there is to do at each.</summary>
sealed partial class Resident
{
    public void GoToEveryFestival()
    {
        (int Season, int Day, SceneType Place, TrendName Trend, Action Deed)[] year =
        [
            (0, 14, SceneType.Shop_Arcadia, TrendName.OracleQueue, JoinTheQueue),
            (0, 21, SceneType.Street_CityCenter, TrendName.BalconyDay, PassOnSunflowers),
            (1, 6, SceneType.Street_Beach, TrendName.SardineBall, () => LearnFromZiggy(DanceID.Swish)),
            (1, 20, SceneType.Street_Beach, TrendName.TrashtagChallenge, ClearTheBeach),
            (2, 7, SceneType.Shop_Arcadia, TrendName.ArcadiaCup, WinTheCup),
            (2, 27, SceneType.Bar_Ancla, TrendName.BadCostumes, DressUp),
            (3, 13, SceneType.Street_CityPort, TrendName.SoupSummit, BringASoup),
            (3, 28, SceneType.Street_CityHall, TrendName.LastTram, PoseWithTheTown),
        ];
        int newYear = (runner.Day / (4 * Season) + 1) * 4 * Season;
        foreach (var festival in year)
        {
            WakeUpOn(newYear + festival.Season * Season + festival.Day - 1);
            ThrowAwayShopping();
            GoTo(festival.Place, festival.Place == SceneType.Bar_Ancla ? 21 : 15);
            SendPassersbyHome();
            Assert.Contains(festival.Trend, Data.trends.GetSceneTrends(PlayerManager.get.Player!.Position, null));
            RecordAt(game.Scenes.FindAll<MapPin>().Single(pin => pin.Name == "RecordingSpot"), "FirstVlog", festival.Trend);
            festival.Deed();
            PublishAll();
        }
        game.Press(Key.B);
        game.WaitForState(MinigameStates.Dancing);
        game.Play(0.5f);
        game.Click(game.Scenes.FindAll<RadialMenuOption>()[0].Get<Area>()!);
        game.Play(0.5f);
        Assert.Contains(Data.db.Dances.Fill(), dance => PlayerManager.get.animator!.IsPlaying("Dance" + dance.id));
        game.Press(Key.D);
        runner.Settle();
    }

    void JoinTheQueue()
    {
        const string Game = "item_videogame_oraclemountain_01";
        game.TalkTo(ClipcasterID.Teo);
        Say("Who's last?");
        Assert.InRange(PricePaid("Counter", Game), 0.5f, 0.76f);
    }

    void PassOnSunflowers()
    {
        Chat(ClipcasterID.Paloma);
        Assert.Equal(1, game.Count("item_gift_sunflowers"));
        Chat(ClipcasterID.Dimitri);
        Assert.Equal(0, game.Count("item_gift_sunflowers"));
    }

    void ClearTheBeach()
    {
        // The scooter permit may have run out, and then he speaks of that first.
        Chat(ClipcasterID.Iker);
        foreach (var litter in game.Scenes.FindAll<PickItem>().Where(find => find.Name == "Litter"))
        {
            UseSpotOf(litter);
            game.Play(2.5f);
        }
        BePaidBy(ClipcasterID.Iker, 100);
    }

    void WinTheCup()
    {
        game.PlayUntil(() => FightGameAFKController.Instance!.Get<InteractiveContextual>()!.CanEnter, 60, "The cabinet's being free");
        WinAtTheCabinet();
        runner.Settle();
        BePaidBy(ClipcasterID.Teo, 150);
    }

    void DressUp()
    {
        Chat(ClipcasterID.Balta);
        PutOn("Mask", "item_mask_hero");
        LearnFromZiggy(DanceID.ExageratedRunning);
    }

    void BringASoup()
    {
        Buy("Marea", "item_food_soup");
        Chat(ClipcasterID.Reme);
        Assert.Equal(0, game.Count("item_food_soup"));
    }

    void PoseWithTheTown()
    {
        game.TalkTo(ClipcasterID.Alcaldesa);
        game.Answer("Everybody say Buenaluz!");
        game.WaitForScreen<UISocivaEditor>();
        game.Play(0.5f);
        game.Click("Publish");
        game.WaitForScreen<UISociva>();
        hands.GoBack();
        Assert.Contains(TrendName.LastTram, Data.trends.DailyTrends);
    }

    void LearnFromZiggy(DanceID dance)
    {
        Assert.DoesNotContain(Data.db.DancesUnlocked.Fill(), row => row.dance_id == dance);
        Chat(ClipcasterID.Ziggy);
        Assert.Contains(Data.db.DancesUnlocked.Fill(), row => row.dance_id == dance);
    }

    void BePaidBy(ClipcasterID person, int coins)
    {
        float before = Data.money.GetMoney();
        Chat(person);
        Assert.InRange(Data.money.GetMoney(), before + coins - 1, float.MaxValue);
    }
}
