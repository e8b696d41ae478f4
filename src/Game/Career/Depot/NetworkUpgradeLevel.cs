namespace Clipcaster.Game.Career;

/// <summary>One level of a network upgrade: its conditions, price and building time.</summary>
public sealed class NetworkUpgradeLevel : DAOData<int>
{
    public NetworkUpgradeId upgrade_id { get; init; }
    public int level_id { get; init; }
    public int room_level { get; init; }
    public int fame_level { get; init; }
    public float currency { get; init; }
    public float building_time_in_days { get; init; }
    public string location { get; init; } = "";
}

public sealed class NetworkUpgradeLevelDAO(DAO db) : DAOTable<NetworkUpgradeLevel, int>(db, isReadOnly: true);
