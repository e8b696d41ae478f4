namespace Clipcaster.Game.Data;

/// <summary>A named number of the general rules.</summary>
public sealed class GameBalance : DAOData<string>
{
    public int value { get; init; }
    public string description { get; init; } = "";
}
