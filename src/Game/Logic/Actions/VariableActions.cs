using Clipcaster.Engine.Graphs;

namespace Clipcaster.Game.Logic;

public sealed class SetLocalVariableNode : ActionNode
{
    readonly InPort<float> value = new();

    [Authored]
    string varName = "";

    public override void ExecuteAction() => Logic.SetLocalVariable(varName, value.Value);

    protected override string? FindProblem() => Logic.FindVariableProblem(varName);
}

public sealed class SetGlobalVariableNode : ActionNode
{
    readonly InPort<float> value = new();

    [Authored, Provides]
    GlobalVars globalVar = new();

    public override void ExecuteAction() => Data.db.Variable.SetVariable(globalVar.ToString(), LogicNumbers.Whole(value.Value));

    protected override string? FindProblem() => Needs(value.IsWritten && globalVar.ToString() != "", "its globalVar and value");
}

public sealed class SetGlobalVariableStringNode : ActionNode
{
    readonly InPort<string> value = new();

    [Authored, Provides]
    GlobalVars globalVar = new();

    /// <summary>Whoever names an app here installs it.</summary>
    [Provides]
    GlobalVars? Installation => globalVar == VariableStringDAO.currentInstallMobileAppVarName ? VariableStringDAO.InstallationOf(value.Own) : null;

    public override void ExecuteAction() => Data.db.VariableString.SetVariable(globalVar.ToString(), value.Value ?? "");
}
