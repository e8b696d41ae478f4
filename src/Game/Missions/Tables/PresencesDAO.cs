using Clipcaster.Game.Core;
using Clipcaster.Game.Data;

namespace Clipcaster.Game.Missions.Tables;

public sealed class PresencesDAO(DAO db) : DAOTable<Presences, PresenceID>(db, isReadOnly: true);
