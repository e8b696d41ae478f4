using Clipcaster.Game.Channels;
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.Items;
using Clipcaster.Game.Logic;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Missions;

/// <summary>Why a step cannot be done now, or not where it says.</summary>
/// <param name="Text">The key of what the player is told. What else is given fills it, in this order.</param>
/// <param name="Hour">As the clock shows it.</param>
public readonly record struct Obstacle(
    string Text,
    ClipcasterID Person = ClipcasterID.None,
    int? Hour = null,
    SceneType Place = SceneType.None,
    Weather Weather = 0
);

/// <summary>
/// Why a step cannot be done now, or not where it says: four lists, each read from its top. HUD, log, maps, tram and arrow know nothing else,
/// so a new reason is a new line in one of them, and a text. The first two also keep arrow and maps from leading there.
/// </summary>
public static partial class MissionPlaces
{
    /// <summary>The first that holds is told.</summary>
    public static Obstacle? FindObstacle(MissionLogic mission) =>
        NotWithThisDrone(mission) ?? (IsLost(mission) ? new Obstacle("_ui_quest_too_late") : NotToday(mission)) ?? NotYet(mission) ?? NotThere(mission);

    /// <summary>Tells the player why going where the step says is of no use at this hour; null if it is.</summary>
    public static string? WhyNotNow(MissionLogic mission) => FindObstacle(mission) is { } obstacle ? Tell(obstacle, mission) : null;

    /// <summary>Whether arrow, maps and tram lead there: not where nothing can be done any more today, or before the step's own hour, when there is not even a door to wait at.</summary>
    public static bool IsWorthTheWay(MissionLogic mission) =>
        NotWithThisDrone(mission) == null && NotToday(mission) == null && !IsAhead(mission.CurrentStep?.hours);

    /// <summary>Whether a door is still shut, or the person not about yet.</summary>
    public static bool HasToWait(MissionLogic mission) => NotYet(mission) != null;

    /// <summary>Whether its time ends tonight, and nothing more can be done for it today. The drone can be mended.</summary>
    public static bool IsLost(MissionLogic mission) => EndsTonight(mission) && NotWithThisDrone(mission) == null && NotToday(mission) != null;

    /// <summary>What the player has to see to before the drone can film, where the mission takes one.</summary>
    static Obstacle? NotWithThisDrone(MissionLogic mission)
    {
        // For a step that waits for fog, nobody has to see to a drone in the snow.
        if (!TakesDrone(mission) || HasWrongWeather(mission, SceneOf(SpotOf(mission))))
            return null;
        var (drone, weather) = (DataManager.get.drone, DataManager.get.saveGame.weather);
        bool isBroken = drone.DroneState == ItemState.Broken;
        return isBroken && drone.IsRepairAMission ? new("_ui_quest_drone_runa")
            // A repair alone would not last to the next corner.
            : isBroken && drone.IsHarmedBy(weather) ? new("_ui_quest_drone_weather")
            : isBroken ? new("_ui_quest_drone_broken")
            // Nothing is said of rain: it breaks the drone only once, as a surprise, and Runa then makes it waterproof.
            : weather == Weather.Snow && drone.IsHarmedBy(weather) && LeadsOutdoors(mission) ? new("_ui_quest_drone_snow")
            : IsToBeRecorded(mission) && drone.DroneFreeMemory < 1 ? new("_ui_quest_drone_full")
            : null;
    }

    /// <summary>Why there is nothing more to be done for it today.</summary>
    static Obstacle? NotToday(MissionLogic mission)
    {
        var (step, place) = (mission.CurrentStep, SceneOf(SpotOf(mission)));
        bool isGone = SceneOnArrival(mission) == SceneType.None && HoursUntilBack(mission) == null;
        return isGone && LeavesSoonFor(mission) != null ? new("_ui_quest_leaves_at", mission.CurrentPerson, NearestHour)
            : isGone ? new("_ui_quest_not_about", mission.CurrentPerson)
            : mission is DeliveryLogic { CurrentPerson: ClipcasterID.None, Applicant: var recipient } && !IsAboutLater(recipient)
                ? new("_ui_quest_not_about", recipient)
            : HasWrongWeather(mission, place) ? new("_ui_quest_weather", Weather: step!.weather)
            : IsTooDarkIn(HoursTo(place), place, mission) ? new("_ui_quest_too_dark")
            : IsOver(step?.hours) || HasDoneItToday(mission) ? new("_ui_quest_over")
            : IsOver(HoursOf(mission)) || HasClosed(place) ? new("_ui_quest_closed")
            : IsOver(HoursOf(mission), HoursTo(place)) ? new("_ui_quest_too_late")
            : IsDroneBarredFrom(place, mission) ? new("_ui_quest_no_drones", Place: place)
            : IsGathered(mission) ? new("_ui_quest_gathered")
            : null;
    }

    /// <summary>What the player would have to wait for.</summary>
    static Obstacle? NotYet(MissionLogic mission)
    {
        var (own, open, place) = (mission.CurrentStep?.hours, HoursOf(mission), SceneOf(SpotOf(mission)));
        bool isBetweenPlaces = SceneOnArrival(mission) == SceneType.None || (LeavesSoonFor(mission) != null && IsAhead(open));
        int? back = isBetweenPlaces && HoursUntilBack(mission) is { } wait ? HourIn(wait) : null;
        return back != null && place == SceneOf(mission.CurrentSpot) ? new("_ui_quest_back_at", mission.CurrentPerson, back)
            : back != null ? new("_ui_quest_elsewhere_later", Hour: back, Place: place)
            : IsAhead(own) ? new("_ui_quest_not_before", Hour: own!.Value.Start.Hour)
            : IsAhead(open) ? new("_ui_quest_opens_at", Hour: open!.Value.Start.Hour)
            : null;
    }

