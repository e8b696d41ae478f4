namespace Clipcaster.Game.World;

/// <summary>Places that are all taken together, such as the chairs of one table.</summary>
public sealed class WalkpointGroup
{
    [Authored]
    public string name { get; private set; } = "";

    [Authored]
    public List<WalkPointName> walkPoints { get; private set; } = [];

    /// <summary>When people come here at all.</summary>
    [Authored]
    public CustomFilter filter { get; private set; } = new();
}
