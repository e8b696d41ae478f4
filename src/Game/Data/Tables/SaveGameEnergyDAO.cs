/*
 * Gives keyed access to the SaveGameEnergy rows by int, in a table open to writing.
 */
namespace Clipcaster.Game.Data.Tables;

public sealed class SaveGameEnergyDAO(DAO db) : DAOTable<SaveGameEnergy, int>(db, isReadOnly: false);
