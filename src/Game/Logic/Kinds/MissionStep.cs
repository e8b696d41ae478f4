using Clipcaster.Game.World;

namespace Clipcaster.Game.Logic;

/// <summary>One stage of a mission that has several: what the player is to do now, and where.</summary>
public sealed class MissionStep
{
    /// <summary>It is filled like the mission's description.</summary>
    [Authored]
    public LocaleKey text { get; private set; } = new();

    /// <summary>Without one, the mission's own spot holds.</summary>
    [Authored]
    public EMapSpot spot { get; private set; }
}
