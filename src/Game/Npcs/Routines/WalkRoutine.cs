using Clipcaster.Game.World;

namespace Clipcaster.Game.Npcs;

/// <summary>How far somebody has come on a way through the world. Each step of the way is a section.</summary>
public sealed class WalkRoutine
{
    public WalkRoutine(PathData path) => (Path, EndSection) = (path, () => SectionRate = 1);

    public PathData Path { get; }

    /// <summary>Called by whoever has walked the section.</summary>
    public Action EndSection { get; }

    public int PathIndex { get; set; }

    /// <summary>The share of the section that is done.</summary>
    public float SectionRate { get; set; }

    public WalkPointConnection Section => Path.nodes[PathIndex];

    /// <summary>Where the section begins.</summary>
    public WalkPointName Current => PathIndex == 0 ? Path.origin : Path.nodes[PathIndex - 1].next;

    public WalkPointName Next => Section.next;
    public bool IsInLastSection => PathIndex == Path.nodes.Count - 1;

    /// <summary>Starts over from here, on a way that has yet to be laid.</summary>
    public PathData BeginAt(WalkPointName start)
    {
        (PathIndex, SectionRate) = (0, 0);
        Path.BeginAt(start);
        return Path;
    }

    /// <summary>None where there is nothing to walk.</summary>
    public static WalkRoutine? Along(PathData? path) => path is { nodes.Count: > 0 } ? new(path) : null;
}
