using System.Numerics;

namespace Clipcaster.Engine.Navigation;

public enum NavPathStatus
{
    /// <summary>Reaches its goal.</summary>
    Complete,

    /// <summary>Ends at the reachable place nearest to the goal.</summary>
    Partial,

    /// <summary>Start or goal are far from all walkable ground.</summary>
    Invalid,
}

/// <summary>A way to walk, by its corners: first where it starts, last where it ends.</summary>
public sealed class NavPath
{
    internal readonly List<Vector3> corners = new(32);

    public NavPathStatus Status { get; internal set; } = NavPathStatus.Invalid;
    public IReadOnlyList<Vector3> Corners => corners;

    public float Length
    {
        get
        {
            float length = 0;
            for (int i = 1; i < corners.Count; i++)
                length += (corners[i] - corners[i - 1]).Length();
            return length;
        }
    }
}

/// <summary>A place on walkable ground.</summary>
/// <param name="Areas">A mask with the bit of the ground's kind; see <see cref="NavigationWorld.AreaIndex"/>.</param>
public readonly record struct NavPoint(Vector3 Position, int Areas, float Distance);
