using Clipcaster.Game.World;

namespace Clipcaster.Game.Npcs;

/// <summary>Leads a character of the story through their day.</summary>
/// <remarks>Not built yet: nobody has a routine.</remarks>
public sealed class WalkManager : Component
{
    /// <summary>What the character does at this hour; none for one without a routine.</summary>
    public PathCalendar? GetActiveCalendar() => null;
}

/// <summary>One entry of a routine.</summary>
/// <param name="WalkPoint">Where it takes place.</param>
public sealed record PathCalendar(WalkPointName WalkPoint);
