using Clipcaster.Engine.Graphs;
using Clipcaster.Game.Logic;

namespace Clipcaster.Game.Career;

/// <summary>Orders the next room as a present.</summary>
public sealed class UpgradeNetwork : ActionNode
{
    public override void ExecuteAction()
    {
        if (Data.network.UpgradeNetworkLevel())
            Log.Info($"Network will be upgraded to level {Data.network.NetworkRoomLevel + 1}");
        else
            Log.Warning($"Network cannot be upgraded. Current level = {Data.network.NetworkRoomLevel}");
    }
}

/// <summary>Sells the player the next room.</summary>
public sealed class DialogueActionUpgradeNetworkLevel : ActionNode
{
    public override void ExecuteAction() => Data.network.BuyNextNetworkLevel();
}

/// <summary>A test of the builders' work. With a level it holds only while the Depot has that one.</summary>
public abstract class BuildingCondition : TrueFalseCondition
{
    protected readonly InPort<int> NetworkLevel = new();

    protected bool IsAtLevel => NetworkLevel.Value < 1 || NetworkLevel.Value == Data.network.NetworkRoomLevel;
}

public sealed class IsGoingBuildNetworkCondition : BuildingCondition
{
    protected override bool IsTrue => IsAtLevel && Data.network.IsGoingToBeBuilt();
}

public sealed class IsBuildingNetworkCondition : BuildingCondition
{
    protected override bool IsTrue => IsAtLevel && Data.network.IsBuilding();
}

/// <summary>A level that the Depot has outgrown counts as completed.</summary>
public sealed class IsBuildingCompletedNetworkCondition : BuildingCondition
{
    protected override bool IsTrue => IsAtLevel ? Data.network.IsBuildingCompleted() : NetworkLevel.Value < Data.network.NetworkRoomLevel;
}

/// <summary>Whether there is a larger room at all, and what it asks.</summary>
public sealed class DialogueConditionCanUpgradeNetworkLevel : TrueFalseCondition
{
    [Output]
    float money => Data.network.RequiredNetworkRoomMoney;

    [Output]
    int fame => Data.network.RequiredNetworkRoomFame;

    protected override bool IsTrue => Data.network.CanUpgradeNetworkLevel();
}

/// <summary>Whether the player could order the next room now.</summary>
public sealed class DialogueConditionImproveNetwork : TrueFalseCondition
{
    protected override bool IsTrue => Data.network.IsAvailableNextNetworkLevel(includeMission: true);
}

/// <summary>Sells the player the next level of an upgrade.</summary>
public sealed class DialogueActionAddNetworkUpgrade : ActionNode
{
    readonly InPort<NetworkUpgradeId> upgrade = new();

    public override void ExecuteAction() => Data.network.AddUpgradeToBuild(upgrade.Value);
}

/// <summary>Whether the player could order the next level of an upgrade now, and what it asks.</summary>
public sealed class DialogueConditionAddNetworkUpgrade : TrueFalseCondition
{
    readonly InPort<NetworkUpgradeId> upgrade = new();

    [Output]
    float money => Data.db.NetworkUpgradeUnlocked.GetNextLevel(upgrade.Value)?.currency ?? 0;

    [Output]
    int fame => Data.db.NetworkUpgradeUnlocked.GetNextLevel(upgrade.Value)?.fame_level ?? 0;

    protected override bool IsTrue => Data.network.CanBeUpgraded(upgrade.Value);
}

public sealed class DialogueConditionIsAddingNetworkUpgrade : TrueFalseCondition
{
    readonly InPort<NetworkUpgradeId> upgrade = new();

    protected override bool IsTrue => Data.network.IsAddingUpgrade(upgrade.Value);
}

/// <summary>Whether an upgrade stands in the Depot: at this level, where one is given.</summary>
public sealed class DialogueConditionExistsNetworkUpgrade : TrueFalseCondition
{
    readonly InPort<NetworkUpgradeId> upgrade = new();
    readonly InPort<int> level = new();

    protected override bool IsTrue => Data.network.HasNetworkUpgrade(upgrade.Value, level.Value);
}
