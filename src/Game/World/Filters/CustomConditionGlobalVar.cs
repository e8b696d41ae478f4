/*
 * Leaves the answer to its global variable condition and ignores the context.
 */
namespace Clipcaster.Game.World;

public sealed class CustomConditionGlobalVar : CustomCondition
{
    [Authored]
    public GlobalVarCondition GlobalVar = new();

    public override bool IsValid(object[] context) => GlobalVar.CheckConditionFlag();
}
