using Clipcaster.Engine.Interface;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;

namespace Clipcaster.Game.Videos;

/// <summary>A reaction card. It is known by its name.</summary>
public sealed class Reaction : DataAsset
{
    [Authored]
    public Sprite? icon;

    [Authored]
    public LocaleKey reactionName = new();

    [Authored]
    public ReactionTierData? reactionTier;

    [Authored]
    public CardAvailability availability;

    /// <summary>The trend that a clip made with this card carries.</summary>
    [Authored]
    public TrendName TrendName;

    /// <summary>Row of the card's effect; below 1 for none.</summary>
    [Authored]
    public int effectID;

    /// <summary>Subscribers that unlock the card; 0 for none.</summary>
    [Authored]
    public int unlockSubs;

    /// <summary>Who gives the card for a mission.</summary>
    [Authored]
    public ClipcasterID clipcasterGiver;

    [Authored]
    public string missionName = "";
}
