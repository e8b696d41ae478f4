/*
 * Opens the CityTalents table, keyed by int, for reading and writing.
 */
using Clipcaster.Game.Data;

namespace Clipcaster.Game.Npcs.Tables;

public sealed class CityTalentsDAO(DAO db) : DAOTable<CityTalents, int>(db, isReadOnly: false);
