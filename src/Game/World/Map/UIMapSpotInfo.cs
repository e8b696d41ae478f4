using Clipcaster.Engine.Interface;
using Clipcaster.Game.Logic;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.World;

/// <summary>Tells beside a map what a spot is called and what goes on there.</summary>
public sealed class UIMapSpotInfo : Component
{
    /// <summary>So many of a spot's trends fit beside the map; the most popular ones stay.</summary>
    const int MostTrends = 4;

    const int MostMissions = 3;

    [Authored]
    Label spotName = null!;

    [Authored]
    Label description = null!;

    /// <summary>Tells that the player is there.</summary>
    [Authored]
    SceneObject here = null!;

    /// <summary>Names the open missions of the spot, and who has invited the player there.</summary>
    [Authored]
    Label missions = null!;

    [Authored]
    UICommonTrendingPanel trends = null!;

    /// <summary>Shows when there is neither mission nor trend.</summary>
    [Authored]
    SceneObject nothing = null!;

    /// <summary>Its children show the faces of those who are there.</summary>
    [Authored]
    SceneObject people = null!;

    /// <summary>Fills the room that missions and trends leave, with a view of the quarter.</summary>
    [Authored]
    Picture postcard = null!;

    [Authored]
    Dictionary<Town, Sprite> postcards = [];

    static DAO Db => DataManager.get.db;

    /// <summary>The open missions that send the player there, the most urgent first; for a tram stop, anywhere in its quarter.</summary>
    public static IEnumerable<MissionLogic> MissionsAt(EMapSpot spot) =>
        MissionManager.get.Opened.Where(mission => Covers(spot, MissionPlaces.SpotOf(mission))).OrderByDescending(mission => mission.Urgency);

    /// <summary>The friends who wait for the player there today.</summary>
    public static IEnumerable<SocivaPostDB> InvitationsTo(EMapSpot spot) =>
        SocivaPostDBDAO.GetInvitationsForToday().Where(post => MissionPlaces.SpotIn(post.Destination) is { } place && Covers(spot, place));

    public void Show(EMapSpot spot)
    {
        spotName.Text = MapSpotPin.NameOf(spot);
        description.Text = LocaleManager.getLiteral($"_about_{spot}");
        here.SetActive(spot == SceneManager.get.CurrentSpot);
        string[] open =
        [
            .. MissionsAt(spot).Take(MostMissions).Select(Describe),
            .. InvitationsTo(spot).Take(1).Select(post => $"{post.WhoWaits} ({post.Needs})"),
        ];
        missions.Text = string.Join('\n', open);
        missions.Object.SetActive(open.Length > 0);
        trends.UpdateTrends(
            [.. Db.TrendData.All(row => row.enabled && Covers(spot, row.map_spot)).Select(row => row.trend)],
            limit: Math.Max(1, MostTrends - open.Length),
            removeGreys: true
        );
        int rows = open.Length + trends.GetNumTrends();
        nothing.SetActive(rows == 0);
        postcard.Sprite = postcards.GetValueOrDefault(MissionPlaces.QuarterOf(spot));
        postcard.Object.SetActive(rows < 2);
        ShowPeople(spot);
    }

    /// <summary>Its title and, where it cannot be done at this hour, why.</summary>
    static string Describe(MissionLogic mission) =>
        LocaleManager.StripTags(mission.GetTitle())
        + (MissionPlaces.IsWorthTheWay(mission) && !MissionPlaces.HasToWait(mission) ? "" : $" · {MissionPlaces.WhyNotNow(mission)}");

    void ShowPeople(EMapSpot spot)
    {
        var there = NPCManager.get.GetPeopleAt(spot);
        people.SetActive(there.Count > 0);
        foreach (var (index, face) in people.Children.Index())
        {
            face.SetActive(index < there.Count);
            if (index < there.Count)
                IconsManager.get.GetClipcasterIcon(there[index].clipcasterID, face.Get<Picture>());
        }
    }

    /// <summary>A tram stop stands for its whole quarter.</summary>
    static bool Covers(EMapSpot spot, EMapSpot other) =>
        spot == other
        || (spot is EMapSpot.town_center or EMapSpot.town_port or EMapSpot.town_hall && MissionPlaces.QuarterOf(other) == MissionPlaces.QuarterOf(spot));
}
