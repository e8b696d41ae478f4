using Clipcaster.Game.Data;

namespace Clipcaster.Game.House.Tables;

public sealed class AudioPlayablesDAO(DAO db) : DAOTable<AudioPlayables, string>(db, isReadOnly: false);
