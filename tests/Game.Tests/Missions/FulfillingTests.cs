using System.Numerics;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Navigation;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Items;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.Missions;

/// <summary>Whatever an order may ask for can be done by playing.</summary>
public class FulfillingTests
{
    static MissionManager Missions => MissionManager.get;
    static DataManager Data => DataManager.get;

    /// <summary>Takes on this order on a day on which nothing else is in.</summary>
    static OrderLogic Accept(TestGame game, string name, TrendName about)
    {
        foreach (var row in Data.db.TrendData.Fill())
            (row.GetVariation().current_quality, row.GetVariation().forced_quality) = (row.trend == about ? 3 : 0, -1);
        Missions.AcceptOrder(Enumerable.Range(0, 40).SelectMany(_ => game.DrawOrders()).First(offer => offer.Name == name));
        return (OrderLogic)Missions.GetOpenMissionByName(name)!;
    }

    static void StandNear(TestGame game, TrendName trend)
    {
        if (game.Scenes.FindAll<InterestObject>().Find(thing => thing.trends?.Contains(trend) == true) is not { } sight)
            return;
        Assert.True(NavigationWorld.SamplePosition(sight.Object.Position with { Y = 0 }, 4, out var ground));
        PlayerManager.get.ThirdPersonCharacter!.Warp(ground.Position, Quaternion.Identity);
        game.Play(0.5f);
    }

    [Fact]
    public void Every_place_that_can_be_asked_for_is_in_a_photo_taken_where_its_order_leads()
    {
        using var game = TestGame.StartAt(SceneType.Home_Basic, 13, day: 3);
        Data.drone.AddFeature(Inventory.LoadItemPrefab("item_dronefeature_stealth"));
        var wanted = Data.db.TrendData.All(row => row.type == TrendType.Location && row.order_preferred_assigner != ClipcasterID.None);
        foreach (var place in wanted.GroupBy(row => MissionPlaces.SceneOf(row.map_spot)))
        {
            game.Visit(place.Key == SceneType.None ? SceneType.Home_Basic : place.Key, 13, day: 3);
            foreach (var row in place)
            {
                StandNear(game, row.trend);
                Assert.Contains(row.trend, Data.trends.GetSceneTrends(PlayerManager.get.Player!.Position, null));
                Assert.True(Data.drone.CanRecord(showNotificationError: false), $"The drone cannot film {row.trend}.");
                Assert.True(row.capturable || place.Key == SceneType.None, $"A photo does not catch {row.trend}.");
            }
        }
    }

    [Fact]
    public void A_sight_is_photographed_in_town_and_streamed_from_home()
    {
        using var game = TestGame.StartAt(SceneType.Street_CityPort, 13, day: 3);
        Data.vidoraChannel.followers = 5000;
        Data.db.Variable.SetVariable(Gates.StreamingAtBenches, 1);
        var order = Accept(game, "order_streemo", TrendName.Lighthouse);
        StandNear(game, TrendName.Lighthouse);
        game.PostPhoto();
        game.Travel(SceneType.Home_Basic);
        game.AnswerLines(game.BeginStream());
        game.WaitForStreamResult();
        game.Press(Key.Enter);
        game.PlayUntil(() => order.missionState!.successful, atMost: 5);
    }

    [Fact]
    public void A_console_is_filmed_with_one_of_its_games_and_the_order_then_leads_to_the_editor()
    {
        using var game = TestGame.StartAt(SceneType.Home_Basic, 13, day: 3);
        game.Give("Workbench_Gaming", InventorySpace.HomeSpace);
        ScreenOpeners.StockGames();
        Screenplay.Load("Gameplay")!.levels[0].nReactEvts = 3;
        var order = Accept(game, "order_vidora_small", TrendName.Alari);
        GameStateManager.get.ChangeGameState("GameStateCapturableGaming");
        game.WaitForScreen<UIGameSelection>();
        game.Press(Key.Enter);
        game.ChooseScreenplay("Gameplay");
        game.PlayTake();
        game.SaveTake();
        Assert.Equal(EMapSpot.home_center, order.CurrentSpot);
        Assert.Contains("publish it", order.GetNextStep());

        new Newcomer(game).Publish();
        Assert.True(order.missionState!.successful);
    }

    [Theory]
    [InlineData(5, Weather.SunnyInPhiladelphia)]
    [InlineData(2, Weather.Rain)]
    public void Whoever_may_wait_for_a_package_is_out_and_about_in_the_afternoon(int day, Weather weather)
    {
        using var game = TestGame.StartAt(SceneType.Home_Basic, 15, day, weather);
        Assert.All(
            Data.db.Clipcaster.All(person => person.availableForOrders && person.isStoryNPC),
            person => Assert.NotEqual(SceneType.None, TestGame.Person(person.id).Walk.GetScene())
        );
    }
}
