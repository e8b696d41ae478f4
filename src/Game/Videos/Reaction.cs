using Clipcaster.Engine.Assets;
using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Videos;

/// <summary>A reaction card. It is known by its name.</summary>
public sealed class Reaction : DataAsset
{
    [Authored] public CardAvailability availability;

    /// <summary>Subscribers that unlock the card; 0 for none.</summary>
    [Authored] public int unlockSubs;

    /// <summary>Who gives the card for a mission.</summary>
    [Authored] public ClipcasterID clipcasterGiver;
    [Authored] public string missionName = "";
}
