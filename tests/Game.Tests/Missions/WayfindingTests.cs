using Clipcaster.Engine.Interface;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.World;
using static Clipcaster.Game.World.SceneType;

namespace Clipcaster.Game.Tests.Missions;

/// <summary>The maps and the arrow over the door tell where a mission goes on.</summary>
public class WayfindingTests
{
    [Fact]
    public void The_way_out_is_the_first_door_of_the_shortest_way_and_never_that_of_another_home()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        ScenePaths.get!.LockOtherHomePaths(Town.Center);
        (SceneType From, SceneType To, string Way)[] ways =
        [
            (Home_Basic, Bar_Ancla, "Home_Basic_Exit"),
            (Street_CityCenter, Home_Basic, "Home_StreetCenter_Enter"),
            (Street_CityPort, Home_Basic, "StreetPort_Tram"),
            (Street_CityCenter, Street_Beach, "StreetCenter_Tram"),
            (Street_CityCenter, Tomos_Archive, "StreetCenter_Tomos"),
            (Shop_Tomos, Tomos_Archive, "Tomos_Shelf"),
            (Wedding_Garden, CityHall_Office, "Garden_Exit"),
        ];
        Assert.All(ways, row => Assert.Equal(row.Way, ScenePaths.get.GetWayOut(row.From, row.To)?.ToString()));
    }

    [Fact]
    public void A_delivery_leads_to_its_shop_and_then_to_wherever_its_recipient_is()
    {
        using var game = TestGame.StartAt(Home_Basic, 11);
        var missions = MissionManager.get;
        DataManager.get.vidoraChannel.followers = 10;
        TestGame.Person(ClipcasterID.Alcaldesa).Row.ModifyRelationLevel(SocialRelationLevel.Acquaintance);
        missions.AcceptOrder(Enumerable.Range(0, 30).SelectMany(_ => game.DrawOrders()).First(offer => offer is DeliveryLogic));
        var order = missions.Opened.OfType<DeliveryLogic>().Single();
        missions.SetTrackingMission(order, true, missions.CanMissionBeTrackedManually);
        var shop = order.CurrentSpot;
        AssertMapMarks(shop);

        game.Travel(MissionPlaces.SceneOf(shop));
        AssertMapMarks(EMapSpot.hall_office);
        Assert.Equal("StreetCenter_Tram", MarkedIn(Street_CityCenter));
        Assert.Equal("StreetCityHall_Office", MarkedIn(Street_CityHall));
        Assert.Null(MarkedIn(CityHall_Office));

        string? MarkedIn(SceneType place)
        {
            game.Visit(place, 11);
            game.Play(1);
            return GameHost.Current.Scenes.FindAll<MissionSignpost>().Single().Marked?.Name;
        }

        void AssertMapMarks(EMapSpot spot)
        {
            var map = game.OpenScreen<UIWorldMap>("GameStateUIWorldmap").Object;
            game.Play(0.5f);
            var pin = Assert.Single(map.Find("Town")!.Children, child => child.Find("Mission") is { ActiveInHierarchy: true });
            Assert.Equal(MapSpotPin.NameOf(spot), pin.Find("Name")!.GetInChildren<Label>()!.Text);
            map.GetInChildren<UIMapSpotInfo>()!.Show(spot);
            Assert.Equal(order.GetTitle(), map.Find("Missions")!.Get<Label>()!.Text);
            GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
            game.Play(0.5f);
        }
    }
}
