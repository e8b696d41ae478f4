namespace Clipcaster.Game.World;

/// <summary>A way between two places, such as a door or a tram ride. It leads in both directions.</summary>
public sealed class Passage
{
    [Authored]
    public WalkPointName from { get; private set; } = new();

    [Authored]
    public WalkPointName to { get; private set; } = new();

    /// <summary>The passage takes as long as walking this many metres.</summary>
    [Authored]
    public float metres { get; private set; } = 1;
}
