using System.Numerics;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.World;

/// <summary>A named spot where people stand, enter, leave, sit or wait. Its object bears its name.</summary>
public sealed class WalkPoint : Component
{
    const int HoursOfStay = 24;

    PositionAnchor? _positionAnchor;
    WalkPointName? ownName;

    /// <summary>Where the player stands when nothing else says so.</summary>
    [Authored]
    public bool defaultAnchor { get; private set; }

    /// <summary>Whether passers-by enter and leave the street here.</summary>
    [Authored]
    public bool isEnterExit { get; private set; }

    [Authored]
    public bool isForNPC { get; private set; }

    [Authored]
    public bool isFreeForNPC { get; private set; }

    /// <summary>Who may use it; none of a kind stands for all.</summary>
    [Authored]
    public RandomNPCAge randomNPCAge { get; private set; }

    [Authored]
    public RandomNPCDressing randomNPCDressing { get; private set; }

    [Authored]
    public ESex eSex { get; private set; }

    [Authored]
    public ESeasonOfYear eSeasonOfYear { get; private set; }

    /// <summary>Hours of the wall clock: from the first up to, but without, the second.</summary>
    [Authored]
    public Vector2 validHours { get; private set; } = new(8, 28);

    /// <summary>Whether the place stays dry when it rains.</summary>
    [Authored]
    public bool isSheltered { get; private set; }

    public WalkPointName wpName => ownName?.val == Object.Name ? ownName : ownName = new(Object.Name);
    public PositionAnchor? positionAnchor => _positionAnchor.OrNull() ?? (_positionAnchor = Get<PositionAnchor>());
    public bool IsOccupied => positionAnchor is { IsOccupied: true };
    public bool IsAvailableThisSeason => eSeasonOfYear == 0 || eSeasonOfYear.HasFlag(TimeManager.get.Time.Season);

    /// <summary>Whether the spot is open now, its door included.</summary>
    public bool IsAvailableOnCalendar
    {
        get
        {
            int hour = TimeManager.get.Time.GetHourUI;
            return hour >= validHours.X
                && hour < validHours.Y
                && Object.GetInChildren<InteractiveSceneDoor>() is null or { IsActiveDoor: true, IsAnyManagerReady: true };
        }
    }

    /// <summary>Whether people stop here for a moment even in the rain, under their umbrellas.</summary>
    [Authored]
    public bool isForStrolls { get; private set; }

    /// <summary>Whether passers-by may stay here in today's weather.</summary>
    public bool IsAvailableInWeather => isSheltered || isEnterExit || isForStrolls || !WeatherManager.IsWet;

    public bool IsAvailable => IsAvailableThisSeason && IsAvailableOnCalendar && IsAvailableInWeather;

    /// <summary>Whether a character of the story is to be here now, so that nobody else takes the place.</summary>
    public bool IsStoryNPCTarget
    {
        get
        {
            var people = NPCManager.get.StoryNPCs;
            for (int i = 0; i < people.Count; i++)
                if (people[i].Walk.Destination == wpName)
                    return true;
            return false;
        }
    }

    /// <summary>Game days that a passer-by stays here, not beyond closing time.</summary>
    public float GetRandomStayTime()
    {
        if (positionAnchor is { } anchor)
        {
            double now = TimeManager.get.Time.realTimeValue;
            double end = now + Host.Random.Range(anchor.stayTime.X, anchor.stayTime.Y) / HoursOfStay;
            double closing = Math.Floor(end) + (validHours.Y - TimeManager.UIHourOffset) / HoursOfStay;
            float stay = (float)(Math.Min(end, closing) - now);
            if (stay > 0)
                return stay;
        }
        return 1f / TimeManager.get.HoursPerDay;
    }
}
