using System.Numerics;
using Clipcaster.Engine.Physics;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Cameras;

/// <summary>Pulls a camera in front of walls between it and its target, and lets it out again gently.</summary>
sealed class WallGuard
{
    /// <summary>Half the width of the picture just before the lens, so that no corner of it dips into a wall.</summary>
    const float Margin = 0.22f;
    const float MetresPerSecondOut = 3;

    readonly Predicate<Collider> isWall;
    LayerMask visible;
    float reach = float.PositiveInfinity;

    public WallGuard() => isWall = collider => !collider.IsBody && visible.Contains(collider.Object.Layer);

    /// <param name="layers">What the camera shows: a wall it does not show is not in its way.</param>
    public Vector3 Clear(Vector3 target, CameraPose pose, LayerMask layers, float delta)
    {
        visible = layers;
        var way = pose.Position - target;
        float full = way.Length();
        if (full < 0.01f)
            return pose.Position;
        float free = RoomTowards(target, way, pose.Right, pose.Up);
        reach = delta < 0 || free <= reach ? free : Math.Min(free, reach + delta * MetresPerSecondOut);
        // No wall is near and the camera moves outwards by itself, so it needs no damping.
        if (free >= full && reach >= full - 0.01f)
            reach = float.PositiveInfinity;
        return target + way * Math.Min(1, reach / full);
    }

    /// <summary>How far from the target it can stand along this way, in metres.</summary>
    public float RoomTowards(Vector3 target, Vector3 way, Vector3 right, Vector3 up)
    {
        float full = way.Length();
        float free = full;
        var filter = new QueryFilter(Where: isWall);
        for (int corner = 0; corner < 5; corner++)
        {
            var aside = corner switch
            {
                1 => right,
                2 => -right,
                3 => up,
                4 => -up,
                _ => Vector3.Zero,
            };
            var ray = way + aside * Margin;
            float length = ray.Length();
            if (PhysicsWorld.RayCast(target, ray, out var hit, length + Margin, filter))
                free = Math.Min(free, Math.Max(0.1f, full * (hit.Distance - Margin) / length));
        }
        return free;
    }
}
