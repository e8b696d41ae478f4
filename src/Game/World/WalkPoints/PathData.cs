namespace Clipcaster.Game.World;

/// <summary>One step of a way: where it leads and how long it is.</summary>
public readonly record struct WalkPointConnection(WalkPointName next, SceneType scene, float distance);

/// <summary>A way through the world, step by step.</summary>
public sealed class PathData(WalkPointName origin)
{
    public WalkPointName origin { get; private set; } = origin;
    public List<WalkPointConnection> nodes { get; } = new(16);

    public float GetPathDistance() => nodes.Sum(step => step.distance);

    /// <summary>Forgets all steps, to lead from somewhere else.</summary>
    public void BeginAt(WalkPointName start)
    {
        origin = start;
        nodes.Clear();
    }
}
