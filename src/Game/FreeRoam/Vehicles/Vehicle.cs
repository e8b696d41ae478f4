using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Navigation;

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

    /// <summary>Metres by which its front sticks out beyond the room that somebody on foot keeps around them.</summary>
    [Authored]
    float overhang;

    /// <summary>On a wheel with cranks. That wheel goes round with the rider's feet, and these stay level below them.</summary>
    [Authored]
    List<SceneObject> pedals = [];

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
        Body.LocalPosition = Body.LocalPosition with { Z = float.Lerp(Body.LocalPosition.Z, RoomAhead() - overhang, 1 - MathF.Exp(-30 * delta)) };

        rolled = pedals.Count > 0 ? TurnOfFeet() : (rolled + way / wheelRadius) % MathF.Tau;
        foreach (var wheel in wheels)
            wheel.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitX, rolled);
        foreach (var pedal in pedals)
            pedal.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitX, -rolled);
    }

    protected override void WhenDisabled() => (Body.LocalRotation, Body.LocalPosition) = (Quaternion.Identity, Body.LocalPosition with { Z = 0 });

    /// <summary>How much of the overhang is clear. Rider and all are drawn back by the rest, so that the front wheel stops at a wall and not in it.</summary>
    float RoomAhead()
    {
        float room = overhang;
        while (room > 0 && !NavigationWorld.IsClear(Rider.Position, Rider.Position + Rider.Forward * room))
            room -= 0.05f;
        return MathF.Max(room, 0);
    }

    /// <summary>Radians from the left foot being on top.</summary>
    float TurnOfFeet()
    {
        var skeleton = Body.Get<Animator>()!.Skeleton!;
        var crank = skeleton.PlaceOf(Bone.LFoot) - skeleton.PlaceOf(Bone.RFoot);
        return MathF.Atan2(crank.Z, crank.Y);
    }
}
