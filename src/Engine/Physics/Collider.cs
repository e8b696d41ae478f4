using System.Numerics;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Rendering;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Physics;

/// <summary>A shape that rays hit and that notices which bodies enter or touch it.</summary>
public abstract class Collider : Component
{
    int seenMoves = -1;
    bool shapeChanged = true;
    Bounds bounds;

    /// <summary>A trigger only notices what is inside; nothing bumps into it.</summary>
    [Authored]
    public bool IsTrigger { get; set; }

    /// <summary>
    /// Belongs to something that moves by itself, such as a character. Only bodies set triggers off, so a wall that
    /// stands in one does not.
    /// </summary>
    [Authored]
    public bool IsBody { get; set; }

    /// <summary>The box around the shape, in the world.</summary>
    public Bounds Bounds
    {
        get
        {
            Refresh();
            return bounds;
        }
    }

    internal PhysicsWorld.Cells Cells { get; set; } = PhysicsWorld.Cells.None;
    internal long Stamp { get; set; }
    internal List<PhysicsWorld.Contact>? Contacts { get; set; }

    /// <summary>The list from before it was switched off, for the next time.</summary>
    internal List<PhysicsWorld.Contact>? EmptyContacts { get; set; }

    /// <summary>Where a ray meets the shape first; false when it misses or starts inside.</summary>
    public abstract bool Hit(Vector3 origin, Vector3 direction, float distance, out RayHit hit);

    /// <summary>Whether the shape and a convex one share a point.</summary>
    internal abstract bool Overlaps(IConvexShape shape);

    /// <summary>The convex form by which this enters others; null for a mesh, which only others enter.</summary>
    internal virtual IConvexShape? Convex => this as IConvexShape;

    protected abstract Bounds Measure();

    /// <summary>For the setters of whatever shapes it.</summary>
    protected void Set<T>(ref T field, T value)
    {
        field = value;
        shapeChanged = true;
    }

    protected override void WhenEnabled() => Host.Get<PhysicsWorld>().Add(this);

    protected override void WhenDisabled() => Host.Get<PhysicsWorld>().Remove(this);

    /// <summary>Measures the box anew when the object has moved; true when it has.</summary>
    internal bool Refresh()
    {
        if (seenMoves == Object.Moves && !shapeChanged)
            return false;
        (seenMoves, shapeChanged) = (Object.Moves, false);
        bounds = Measure();
        return true;
    }
}