    /// <summary>Why the way leads elsewhere than the step says.</summary>
    static Obstacle? NotThere(MissionLogic mission)
    {
        var (told, place) = (SceneOf(mission.CurrentSpot), SceneOf(SpotOf(mission)));
        var (person, next) = (mission.CurrentPerson, LeavesSoonFor(mission));
        bool isAsTold = place == told && !IsAwayFromPlace(mission);
        return HasLeftItemAtHome(mission) ? new("_ui_quest_at_home")
            // They set out at the hour, and are there a while later.
            : next == told ? new("_ui_quest_on_the_way", person)
            : next != null ? new("_ui_quest_leaves_for", Hour: NearestHour, Place: next.Value)
            : MayJustBeCaught(mission) ? new("_ui_quest_leaves_at", person, NearestHour)
            // Whoever is in its street may just get in.
            : IsOver(HoursOf(mission), HoursOfWay) ? new("_ui_quest_closes_at", Hour: HoursOf(mission)!.Value.End.Hour)
            : IsOnTheWay(mission) && isAsTold ? new("_ui_quest_on_the_way", person)
            : IsOnTheWay(mission) ? new("_ui_quest_on_the_way_to", person, Place: place)
            : isAsTold || mission.CurrentStep == null ? null
            : place == SceneManager.get.currentScene ? new("_ui_quest_here", person)
            : new("_ui_quest_elsewhere", Place: place);
    }

    static string Tell(Obstacle obstacle, MissionLogic mission)
    {
        var words = new List<string>();
        if (obstacle.Person != ClipcasterID.None)
            words.Add(mission.CurrentStep?.alias?.locale ?? CharacterBodies.NameOf(obstacle.Person));
        if (obstacle.Hour is { } hour)
            words.Add(GameDateTime.GetHourInText(hour));
        if (DataManager.get.db.Scene.GetByID(obstacle.Place) is { } place)
            words.Add(LocaleManager.getLiteral(place.locale_name));
        if (obstacle.Weather != 0)
            words.Add(LocaleManager.getLiteral($"_common_weather_{obstacle.Weather}"));
        return LocaleManager.getLiteral(obstacle.Text, [.. words]);
    }

    static bool TakesDrone(MissionLogic mission) => mission is VideoRequestLogic { IsToBeShot: true } || mission.CurrentStep is { needsLight: true };

    /// <summary>Whether the drone has to remember a take. It needs no room for photos and streams.</summary>
    static bool IsToBeRecorded(MissionLogic mission) =>
        mission is VideoRequestLogic { channelType: ChannelType.vidora } || mission.CurrentStep is { screenplay: not null };

    /// <summary>Every way to another place does. What has no place of its own can be done at home.</summary>
    static bool LeadsOutdoors(MissionLogic mission)
    {
        var place = SceneOf(SpotOf(mission));
        return SceneManager.get.IsOutdoors || (place == SceneType.None ? SceneType.Home_Basic : place) != SceneManager.get.currentScene;
    }

    static bool IsTooDarkIn(float hours, SceneType place, MissionLogic mission) =>
        TakesDrone(mission) && !DataManager.get.drone.SeesOutdoorsIn(hours) && DataManager.get.db.Scene.GetByID(place) is { is_outdoors: true };

    /// <summary>Whether somebody to be photographed is where the drone is not let in, as in a bookshop on a rainy day.</summary>
    static bool IsDroneBarredFrom(SceneType place, MissionLogic mission) =>
        TakesDrone(mission) && DataManager.get.db.Scene.GetByID(place) is { } row && !TodaysReach.LetsDroneIn(row);

    /// <summary>A guest may have brought the place a sky of its own.</summary>
    static bool HasWrongWeather(MissionLogic mission, SceneType place) =>
        mission.CurrentStep is { weather: not 0 and var wanted } && wanted != (HappnManager.get.FindWeather(place) ?? DataManager.get.saveGame.weather);

    /// <summary>Whether the step before it ended today, and this one is for another day.</summary>
    static bool HasDoneItToday(MissionLogic mission) =>
        mission.CurrentStep is { onAnotherDay: true } && MathF.Floor(mission.missionState!.date_last_update) == MathF.Floor(TimeManager.get.Time.Value);

    /// <summary>Whether the player has picked up all that lay about today of what the step wants.</summary>
    static bool IsGathered(MissionLogic mission) => mission.CurrentStep?.thing is { } thing && DataManager.get.HasTakenAll(thing);

    /// <summary>Whether what the player is to bring waits there, as after their bag was full.</summary>
    static bool HasLeftItemAtHome(MissionLogic mission) =>
        mission.CurrentItem is { } item && !DataManager.get.inventory.HasItem(item, InventorySpace.Bag) && DataManager.get.inventory.GetItem(item) != null;

    /// <summary>Whether its time is up with this day; that of a job on offer, if it were taken now.</summary>
    static bool EndsTonight(MissionLogic mission) =>
        mission.missionState is { date_expiry: > 0 and var expiry }
            ? expiry <= MathF.Floor(TimeManager.get.Time.Value) + 1
            : mission.CompletionTime is > 0 and <= 1;
}
