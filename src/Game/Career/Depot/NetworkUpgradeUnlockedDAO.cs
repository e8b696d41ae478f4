/*
 * Records ordered upgrade levels, one row each, and decides whether the next can be ordered. No
 * row is changed when the work ends: a level counts as finished once the clock reaches its
 * finish_building_time.
 */
namespace Clipcaster.Game.Career;

public sealed class NetworkUpgradeUnlockedDAO(DAO db) : DAOTable<NetworkUpgradeUnlocked, int>(db, isReadOnly: false)
{
    /// <summary>The highest level of an upgrade that was ordered; 0 if none was.</summary>
    /// <param name="completed">Leaves out a level that is still being built.</param>
    public int GetMaxUpgradeLevel(NetworkUpgradeId id, bool completed) =>
        All(row => row.upgrade_id == id && (!completed || row is IBuildingWork { IsBuildingCompleted: true })).Max(row => (int?)row.level_id) ?? 0;

    /// <summary>
    /// With level 2 ordered and only level 1 finished, 2 &gt; 1 means work is under way; equal
    /// numbers mean none is.
    /// </summary>
    public bool IsBuilding(NetworkUpgradeId id) => GetMaxUpgradeLevel(id, completed: false) > GetMaxUpgradeLevel(id, completed: true);

    public NetworkUpgradeLevel? GetLevel(NetworkUpgradeId id, int level) => db.NetworkUpgradeLevel.First(row => row.upgrade_id == id && row.level_id == level);

    /// <summary>The level after the last one ordered; none after the highest.</summary>
    public NetworkUpgradeLevel? GetNextLevel(NetworkUpgradeId id) =>
        GetMaxUpgradeLevel(id, completed: false) is var ordered && ordered < db.NetworkUpgrade.GetByID(id)?.max_level ? GetLevel(id, ordered + 1) : null;

    /// <summary>
    /// The first obstacle found wins, so a level lacking both room and money reports Room. Complete
    /// must be ruled out before the later tests, which read next.
    /// </summary>
    public UpgradeObstacle GetObstacle(NetworkUpgradeId id) =>
        IsBuilding(id) ? UpgradeObstacle.BeingBuilt
        : GetNextLevel(id) is not { } next ? UpgradeObstacle.Complete
        : db.NetworkRoomUnlocked.NetworkRoomLevel < next.room_level ? UpgradeObstacle.Room
        : DataManager.get.progress.FameLevel < next.fame_level ? UpgradeObstacle.Fame
        : !DataManager.get.money.CanSpendMoney(next.currency) ? UpgradeObstacle.Money
        : UpgradeObstacle.None;

    public bool CanBeUpgraded(NetworkUpgradeId id) => GetObstacle(id) == UpgradeObstacle.None;

    /// <summary>Pays for the next level, which stands tomorrow morning.</summary>
    public bool AddUpgradeToBuild(NetworkUpgradeId id)
    {
        // Invest comes last because it takes the money; an order refused earlier costs nothing.
        if (!CanBeUpgraded(id) || GetNextLevel(id) is not { } next || !DataManager.get.network.Invest(next.currency))
            return false;
        // Cutting to the whole day makes an order at 12.6 finish at 13.0, however late it was
        // placed.
        int today = (int)IBuildingWork.Now;
        Save(
            new NetworkUpgradeUnlocked
            {
                upgrade_id = id,
                level_id = next.level_id,
                start_building_time = today,
                finish_building_time = today + 1,
            }
        );
        return true;
    }
}
