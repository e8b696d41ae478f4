using Clipcaster.Game.Data;

namespace Clipcaster.Game.House.Tables;

public sealed class HomeSetupBonusesDAO(DAO db) : DAOTable<HomeSetupBonuses, SetupBonusID>(db, isReadOnly: true);
