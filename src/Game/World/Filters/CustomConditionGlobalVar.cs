using Clipcaster.Engine.Assets;
using Clipcaster.Game.Data;

namespace Clipcaster.Game.World.Filters;

public sealed class CustomConditionGlobalVar : CustomCondition
{
    [Authored] public GlobalVarCondition GlobalVar = new();

    public override bool IsValid(object[] context) => GlobalVar.CheckConditionFlag();
}
