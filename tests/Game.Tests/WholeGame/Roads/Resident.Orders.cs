using Clipcaster.Engine.Input;
using Clipcaster.Game.Logic;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Trends;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.WholeGame;

/// <summary>One order of each kind, as the mornings bring them.</summary>
sealed partial class Resident
{
    static readonly Dictionary<TrendName, (SceneType Place, string Spot)> streets = new()
    {
        [TrendName.DownTown] = (SceneType.Street_CityCenter, "SpotTramStop"),
        [TrendName.Port] = (SceneType.Street_CityPort, "SpotQuay"),
        [TrendName.HallPlaza] = (SceneType.Street_CityHall, "SpotFountain"),
        [TrendName.Beach] = (SceneType.Street_Beach, "SpotShore"),
        [TrendName.Garden] = (SceneType.Wedding_Garden, "SpotPergola"),
    };

    public void DeliverAnOrder()
    {
        var order = WaitForOrder(offer => offer is DeliveryLogic);
        GoTo(MissionPlaces.SceneOf(order.CurrentSpot), 17);
        GoTo(MissionPlaces.SceneOf(MissionPlaces.SpotOf(order)), 17);
        game.HandTo(order.Applicant, "item_order_package");
        runner.Settle();
        Assert.True(order.missionState!.successful);
    }

    public void FilmToOrder()
    {
        var video = WaitForOrder("order_vidora_large");
        Vlog(video.trendsRequired[0]);
        Assert.True(video.missionState!.successful);

        var views = WaitForOrder("order_vidora_views_large");
        // Short takes are seen by fewer, and a spot is good for one a day: a photo brings the street home for another.
        for (int days = 0; days < 2; days++)
        {
            Vlog(views.trendsRequired[0]);
            GoTo(streets[views.trendsRequired[0]].Place);
            game.PostPhoto();
            RecordAtTheComputer();
            runner.PublishAll();
            WakeUpOn(runner.Day + 1);
        }
        Assert.True(views.missionState!.successful);

        var stream = WaitForOrder("order_streemo");
        GoTo(MissionPlaces.SceneOf(stream.CurrentSpot));
        game.PostPhoto();
        GoTo(SceneType.Home_Basic, 14);
        hands.UseComputer(Key.Digit3);
        Stream("LiveChat");
        Assert.True(stream.missionState!.successful);
    }

    void Vlog(TrendName street)
    {
        GoTo(streets[street].Place);
        runner.RecordAt(streets[street].Spot, "FirstVlog");
        runner.PublishAll();
    }

    OrderLogic WaitForOrder(string kind) => WaitForOrder(offer => offer.Name == kind && streets.ContainsKey(offer.trendsRequired[0]));

    OrderLogic WaitForOrder(Predicate<OrderLogic> suits)
    {
        int patience = runner.Day + 4 * Season;
        do WakeUpOn(runner.Day + 1);
        while (!Missions.NewDailyOrders.Exists(suits) && runner.Day < patience);
        int place = Missions.NewDailyOrders.FindIndex(suits);
        Assert.True(place >= 0, "A year brings no such order.");
        OpenApp("Orders");
        hands.PressAll([.. Enumerable.Repeat(Key.Down, place), Key.Space]);
        hands.GoBack();
        return (OrderLogic)Assert.Single(Missions.GetOpenedMissions(MissionType.Order));
    }
}
