using Clipcaster.Game.Missions;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.World;

/// <summary>The spots of the world map that the player has found.</summary>
public sealed class WorldMapManager
{
    static WorldMapDataDAO Table => DataManager.get.db.WorldMapData;

    /// <param name="includeMissions">Adds the spots of open missions and invitations, as unseen rows that are not stored.</param>
    public List<WorldMapData> GetAllMapData(bool onlyNews, bool includeMissions)
    {
        var spots = Table.All(row => !onlyNews || !row.viewed);
        if (includeMissions && MissionManager.get.Opened is { } missions)
            foreach (
                var spot in missions
                    .Select(MissionPlaces.SpotOf)
                    .Concat(SocivaPostDBDAO.GetInvitations().Select(post => MissionPlaces.SpotIn(post.Destination) ?? EMapSpot.None))
            )
                if (spot != EMapSpot.None && !spots.Exists(row => row.map_spot == spot))
                    spots.Add(new WorldMapData { map_spot = spot });
        spots.RemoveAll(row => IsScooterStop(row.map_spot) || IsFormerHome(row.map_spot));
        return spots;
    }

    public void AddMapSpot(EMapSpot spot, bool sendNotification)
    {
        if (spot == EMapSpot.None || Table.First(row => row.map_spot == spot) != null)
            return;
        bool isHere = SceneManager.get.CurrentSpot == spot;
        Table.Save(new WorldMapData { map_spot = spot, viewed = isHere });
        if (Gates.MapApp.IsSet && !isHere && sendNotification)
            NotificationManager.get.AddAppBadge(WorldStates.Map);
    }

    // It stays in the save after a move, and counts again for whoever moves back.
    static bool IsFormerHome(EMapSpot spot) =>
        spot is EMapSpot.home_center or EMapSpot.home_port or EMapSpot.home_hall && spot != DataManager.HomeIn(DataManager.get.saveGame.current_town);

    // The map has no pins for them, though a save may know them.
    static bool IsScooterStop(EMapSpot spot) =>
        spot
            is EMapSpot.center_scooter_n
                or EMapSpot.center_scooter_s
                or EMapSpot.port_scooter_n
                or EMapSpot.port_scooter_s
                or EMapSpot.hall_scooter_n
                or EMapSpot.hall_scooter_s;
}
