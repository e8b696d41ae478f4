using Clipcaster.Game.Data;

namespace Clipcaster.Game.Missions.Tables;

public sealed class ChallengeTypesDAO(DAO db) : DAOTable<ChallengeTypes, ChannelChallengeType>(db, isReadOnly: true);
