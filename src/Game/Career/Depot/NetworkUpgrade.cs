/*
 * Lists the upgrades in a read-only table, where max_level ends the run of levels GetNextLevel
 * offers.
 */
namespace Clipcaster.Game.Career;

/// <summary>An upgrade of the creator network.</summary>
public sealed class NetworkUpgrade : DAOData<NetworkUpgradeId>
{
    public string locale { get; init; } = "";
    public int max_level { get; init; }
}

public sealed class NetworkUpgradeDAO(DAO db) : DAOTable<NetworkUpgrade, NetworkUpgradeId>(db, isReadOnly: true);
