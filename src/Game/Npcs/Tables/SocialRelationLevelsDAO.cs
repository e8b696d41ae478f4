/*
 * Reads the point ranges of relation levels; the key is an int, so PointsOf searches by
 * relation_type instead.
 */
using Clipcaster.Game.Data;

namespace Clipcaster.Game.Npcs.Tables;

public sealed class SocialRelationLevelsDAO(DAO db) : DAOTable<SocialRelationLevels, int>(db, isReadOnly: true);
