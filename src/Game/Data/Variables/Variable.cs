namespace Clipcaster.Game.Data;

/// <summary>A named whole number that graphs, dialogues and screens share.</summary>
public sealed class Variable : DAOData<string>
{
    public int value { get; set; }
}
