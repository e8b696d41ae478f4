using Clipcaster.Engine.Graphs;
using Clipcaster.Game.Logic;

namespace Clipcaster.Game.Npcs;

/// <summary>Whether this character would live with the player, and there is room, also tomorrow.</summary>
public sealed class CanMoveInCondition : TrueFalseCondition
{
    readonly InPort<ClipcasterID> clipcasterID = new();

    protected override bool IsTrue =>
        Data.MoveInFlag == ClipcasterID.None && Data.db.Clipcaster.GetByID(clipcasterID.Value) is { } partner && Data.db.Clipcaster.CanMoveIn(partner);
}

/// <summary>This character moves in with the player tonight.</summary>
public sealed class MoveInAction : ActionNode
{
    readonly InPort<ClipcasterID> clipcasterID = new();

    public override void ExecuteAction() => Data.MoveInFlag = clipcasterID.Value;
}

/// <summary>Whether the player is married and has not asked to part.</summary>
public sealed class CanDivorceCondition : TrueFalseCondition
{
    protected override bool IsTrue => Data.db.Clipcaster.GetSpouse() != null && !Data.DivorceFlag;
}

/// <summary>The player's spouse moves out tonight.</summary>
public sealed class DivorceAction : ActionNode
{
    public override void ExecuteAction() => Data.DivorceFlag = true;
}
