using Clipcaster.Game.Dialogues;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Npcs;

/// <summary>One entry of a routine: where somebody is, when, and under which conditions. Entries with the same id are the same.</summary>
public sealed class PathCalendar : IEquatable<PathCalendar>
{
    [Authored]
    TimeFrame TimeFrame = new();

    [Authored]
    GlobalVarCondition conditionVar = new();

    /// <summary>Whose relation with the player counts; nobody means the owner of the routine.</summary>
    [Authored]
    ClipcasterID clipcasterID;

    /// <summary>Like the weather: one of these, or any if none is named.</summary>
    [Authored]
    SocialRelationLevel relationLevel;

    [Authored]
    Weather Weather;

    /// <summary>Only on this person's birthday.</summary>
    [Authored]
    ClipcasterID birthdayOf;

    public PathCalendar() { }

    public PathCalendar(WalkPointName walkPoint) => WalkPoint = walkPoint;

    /// <summary>The name of the walk point, unless content gives another.</summary>
    [Authored]
    public string CalendarId
    {
        get => field ?? WalkPoint.ToString();
        private set;
    }

    [Authored]
    public WalkPointName WalkPoint { get; private set; } = new();

    /// <summary>What they say meanwhile, in place of their small talk.</summary>
    [Authored]
    public DialogueGraph? Dialogue { get; private set; }

    /// <summary>Whether nothing but the hour decides about it.</summary>
    bool IsByHoursAlone =>
        TimeFrame.IsByHoursAlone && Weather == 0 && relationLevel == 0 && birthdayOf == ClipcasterID.None && !conditionVar.IsValidGlobalVar();

    /// <summary>
    /// An hour at which both would have somebody in different places. A break within longer hours, written before them, is meant so.
    /// </summary>
    public int? FindClash(PathCalendar later)
    {
        if (!IsByHoursAlone || !later.IsByHoursAlone || WalkPoint == later.WalkPoint)
            return null;
        var mine = Hours();
        var shared = mine.FindAll(later.TimeFrame.IsInsideOfHour);
        bool isBreak = shared.Count == mine.Count && mine.Count < later.Hours().Count;
        return shared.Count == 0 || isBreak ? null : shared[0];
    }

    List<int> Hours() => [.. Enumerable.Range(0, 24).Where(TimeFrame.IsInsideOfHour)];

    public bool IsActive(GameDateTime time, SocialRelationLevel relation)
    {
        var data = DataManager.get;
        return (Weather == 0 || (Weather & data.saveGame.weather) != 0)
            && TimeFrame.IsActiveIn(time)
            && conditionVar.CheckConditionFlag()
            && (birthdayOf == ClipcasterID.None || data.db.Clipcaster.GetByID(birthdayOf) is { IsBirthDay: true })
            && (
                relationLevel == 0 || (relationLevel & (clipcasterID == ClipcasterID.None ? relation : data.db.Clipcaster.GetRelationLevel(clipcasterID))) != 0
            );
    }

    public bool Equals(PathCalendar? other) => other?.CalendarId == CalendarId;

    public override bool Equals(object? obj) => Equals(obj as PathCalendar);

    public override int GetHashCode() => CalendarId.GetHashCode();

    public static bool operator ==(PathCalendar? a, PathCalendar? b) => a?.CalendarId == b?.CalendarId;

    public static bool operator !=(PathCalendar? a, PathCalendar? b) => !(a == b);
}
