using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Core;

/// <summary>A channel whose payload says when something is on.</summary>
public sealed class CalendarEvent : GameEvent<CalendarEventData>;

/// <summary>Windows of time, bound to a weather and to how the player stands with a character.</summary>
public sealed class CalendarEventData : GameEventData
{
    [Authored]
    public TimeFrame[] Frames = [];

    /// <summary>Allowed weathers; 0 is any.</summary>
    [Authored]
    public Weather weather;

    /// <summary>Whose relation to the player counts; <c>None</c> is nobody's.</summary>
    [Authored]
    public ClipcasterID clipcaster;

    [Authored]
    public SocialRelationLevel clipcasterRelationLevel;

    /// <summary>Whether a relationship level counts that has been earned but still waits for its mission.</summary>
    [Authored]
    public bool forceBlockedMission;

    public bool IsActiveIn(GameDateTime time)
    {
        if (!IsClipcasterRelationAvailable() || !IsWeatherFlagsAvailable(Game?.saveGame?.weather ?? 0))
            return false;
        // Every calendar of a place asks each minute, so this makes no garbage.
        foreach (var frame in Frames)
            if (frame.IsActiveIn(time))
                return true;
        return false;
    }

    /// <summary>Whether the calendar is on at any hour of the day.</summary>
    public bool IsActiveInDay(GameDateTime time)
    {
        if (!IsClipcasterRelationAvailable() || !IsWeatherFlagsAvailable(Game.db.WeatherSeason.GetDayWeather(time)))
            return false;
        return Frames.Any(frame =>
        {
            bool specified = frame._specifiedHour;
            frame._specifiedHour = false;
            bool active = frame.IsActiveIn(time);
            frame._specifiedHour = specified;
            return active;
        });
    }

    public bool IsClipcasterRelationAvailable()
    {
        if (clipcaster == ClipcasterID.None)
            return true;
        if (Game?.db?.Clipcaster.GetByID(clipcaster) is not { } character)
            return false;
        bool Fits(SocialRelationLevel level) => (level & ~clipcasterRelationLevel) == 0;
        return Fits(character.relation_level)
            || (forceBlockedMission && character.next_relation_level != SocialRelationLevel.Unknown && Fits(character.next_relation_level));
    }

    public bool IsWeatherFlagsAvailable(Weather weatherToCheck) => weather < (Weather)1 || (weatherToCheck & weather) == weatherToCheck;

    static DataManager Game => DataManager.get;
}
