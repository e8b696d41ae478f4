/*
 * Looks up the points and limits of an interaction by its own enum value, read-only.
 */
using Clipcaster.Game.Data;

namespace Clipcaster.Game.Npcs.Tables;

public sealed class SocialInteractionsDAO(DAO db) : DAOTable<SocialInteractions, SocialInteraction>(db, isReadOnly: true);
