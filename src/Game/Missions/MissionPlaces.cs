using Clipcaster.Game.Logic;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Missions;

/// <summary>Where a mission sends the player at this hour, for the maps, the log and the arrow over the door.</summary>
public static partial class MissionPlaces
{
    static WorldMapSpotDAO Spots => DataManager.get.db.WorldMapSpot;

    /// <summary>The internal hour with its minutes: 1.5 is half past one.</summary>
    static float HourOfDay => TimeManager.get.Time.Hour + TimeManager.get.Time.Minute / 60f;

    public static SceneType SceneOf(EMapSpot spot) => Spots.GetByID(spot)?.scene ?? SceneType.None;

    /// <summary>The spot of the map that stands for a whole place.</summary>
    public static EMapSpot? SpotIn(SceneType scene)
    {
        foreach (var spot in Spots.Fill())
            if (spot.scene == scene)
                return spot.id;
        return null;
    }

    /// <summary>The part of town in which a spot of the map lies.</summary>
    public static Town QuarterOf(EMapSpot spot) =>
        spot switch
        {
            EMapSpot.home_center => Town.Center,
            EMapSpot.home_port => Town.Port,
            EMapSpot.home_hall => Town.CityHall,
            _ => DataManager.get.db.Scene.GetByID(SceneOf(spot))?.town ?? Town.None,
        };

    /// <summary>The spot of the map that a mission leads to: its own, or that of the person to be found if they are elsewhere, or will be when they are about again.</summary>
    public static EMapSpot SpotOf(MissionLogic mission)
    {
        if (HasLeftItemAtHome(mission))
            return DataManager.HomeIn(DataManager.get.saveGame.current_town);
        var scene = SceneOnArrival(mission) ?? SceneType.None;
        if (scene == SceneType.None && HoursUntilBack(mission) is { } wait)
            scene = NPCManager.get.GetStoryNPCByID(mission.CurrentPerson)!.Walk.GetSceneIn(wait);
        if (scene == SceneType.None || (scene == SceneOf(mission.CurrentSpot) && !IsAwayFromPlace(mission)))
            return mission.CurrentSpot;
        return scene == SceneType.Home_Basic ? DataManager.HomeIn(DataManager.get.saveGame.current_town) : SpotIn(scene) ?? mission.CurrentSpot;
    }

    /// <summary>Whether the player would find the door shut for the rest of the day.</summary>
    public static bool HasClosed(SceneType place) => IsOver(HoursOf(place)) || (TodaysReach.IsLocked(place) && place != SceneManager.get.currentScene);

    /// <summary>Whether whoever does something else first may find the door shut.</summary>
    public static bool ClosesSoon(SceneType place) => IsOver(HoursOf(place), after: 3);

    public static bool OpensLater(SceneType place) => IsAhead(HoursOf(place));

    /// <param name="after">Hours from now, such as those that the way there takes.</param>
    static bool IsOver(ShownHours? hours, float after = 0) => HourOfDay + after >= hours?.InternalEnd;

    /// <inheritdoc cref="IsOver" />
    static bool IsAhead(ShownHours? hours, float after = 0) => HourOfDay + after < hours?.InternalStart;

    /// <summary>The hours for which whoever has yet to ride there is on the way.</summary>
    static float HoursTo(SceneType place) => IsInThisQuarter(place) ? 0 : HoursOfWay;

    /// <summary>The hours of the door behind which a mission goes on, or of the counter in the street where it only wants something from there.</summary>
    static ShownHours? HoursOf(MissionLogic mission)
    {
        var spot = SpotOf(mission);
        bool isForCounter = mission.CurrentPerson == ClipcasterID.None && mission.CurrentStep?.thing == null;
        return (isForCounter ? Spots.GetByID(spot)?.OpenHours : null) ?? HoursOf(SceneOf(spot));
    }

    /// <summary>The opening hours of a place; null if it never closes or the player is inside.</summary>
    static ShownHours? HoursOf(SceneType place) => place == SceneManager.get.currentScene ? null : DataManager.get.db.Scene.GetByID(place)?.OpenHours;
}
