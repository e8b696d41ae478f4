namespace Clipcaster.Game.World;

/// <summary>One step of a way: where it leads and how long it is.</summary>
public sealed record WalkPointConnection(WalkPointName next, SceneType scene, float distance);

/// <summary>A way through the world, step by step.</summary>
public sealed class PathData(WalkPointName origin)
{
    public WalkPointName origin { get; } = origin;
    public List<WalkPointConnection> nodes { get; } = [];

    public float GetPathDistance() => nodes.Sum(step => step.distance);

    public void AddPathSteps(IEnumerable<WalkPointConnection> steps) => nodes.AddRange(steps);
}
