using Clipcaster.Game.Data;

namespace Clipcaster.Game.Channels.Tables;

public sealed class SubsEngagementDAO(DAO db) : DAOTable<SubsEngagement, EngagementAction>(db, isReadOnly: true);
