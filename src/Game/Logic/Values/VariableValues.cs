/*
 * Gives graphs the numbers that are kept under a name: game variables with a few live figures, the
 * variables of the graph itself, and the balance table. Each is looked up at every read. An
 * unknown game variable counts as 0, while the other two nodes give null for an unknown name.
 */
using Clipcaster.Engine.Graphs;
using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Logic;

/// <summary>A game variable, or one of the figures Money, Views, Followers, Ranking and Energy.</summary>
public sealed class GlobalVariableNode : BaseVariableNode
{
    [Authored]
    GlobalVars globalVar = new();

    /// <summary>
    /// The five names are matched first, so a stored variable called "Money" would not be read
    /// here.
    /// </summary>
    [Output]
    float value =>
        globalVar.ToString() switch
        {
            "Money" => Data.saveGame.money,
            "Views" => Data.vidoraChannel.views,
            "Followers" => Data.vidoraChannel.followers,
            "Ranking" => Data.db.Channel.GetRankingPos(ClipcasterID.you),
            "Energy" => Data.energy.CurrentEnergy,
            var name => Data.db.Variable.GetByID(name)?.value ?? 0,
        };
}

public sealed class LocalVariableNode : BaseVariableNode
{
    [Authored]
    string varName = "";

    [Output]
    float? value => Logic.localVariables.TryGetValue(varName, out float number) ? number : null;

    /// <summary>
    /// Reports a wrong name, which at a read would show only as null.
    /// </summary>
    protected override string? FindProblem() => Logic.FindVariableProblem(varName);
}

/// <summary>A number of the table GameBalance.</summary>
public sealed class GameBalanceVariableNode : BaseVariableNode, IChecked
{
    [Authored]
    string varName = "";

    [Output]
    float? value => Data.db.GameBalance.GetByID(varName)?.value;

    string? IChecked.FindProblem() => KnownNames.Missing("balance number", varName, KnownNames.Current.Tables.GameBalance.GetIdsList());
}
