using Clipcaster.Game.Logic;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Missions;

/// <summary>Where the person is whom a mission names, where they will be by the time the player gets there, and when they are back.</summary>
public static partial class MissionPlaces
{
    /// <summary>Hours by which one looks past a full hour, so that its routines have begun.</summary>
    const float Moment = 0.02f;

    /// <summary>Hours in which somebody gets from one place to the next.</summary>
    const float OnFoot = 0.5f;

    /// <summary>Hours in which the player gets to another part of town, or at a stroll to the next door.</summary>
    const float HoursOfWay = 0.3f;

    /// <summary>The full hour, as the clock shows it, at which people set out about now. On the stroke they are still there.</summary>
    static int NearestHour => TimeManager.get.Time.GetHourUI + (TimeManager.get.Time.Minute < 30 ? 0 : 1);

    /// <summary>What the clock shows in so many hours, without its minutes.</summary>
    static int HourIn(float hours) => TimeManager.UIHourOffset + (int)(HourOfDay + hours);

    /// <summary>Whether somebody is about, and not behind a door that is shut.</summary>
    public static bool CanBeMet(ClipcasterID id) =>
        SceneWith(id) is not (null or SceneType.None) and var place && !HasClosed(place.Value) && !OpensLater(place.Value);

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

    /// <summary>Hours until the next full hour of this day at which somebody who is not about now can be found, no door is shut before them, and the drone can film them if it is to.</summary>
    static float? HoursUntilBack(MissionLogic mission)
    {
        const int OnDoorstep = 15;
        var clock = TimeManager.get;
        if (NPCManager.get.GetStoryNPCByID(mission.CurrentPerson)?.Walk is not { } walk)
            return null;
        float now = HourOfDay;
        // Whoever is due at this very hour may still be on the doorstep.
        if (clock.Time.Minute < OnDoorstep && CanMeetIn(Moment))
            return Moment;
        for (float hour = clock.Time.Hour + 1 + Moment; hour < clock.HoursPerDay; hour++)
            if (CanMeetIn(hour - now))
                return hour - now;
        return null;

        bool CanMeetIn(float wait) =>
            walk.GetSceneIn(wait) is not SceneType.None and var place
            && !IsAhead(HoursOf(place), wait)
            && !IsOver(HoursOf(place), wait)
            && !IsTooDarkIn(wait, place, mission)
            && !IsDroneBarredFrom(place, mission)
            && MayMeetIn(place, mission)
            && MayMeetIn(walk.GetSceneIn(wait - OnFoot), mission);
    }

    /// <summary>Whether somebody is still up today when the player has fetched something for them.</summary>
    static bool IsAboutLater(ClipcasterID id)
    {
        var clock = TimeManager.get;
        if (NPCManager.get.GetStoryNPCByID(id)?.Walk is not { } walk)
            return false;
        for (float wait = OnFoot; HourOfDay + wait < clock.HoursPerDay; wait++)
            if (walk.GetSceneIn(wait) != SceneType.None)
                return true;
        return false;
    }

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

    /// <summary>Where the player had better look for the person, who will be off before they could be with them; nowhere if they go home.</summary>
    static SceneType? LeavesSoonFor(MissionLogic mission) => MayJustBeCaught(mission) ? null : LeavesFor(mission);

    /// <summary>Whether the person is about to go home, but behind an open door in this part of town.</summary>
    static bool MayJustBeCaught(MissionLogic mission) =>
        LeavesFor(mission) == SceneType.None && SceneWithPerson(mission) is { } place && IsInThisQuarter(place) && !HasClosed(place);

    /// <summary>Where the person will be off to within the time that the way to them may take; nowhere if they go home, and null if they stay.</summary>
    static SceneType? LeavesFor(MissionLogic mission)
    {
        var place = SceneWithPerson(mission) ?? SceneType.None;
        if (place == SceneType.None || place == SceneManager.get.currentScene)
            return null;
        var next = NPCManager.get.GetStoryNPCByID(mission.CurrentPerson)!.Walk.GetSceneIn(HoursOfWay);
        return next == place ? null
            : MayMeetIn(next, mission) ? next
            : SceneType.None;
    }

    /// <summary>Where the player would find the person, or nowhere; null if the mission names none.</summary>
    static SceneType? SceneOnArrival(MissionLogic mission) => LeavesSoonFor(mission) ?? SceneWithPerson(mission);

    static bool IsInThisQuarter(SceneType place) =>
        place == SceneManager.get.currentScene || DataManager.get.db.Scene.GetByID(place)?.town == QuarterOf(SceneManager.get.CurrentSpot);

    /// <summary>
    /// Where the player can do what the step wants of its person; nowhere while they are not about, or not where they are to be met. Null if it
    /// names none, or something has to be fetched for them first.
    /// </summary>
    static SceneType? SceneWithPerson(MissionLogic mission) =>
        HasLeftItemAtHome(mission) || SceneWith(mission.CurrentPerson) is not { } scene ? null
        : MayMeetIn(scene, mission) && !IsLeavingMeeting(mission, scene) ? scene
        : SceneType.None;

    /// <summary>Nobody duels with whoever is already walking off the dance floor and away.</summary>
    static bool IsLeavingMeeting(MissionLogic mission, SceneType place) =>
        mission.CurrentStep is { IsMeeting: true }
        && NPCManager.get.GetStoryNPCByID(mission.CurrentPerson)!.Walk is var walk
        && walk.IsWalking()
        && walk.GetSceneOfDestination() != place;

    static bool MayMeetIn(SceneType place, MissionLogic mission) => mission.CurrentStep is not { IsMeeting: true } || place == SceneOf(mission.CurrentSpot);

    /// <summary>The place where somebody's routine has them, or leads them now, or the player's if they can be seen there, as at a festival.</summary>
    static SceneType? SceneWith(ClipcasterID id) =>
        NPCManager.get.GetStoryNPCByID(id) is not { } person ? null
        : person.IsInscene(SceneManager.get.currentScene) ? SceneManager.get.currentScene
        : person.Walk.GetSceneOfDestination();
}
