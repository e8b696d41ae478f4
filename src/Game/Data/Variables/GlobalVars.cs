namespace Clipcaster.Game.Data;

/// <summary>Names a game variable. Each one is declared in a file of "content/variables".</summary>
public sealed class GlobalVars : SuperEnum, IChecked
{
    public GlobalVars() { }

    public GlobalVars(string _val) => val = _val;

    /// <summary>For a variable that is a switch: whether the running game has it on.</summary>
    public bool IsSet => DataManager.get.db.Variable.GetVariable(val) != 0;

    public static GlobalVars Parse(string text) => new(text);

    public static implicit operator string(GlobalVars variable) => variable.ToString();

    public string? FindProblem() => KnownNames.Missing("variable", val, KnownNames.Current.Variables);
}
