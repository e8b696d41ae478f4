using System.Numerics;

namespace Clipcaster.Game.World;

/// <summary>One walk point of the world with the ways that lead on from it.</summary>
public sealed class WalkPointNode
{
    [Authored]
    public string name { get; private set; } = "";

    [Authored]
    public SceneType scene { get; private set; }

    /// <summary>Nobody starts or ends at a blocked one; people still walk past.</summary>
    [Authored]
    public NodeType nodeType { get; private set; }

    /// <summary>Where on the ground of its scene it lies.</summary>
    [Authored]
    public Vector2 at { get; private set; }

    /// <summary>Ways into other scenes. Within a scene everybody can walk from each point to each other one.</summary>
    [Authored]
    public List<WalkpointsDistances> walkpointsConnected { get; private set; } = [];

    public WalkPointName wpName => new(name);
}

/// <summary>A way from one walk point to the next.</summary>
public sealed class WalkpointsDistances
{
    [Authored]
    float metres;

    [Authored]
    public string name { get; private set; } = "";

    /// <summary>Infinite while the way is locked.</summary>
    public float distance => IsLocked ? float.PositiveInfinity : metres;
    public bool IsLocked { get; internal set; }
    public WalkPointNode? wpNode { get; private set; }

    public WalkpointsDistances() { }

    internal WalkpointsDistances(WalkPointNode from, WalkPointNode to) => (name, metres) = (to.name, Vector2.Distance(from.at, to.at));

    internal void Link(WalkPointNode? node) => wpNode = node;
}
