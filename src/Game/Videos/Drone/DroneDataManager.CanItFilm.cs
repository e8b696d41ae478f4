using Clipcaster.Game.Items;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Videos;

/// <summary>
/// Whether the drone can film here and now: light, forbidden places, room for another project. The hours of light are Daylight in
/// "Events/Time.xml"; the table Scene says which places keep drones out.
/// </summary>
public sealed partial class DroneDataManager
{
    /// <summary>The hours in which there is enough light to film outside.</summary>
    [Authored]
    CalendarEvent DayNightCalendar = null!;

    readonly GameDateTime later = new();

    /// <summary>Whether it sees anything in the open at this hour.</summary>
    public bool SeesOutdoors => SeesOutdoorsIn(0);

    /// <summary>Whether it will see anything in the open in so many hours.</summary>
    public bool SeesOutdoorsIn(float hours)
    {
        var clock = TimeManager.get;
        later.realTimeValue = clock.Time.realTimeValue + (double)hours / clock.HoursPerDay;
        return IsFeatureUnlocked(DroneFeature.NightVision) || DayNightCalendar.data is not CalendarEventData light || light.IsActiveIn(later);
    }

    public bool CanRecordWithoutLight() =>
        SceneManager.get.sceneConfig is not { } scene
        || (scene.sceneStyle == SceneStyle.Outdoor ? SeesOutdoors : !scene.isDark || IsFeatureUnlocked(DroneFeature.NightVision));

    /// <summary>Whether the drone can film here and now; the player may be told why not.</summary>
    public bool CanRecord(bool showNotificationError)
    {
        var drone = GetDrone();
        string? problem =
            drone == null || DroneState == ItemState.Broken ? "_error_no_dron_to_record"
            : drone is { IsDetached: true, canRecordDetached: false } ? "_drone_dialogue_forbbiden_zone"
            : !CanRecordWithoutLight() ? "_error_dron_no_light"
            : null;
        if (problem != null && showNotificationError)
            NotificationManager.get.AddError(problem);
        return problem == null;
    }

    /// <summary>Whether it can film here and has room for another project. Tells the player why not.</summary>
    /// <param name="ignoreFeatures">Only the room counts.</param>
    public bool CanBeginProject(bool ignoreFeatures = false)
    {
        if (!ignoreFeatures && !CanRecord(showNotificationError: true))
            return false;
        if (DroneFreeMemory < 1)
            NotificationManager.get.AddError("_error_message_drone_full");
        return DroneFreeMemory >= 1;
    }
}
