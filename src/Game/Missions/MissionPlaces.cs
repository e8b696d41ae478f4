using Clipcaster.Game.Logic;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Missions;

/// <summary>Where a mission sends the player at this hour, for the maps, the log and the arrow over the door.</summary>
public static class MissionPlaces
{
    static WorldMapSpotDAO Spots => DataManager.get.db.WorldMapSpot;

    public static SceneType SceneOf(EMapSpot spot) => Spots.GetByID(spot)?.scene ?? SceneType.None;

    /// <summary>Its own spot, unless the person to be found is out and about somewhere else.</summary>
    public static EMapSpot SpotOf(MissionLogic mission)
    {
        var scene = NPCManager.get.GetStoryNPCByID(mission.CurrentPerson)?.Walk.GetScene() ?? SceneType.None;
        if (scene == SceneType.None || scene == SceneOf(mission.CurrentSpot))
            return mission.CurrentSpot;
        return scene == SceneType.Home_Basic
            ? DataManager.HomeIn(DataManager.get.saveGame.current_town)
            : Spots.First(spot => spot.scene == scene)?.id ?? mission.CurrentSpot;
    }
}
