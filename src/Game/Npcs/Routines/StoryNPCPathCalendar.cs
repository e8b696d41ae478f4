using Clipcaster.Game.World;

namespace Clipcaster.Game.Npcs;

/// <summary>
/// A routine for some kind of day. Season, weather and relation each allow all if none is named.
/// <see cref="WalkManager.GetActiveCalendar()"/> chooses among somebody's routines.
/// </summary>
public sealed class StoryNPCPathCalendar : DataAsset, IChecked
{
    [Authored]
    ESeasonOfYear Season;

    [Authored]
    Weather Weather;

    [Authored]
    SocialRelationLevel Relation;

    [Authored]
    TripleBool IsCollaborator,
        IsLivingWithPlayer;

    /// <summary>The entries; the first active one counts.</summary>
    [Authored]
    List<PathCalendar> Calendars = [];

    /// <summary>Of the routines that apply, the highest with an active entry wins, and the first among equals.</summary>
    [Authored]
    public int Priority { get; private set; }

    /// <summary>It is put off while a mission sends the player to them, who would look for them where they usually are.</summary>
    [Authored]
    public bool onlyWhenFree { get; private set; }

    /// <summary>For the hours in which no routine has an entry.</summary>
    [Authored]
    public PathCalendar? DefaultCalendar { get; private set; }

    /// <summary>Where it has somebody at some hour of some day.</summary>
    internal IEnumerable<WalkPointName> WalkPoints => Calendars.Select(entry => entry.WalkPoint);

    public bool IsActiveCalendar(GameDateTime time, SocialRelationLevel relation, bool isCollaborator, bool isLivingWithPlayer) =>
        (Season == 0 || (Season & time.Season) != 0)
        && (Weather == 0 || (Weather & DataManager.get.saveGame.weather) != 0)
        && (Relation == 0 || (Relation & relation) != 0)
        && Allows(IsLivingWithPlayer, isLivingWithPlayer)
        && Allows(IsCollaborator, isCollaborator);

    public PathCalendar? GetCurrentCalendar(GameDateTime time, SocialRelationLevel relation)
    {
        foreach (var entry in Calendars)
            if (entry.IsActive(time, relation))
                return entry;
        return null;
    }

    string? IChecked.FindProblem()
    {
        for (int later = 1; later < Calendars.Count; later++)
        for (int earlier = 0; earlier < later; earlier++)
            if (Calendars[earlier].FindClash(Calendars[later]) is { } hour)
                return $"{Name} has somebody both at {Calendars[earlier].WalkPoint} and at {Calendars[later].WalkPoint} at {(hour + ShownHour.Morning) % 24} o'clock.";
        return null;
    }

    static bool Allows(TripleBool wanted, bool value) => wanted == TripleBool.Indiferent || wanted == (value ? TripleBool.True : TripleBool.False);
}
