using Clipcaster.Engine.Graphs;
using Clipcaster.Game.House;
using Clipcaster.Game.Logic;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Dialogues;

/// <summary>Whether the player's home is at least of this size.</summary>
public sealed class HouseLevelCondition : EnoughCondition
{
    [Authored]
    HouseLevel level;

    protected override bool IsEnough => Data.saveGame.house_level >= level;
}

/// <summary>Whether the home has as many points as its size allows, so that a larger one is due.</summary>
public sealed class CanUpgradeHomeCondition : TrueFalseCondition
{
    protected override bool IsTrue =>
        Data
            .db.SetupScore.Fill()
            .Skip(1)
            .Any(row => row.house_level >= Data.saveGame.house_level && row.goal_home_points <= Data.homeSetupManager.GetUnclampedHomePoints());
}

/// <summary>What moving to another part of town costs.</summary>
public sealed class HomeTownPriceNode : BaseVariableNode
{
    [Output]
    int price => Data.house.PriceHomeLocation;
}

/// <summary>Whether the player lives in this part of town, or moves there tonight.</summary>
public sealed class HomeTownCondition : TrueFalseCondition
{
    [Authored]
    Town town;

    protected override bool IsTrue => Data.HomeTownFlag == town;
}

/// <summary>Whether the player moves to another part of town tonight.</summary>
public sealed class IsMovingCondition : TrueFalseCondition
{
    protected override bool IsTrue => Data.HomeTownFlag != Data.saveGame.current_town;
}

/// <summary>Pays for the move, which takes place overnight. Without the money nothing happens.</summary>
public sealed class ChangeHomeTownAction : ActionNode
{
    [Authored]
    Town town;

    public override void ExecuteAction()
    {
        if (Data.money.SpendMoney(Data.house.PriceHomeLocation))
            Data.HomeTownFlag = town;
    }
}
