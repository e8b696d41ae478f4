namespace Clipcaster.Game.Data;

/// <summary>A named text that graphs, dialogues and screens share.</summary>
public sealed class VariableString : DAOData<string>
{
    public string value { get; set; } = "";
}
