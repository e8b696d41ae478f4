namespace Clipcaster.Game.Channels;

/// <summary>A piece of a generated name.</summary>
public sealed class RandomNameGenerator : DAOData<int>
{
    public GeneratedNameType type { get; init; }
    public int position { get; init; }
    public string name { get; init; } = "";
}
