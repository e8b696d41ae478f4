namespace Clipcaster.Game.Career;

/// <summary>A network upgrade that is built or being built.</summary>
public sealed class NetworkUpgradeUnlocked : DAOData<int>, IBuildingWork
{
    public NetworkUpgradeId upgrade_id { get; set; }
    public int level_id { get; set; }
    public float start_building_time { get; set; }
    public float finish_building_time { get; set; }
}
