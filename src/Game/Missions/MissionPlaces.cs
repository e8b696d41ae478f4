using Clipcaster.Game.Channels;
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.Items;
using Clipcaster.Game.Logic;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Missions;

/// <summary>Where a mission sends the player at this hour, for the maps, the log and the arrow over the door.</summary>
public static class MissionPlaces
{
    /// <summary>As long as this stays the same, so does what <see cref="WhyNotNow"/> tells.</summary>
    public readonly record struct Whereabouts(
        EMapSpot Spot,
        SceneType? PersonIn,
        SceneType? PersonLeavesFor,
        SceneType PlayerIn,
        bool HasClosed,
        bool OpensLater,
        bool IsTooDark,
        bool HasWrongWeather,
        bool IsDroneBarred,
        string? DroneFault,
        bool IsGathered,
        bool IsOnTheWay,
        bool IsAsUsual
    );

    const int MinutesShown = 15;

    /// <summary>Hours by which one looks past a full hour, so that its routines have begun.</summary>
    const float Moment = 0.02f;

    /// <summary>Hours in which somebody gets from one place to the next.</summary>
    const float OnFoot = 0.5f;

    static WorldMapSpotDAO Spots => DataManager.get.db.WorldMapSpot;

    public static SceneType SceneOf(EMapSpot spot) => Spots.GetByID(spot)?.scene ?? SceneType.None;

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
        var scene = SceneOnArrival(mission) ?? SceneType.None;
        if (scene == SceneType.None && HoursUntilBack(mission) is { } wait)
            scene = NPCManager.get.GetStoryNPCByID(mission.CurrentPerson)!.Walk.GetSceneIn(wait);
        if (scene == SceneType.None || (scene == SceneOf(mission.CurrentSpot) && !IsAwayFromPlace(mission)))
            return mission.CurrentSpot;
        return scene == SceneType.Home_Basic ? DataManager.HomeIn(DataManager.get.saveGame.current_town) : SpotIn(scene) ?? mission.CurrentSpot;
    }

    /// <summary>Whether the player would find the door shut for the rest of the day.</summary>
    public static bool HasClosed(SceneType place) => IsOver(HoursOf(place)) || (TodaysReach.IsLocked(place) && place != SceneManager.get.currentScene);

    static bool HasClosed(MissionLogic mission) => IsOver(HoursOf(mission)) || HasClosed(SceneOf(SpotOf(mission)));

    /// <summary>Whether whoever does something else first may find the door shut.</summary>
    public static bool ClosesSoon(SceneType place)
    {
        const int Soon = 3;
        return TimeManager.get.Time.Hour >= HoursOf(place)?.InternalEnd - Soon;
    }

    public static bool OpensLater(SceneType place) => IsAhead(HoursOf(place));

    /// <summary>Whether the drone is to film there, in the open, and would see nothing.</summary>
    public static bool IsTooDark(MissionLogic mission) => IsTooDarkIn(0, SceneOf(SpotOf(mission)), mission);

    /// <summary>Whether going there still leads to something today. It gets dark only once a day.</summary>
    public static bool IsPossibleToday(MissionLogic mission) =>
        !HasClosed(mission)
        && !IsTooDark(mission)
        && !HasWrongWeather(mission)
        && !IsDroneBarred(mission)
        && FaultOfDrone(mission) == null
        && !IsGathered(mission)
        && (SceneOnArrival(mission) != SceneType.None || HoursUntilBack(mission) != null);

    /// <summary>Whether a door is still shut, or the person not about yet.</summary>
    public static bool HasToWait(MissionLogic mission) => IsAhead(HoursOf(mission)) || SceneOnArrival(mission) == SceneType.None;

    /// <summary>Whether somebody is about, and not behind a door that is shut.</summary>
    public static bool CanBeMet(ClipcasterID id) =>
        SceneWith(id) is not (null or SceneType.None) and var place && !HasClosed(place.Value) && !OpensLater(place.Value);

    public static Whereabouts WhereaboutsOf(MissionLogic mission) =>
        new(
            SpotOf(mission),
            SceneWithPerson(mission),
            LeavesSoonFor(mission),
            SceneManager.get.currentScene,
            HasClosed(mission),
            IsAhead(HoursOf(mission)),
            IsTooDark(mission),
            HasWrongWeather(mission),
            IsDroneBarred(mission),
            FaultOfDrone(mission),
            IsGathered(mission),
            IsOnTheWay(mission),
            IsAsUsual(mission)
        );

    /// <summary>False while rain, a Sunday, a festival or a job keeps the person from the place where the step says that they are at this hour, or next.</summary>
    public static bool IsAsUsual(MissionLogic mission)
    {
        var place = SceneOf(mission.CurrentSpot);
        return NPCManager.get.GetStoryNPCByID(mission.CurrentPerson)?.Walk is not { } walk
            || (
                !IsAwayFromPlace(mission)
                && (place == SceneType.None || (walk.UsualScene != place && !walk.StaysAwayFrom(place)) || SceneWith(mission.CurrentPerson) == place)
            );
    }

    /// <summary>Tells the player why going where the step says is of no use at this hour; null if it is.</summary>
    public static string? WhyNotNow(MissionLogic mission)
    {
        if (FaultOfDrone(mission) is { } fault)
            return LocaleManager.getLiteral(fault);
        bool isAway = SceneWithPerson(mission) == SceneType.None;
        var next = LeavesSoonFor(mission);
        if ((isAway || (next != SceneType.None && next == SceneOf(mission.CurrentSpot))) && HoursUntilBack(mission) is { } wait)
            return LocaleManager.getLiteral("_ui_quest_back_at", NameOfPerson(mission), InHours(wait).GetHourString(MinutesShown));
        if (isAway)
            return LocaleManager.getLiteral("_ui_quest_not_about", NameOfPerson(mission));
        if (next != null)
            return LocaleManager.getLiteral("_ui_quest_leaves_at", NameOfPerson(mission), InHours(UntilFullHour).GetHourString(MinutesShown));
        var (place, hours) = (SceneOf(SpotOf(mission)), HoursOf(mission));
        bool isAsTold = place == SceneOf(mission.CurrentSpot) && !IsAwayFromPlace(mission);
        return HasWrongWeather(mission)
                ? LocaleManager.getLiteral("_ui_quest_weather", LocaleManager.getLiteral($"_common_weather_{mission.CurrentStep!.weather}"))
            : IsTooDark(mission) ? LocaleManager.getLiteral("_ui_quest_too_dark")
            : HasClosed(mission) ? LocaleManager.getLiteral("_ui_quest_closed")
            : IsAhead(hours) ? LocaleManager.getLiteral("_ui_quest_opens_at", GameDateTime.GetHourString(hours!.Value.Start.Hour, 1))
            : IsDroneBarred(mission) ? LocaleManager.getLiteral("_ui_quest_no_drones", NameOf(place))
            : IsGathered(mission) ? LocaleManager.getLiteral("_ui_quest_gathered")
            : IsOnTheWay(mission) && isAsTold ? LocaleManager.getLiteral("_ui_quest_on_the_way", NameOfPerson(mission))
            : IsOnTheWay(mission) ? LocaleManager.getLiteral("_ui_quest_on_the_way_to", NameOf(place))
            : isAsTold || mission.CurrentStep == null ? null
            : place == SceneManager.get.currentScene ? LocaleManager.getLiteral("_ui_quest_here", NameOfPerson(mission))
            : LocaleManager.getLiteral("_ui_quest_elsewhere", NameOf(place));

        static string NameOf(SceneType place) => LocaleManager.getLiteral(DataManager.get.db.Scene.GetByID(place)!.locale_name);
    }

    /// <summary>Hours until the next full hour of this day at which somebody who is not about now can be found, no door is shut before them, and the drone can film them if it is to.</summary>
    static float? HoursUntilBack(MissionLogic mission)
    {
        var clock = TimeManager.get;
        if (NPCManager.get.GetStoryNPCByID(mission.CurrentPerson)?.Walk is not { } walk)
            return null;
        float now = clock.Time.Hour + clock.Time.Minute / 60f;
        // Whoever is due at this very hour may still be on the doorstep.
        if (clock.Time.Minute < MinutesShown && CanMeetIn(Moment))
            return Moment;
        for (float hour = clock.Time.Hour + 1 + Moment; hour < clock.HoursPerDay; hour++)
            if (CanMeetIn(hour - now))
                return hour - now;
        return null;

        bool CanMeetIn(float wait) =>
            walk.GetSceneIn(wait) is not SceneType.None and var place
            && (HoursOf(place) is not { } open || (now + wait >= open.InternalStart && now + wait < open.InternalEnd))
            && !IsTooDarkIn(wait, place, mission)
            && !IsDroneBarredFrom(place, mission)
            && MayMeetIn(place, mission)
            && MayMeetIn(walk.GetSceneIn(wait - OnFoot), mission);
    }

    static bool IsTooDarkIn(float hours, SceneType place, MissionLogic mission) =>
        TakesDrone(mission) && !DataManager.get.drone.SeesOutdoorsIn(hours) && DataManager.get.db.Scene.GetByID(place) is { is_outdoors: true };

    /// <summary>Whether the person to be photographed is where the drone is not let in, as in a bookshop on a rainy day.</summary>
    static bool IsDroneBarred(MissionLogic mission) => IsDroneBarredFrom(SceneOf(SpotOf(mission)), mission);

    static bool IsDroneBarredFrom(SceneType place, MissionLogic mission) =>
        TakesDrone(mission) && DataManager.get.db.Scene.GetByID(place) is { } row && !TodaysReach.LetsDroneIn(row);

    /// <summary>What the player is told of a drone that cannot film, where the mission takes one. In snow, a repair alone would not last to the next corner.</summary>
    static string? FaultOfDrone(MissionLogic mission)
    {
        var drone = DataManager.get.drone;
        if (!TakesDrone(mission))
            return null;
        if (drone.DroneState == ItemState.Broken)
            return drone.IsHarmedBy(DataManager.get.saveGame.weather) ? "_ui_quest_drone_weather" : "_ui_quest_drone_broken";
        return IsToBeRecorded(mission) && drone.DroneFreeMemory < 1 ? "_ui_quest_drone_full" : null;
    }

    /// <summary>Whether the drone has to remember a take. It needs no room for photos and streams.</summary>
    static bool IsToBeRecorded(MissionLogic mission) =>
        mission is VideoRequestLogic { channelType: ChannelType.vidora } || mission.CurrentStep is { screenplay: not null };

    static bool TakesDrone(MissionLogic mission) => mission is VideoRequestLogic { IsToBeShot: true } || mission.CurrentStep is { needsLight: true };

    /// <summary>Hours until the nearest full hour, at which people set out. On the stroke they are still there.</summary>
    static float UntilFullHour => (TimeManager.get.Time.Minute < 30 ? 0 : 1) - TimeManager.get.Time.Minute / 60f + Moment;

    static GameDateTime InHours(float hours) => new(TimeManager.get.Time.Value + hours / TimeManager.get.HoursPerDay);

    /// <summary>The person is walking to another place, out of sight. Whoever went to meet them would pass them in the tram.</summary>
    static bool IsOnTheWay(MissionLogic mission) =>
        NPCManager.get.GetStoryNPCByID(mission.CurrentPerson)?.Walk is { } walk
        && walk.IsFollowingPath()
        && !walk.IsInScene(walk.GetSceneOfDestination())
        && !walk.IsInScene(SceneManager.get.currentScene);

    /// <summary>Who is at a festival in their own street, or only walks through it, is not at their stall there.</summary>
    static bool IsAwayFromPlace(MissionLogic mission) =>
        HappnManager.get.FindVisit(mission.CurrentPerson, TimeManager.get.Time) != null
        || SceneWith(mission.CurrentPerson) != NPCManager.get.GetStoryNPCByID(mission.CurrentPerson)?.Walk.GetSceneOfDestination();

    /// <summary>Whether the player has picked up all that lay about today of what the step wants.</summary>
    static bool IsGathered(MissionLogic mission) => mission.CurrentStep?.thing is { } thing && DataManager.get.HasTakenAll(thing);

    /// <summary>Where the person will be off to before the player, who is in another part of town or before a door that has closed, could be with them; nowhere if they go home.</summary>
    static SceneType? LeavesSoonFor(MissionLogic mission)
    {
        const float HoursOfRide = 0.3f;
        var place = SceneWithPerson(mission) ?? SceneType.None;
        if (place == SceneType.None || (IsInThisQuarter(place) && !HasClosed(place)))
            return null;
        var next = NPCManager.get.GetStoryNPCByID(mission.CurrentPerson)!.Walk.GetSceneIn(HoursOfRide);
        return next == place ? null
            : MayMeetIn(next, mission) ? next
            : SceneType.None;
    }

    /// <summary>Where the player would find the person, or nowhere; null if the mission names none.</summary>
    static SceneType? SceneOnArrival(MissionLogic mission) => LeavesSoonFor(mission) ?? SceneWithPerson(mission);

    static bool IsInThisQuarter(SceneType place) =>
        place == SceneManager.get.currentScene || DataManager.get.db.Scene.GetByID(place)?.town == QuarterOf(SceneManager.get.CurrentSpot);

    /// <summary>Where the player can do what the step wants of its person; nowhere while they are not about, or not where they are to be met.</summary>
    static SceneType? SceneWithPerson(MissionLogic mission) =>
        SceneWith(mission.CurrentPerson) is not { } scene ? null
        : MayMeetIn(scene, mission) ? scene
        : SceneType.None;

    static bool MayMeetIn(SceneType place, MissionLogic mission) => mission.CurrentStep is not { IsMeeting: true } || place == SceneOf(mission.CurrentSpot);

    /// <summary>The place where somebody's routine has them, or leads them now, or the player's if they can be seen there, as at a festival.</summary>
    static SceneType? SceneWith(ClipcasterID id) =>
        NPCManager.get.GetStoryNPCByID(id) is not { } person ? null
        : person.IsInscene(SceneManager.get.currentScene) ? SceneManager.get.currentScene
        : person.Walk.GetSceneOfDestination();

    static string NameOfPerson(MissionLogic mission) => mission.CurrentStep?.alias?.locale ?? CharacterBodies.NameOf(mission.CurrentPerson);

    /// <summary>The spot of the map that stands for a whole place.</summary>
    public static EMapSpot? SpotIn(SceneType scene)
    {
        foreach (var spot in Spots.Fill())
            if (spot.scene == scene)
                return spot.id;
        return null;
    }

    static bool HasWrongWeather(MissionLogic mission) => mission.CurrentStep is { weather: not 0 and var wanted } && wanted != WeatherManager.Overhead;

    static bool IsOver(ShownHours? hours) => TimeManager.get.Time.Hour >= hours?.InternalEnd;

    static bool IsAhead(ShownHours? hours) => TimeManager.get.Time.Hour < hours?.InternalStart;

    /// <summary>The hours of the door behind which a mission goes on, or of the counter in the street where it only wants something from there.</summary>
    static ShownHours? HoursOf(MissionLogic mission)
    {
        var spot = SpotOf(mission);
        return mission.CurrentPerson == ClipcasterID.None && mission.CurrentStep?.thing == null && Spots.GetByID(spot) is { hours: not "" and var counter }
            ? ShownHours.Parse(counter)
            : HoursOf(SceneOf(spot));
    }

    /// <summary>The opening hours of a place; null if it never closes or the player is inside.</summary>
    static ShownHours? HoursOf(SceneType place) =>
        place != SceneManager.get.currentScene && DataManager.get.db.Scene.GetByID(place) is { hours: not "" and var hours } ? ShownHours.Parse(hours) : null;
}
