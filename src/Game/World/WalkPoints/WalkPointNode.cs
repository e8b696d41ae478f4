using System.Numerics;

namespace Clipcaster.Game.World;

/// <summary>One walk point of the world with the ways that lead on from it.</summary>
public sealed class WalkPointNode(string name, SceneType scene, Vector2 at, NodeType nodeType)
{
    public string name { get; } = name;
    public SceneType scene { get; } = scene;

    /// <summary>Where on the ground of its scene it lies.</summary>
    public Vector2 at { get; } = at;

    /// <summary>A blocked node cannot begin or end a way, but a way may pass it.</summary>
    public NodeType nodeType { get; } = nodeType;

    public List<WalkpointsDistances> walkpointsConnected { get; } = [];

    public WalkPointName wpName { get; } = new(name);

    public WalkpointsDistances? WayTo(WalkPointNode next)
    {
        foreach (var way in walkpointsConnected)
            if (way.name == next.name)
                return way;
        return null;
    }
}

/// <summary>A way from one walk point to the next.</summary>
public sealed class WalkpointsDistances(WalkPointNode to, float metres)
{
    public WalkPointNode wpNode { get; } = to;
    public string name => wpNode.name;

    /// <summary>Infinite while the way is locked.</summary>
    public float distance => IsLocked ? float.PositiveInfinity : metres;
    public bool IsLocked { get; internal set; }
}
