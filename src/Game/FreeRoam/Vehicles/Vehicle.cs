using System.Numerics;
using Clipcaster.Engine.Animation;

namespace Clipcaster.Game.FreeRoam;

/// <summary>What a rider stands or sits on. It leans with them into bends, turns its wheels, and goes when they do anything but ride.</summary>
public sealed class Vehicle : Component
{
    [Authored]
    List<SceneObject> wheels = [];

    [Authored]
    float wheelRadius = 0.1f;

    /// <summary>Degrees at most.</summary>
    [Authored]
    float mostLean = 18;

    Vector3 lastPlace;
    float lastYaw,
        lean,
        rolled;

    /// <summary>The animation state of its rider.</summary>
    public string Riding { get; set; } = "";

    /// <summary>Metres a second over the ground.</summary>
    public float Speed { get; private set; }

    SceneObject Body => Object.Parent!;
    SceneObject Rider => Body.Parent!;

    protected override void WhenStarted() => (lastPlace, lastYaw) = (Rider.Position, Rider.Yaw);

    protected override void EachFrameLate()
    {
        if (!Body.Get<Animator>()!.IsPlaying(Riding))
        {
            Object.Destroy();
            return;
        }
        float delta = Host.Clock.Delta;
        if (delta <= 0)
            return;
        float way = Vector3.Distance(Rider.Position, lastPlace);
        float turning = float.Ieee754Remainder(Rider.Yaw - lastYaw, 360) / delta;
        (lastPlace, lastYaw, Speed) = (Rider.Position, Rider.Yaw, way / delta);

        lean = float.Lerp(lean, Math.Clamp(-turning * Speed / 25, -mostLean, mostLean), 1 - MathF.Exp(-8 * delta));
        Body.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(lean));
        rolled = (rolled + way / wheelRadius) % MathF.Tau;
        foreach (var wheel in wheels)
            wheel.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitX, rolled);
    }

    protected override void WhenDisabled() => Body.LocalRotation = Quaternion.Identity;
}
