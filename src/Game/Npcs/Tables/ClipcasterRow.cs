/*
 * Describes a character by values given when the row is created. Each property is init-only, so
 * nothing that happens during play can be written back through them, and texts left unset are
 * empty rather than null.
 */
using Clipcaster.Game.Career;
using Clipcaster.Game.Channels;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Core;
using Clipcaster.Game.Data;
using Clipcaster.Game.Trends;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Npcs.Tables;

/// <summary>A named character of the town, the player included.</summary>
public sealed class ClipcasterRow : DAOData<ClipcasterID>
{
    public string initial_name { get; init; } = "";
    public ESex sex { get; init; }
    public bool is_clipcaster { get; init; }
    public bool isStoryNPC { get; init; }
    public bool availableForOrders { get; init; }
    public SceneType preferred_store { get; init; }
    public string profession { get; init; } = "";
    public TrendName profession_trend { get; init; }
    public ChannelMode channel_mode { get; init; }
    public int InicialFollowers { get; init; }
    /// <summary>
    /// ModifyRelationLevel clamps each new level between this and max_relationship, so this must
    /// not be the higher of the two: Math.Clamp throws then.
    /// </summary>
    public SocialRelationLevel min_relationship { get; init; }
    /// <summary>
    /// At this level IncrementRelation still fills up the points but no longer moves on to a next
    /// level.
    /// </summary>
    public SocialRelationLevel max_relationship { get; init; }
    public SocialRelationLevel min_level_visibility { get; init; }
    public MaritalStatus marital_status { get; init; }
    public int birthday_day { get; init; }
    public ESeasonOfYear birthday_season { get; init; }
    public bool can_live_with_player { get; init; }
    public bool can_be_collaborator { get; init; }
    public TierCC tier { get; init; }
    public SocialRelationLevel initial_relation { get; init; }
    public int initial_points { get; init; }
}
