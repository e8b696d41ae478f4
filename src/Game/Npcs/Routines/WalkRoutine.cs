using Clipcaster.Game.World;

namespace Clipcaster.Game.Npcs;

/// <summary>How far somebody has come on a way through the world. Each step of the way is a section.</summary>
public sealed class WalkRoutine(PathData path)
{
    public PathData Path { get; } = path;
    public int PathIndex { get; set; }

    /// <summary>The share of the section that is done.</summary>
    public float SectionRate { get; set; }

    public WalkPointConnection Section => Path.nodes[PathIndex];

    /// <summary>Where the section begins.</summary>
    public WalkPointName Current => PathIndex == 0 ? Path.origin : Path.nodes[PathIndex - 1].next;

    public WalkPointName Next => Section.next;
    public bool IsInLastSection => PathIndex == Path.nodes.Count - 1;

    /// <summary>None where there is nothing to walk.</summary>
    public static WalkRoutine? Along(PathData? path) => path is { nodes.Count: > 0 } ? new(path) : null;
}
