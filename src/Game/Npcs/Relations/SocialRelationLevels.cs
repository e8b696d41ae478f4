/*
 * Describes the read-only table of point ranges for relation levels, with the trend curve that
 * SocialRelationsManager.ReallyChangedRelation forces on a character's trend at that level.
 */
using Clipcaster.Game.Trends;

namespace Clipcaster.Game.Npcs;

/// <summary>The range of points of a relation level.</summary>
public sealed class SocialRelationLevels : DAOData<int>
{
    /// <summary>
    /// Rows are keyed by a plain int, so the level is a column of its own.
    /// </summary>
    public SocialRelationLevel relation_type { get; init; }
    public int relation_points_min { get; init; }
    public int relation_points_max { get; init; }

    [Names(typeof(AssetName<TrendPopularityCurve>))]
    public string forced_curve { get; init; } = "";
}

public sealed class SocialRelationLevelsDAO(DAO db) : DAOTable<SocialRelationLevels, int>(db, isReadOnly: true);
