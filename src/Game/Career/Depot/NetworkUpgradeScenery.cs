namespace Clipcaster.Game.Career;

/// <summary>One level of an upgrade, where it stands in the Depot.</summary>
public sealed class NetworkUpgradeScenery : NetworkScenery
{
    [Authored]
    NetworkUpgradeId upgrade;

    protected override int LevelBuilt => Network.GetNetworkUpgradeLevel(upgrade);
    protected override bool IsNextUnderWay => Network.IsAddingUpgrade(upgrade);
}
