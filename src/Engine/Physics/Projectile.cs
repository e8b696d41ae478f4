using System.Numerics;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Physics;

/// <summary>Flies a thrown object along its arc: mass 1, no drag, the point ahead.</summary>
public sealed class Projectile : Component
{
    public Vector3 Velocity { get; set; }
    public bool IsFlying { get; private set; }

    /// <summary>Lets go with this push, which is also the speed it starts with.</summary>
    public void Launch(Vector3 push) => (Velocity, IsFlying) = (push, true);

    public void Stop() => (Velocity, IsFlying) = (Vector3.Zero, false);

    protected override void EachFrame()
    {
        if (!IsFlying)
            return;
        float delta = Host.Clock.Delta;
        Object.Position += Velocity * delta + PhysicsWorld.Gravity * (delta * delta / 2);
        Velocity += PhysicsWorld.Gravity * delta;
        Object.LookAt(Object.Position + Velocity);
    }
}
