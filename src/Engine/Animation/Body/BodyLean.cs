using System.Numerics;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Animation;

/// <summary>Leans a body into starts, stops and bends, whatever moves it.</summary>
struct BodyLean
{
    Vector3 before,
        quick,
        slow;
    bool started;

    public void Apply(Span<float> pose, SceneObject body, float seconds)
    {
        var place = body.Position;
        if (!started || seconds <= 0)
        {
            (before, started) = (place, true);
            return;
        }
        var speed = (place - before) / seconds;
        before = place;
        // Put somewhere else, not moved.
        if (speed.LengthSquared() > 100)
            speed = quick;
        quick += (speed - quick) * (1 - MathF.Exp(-seconds / 0.07f));
        slow += (speed - slow) * (1 - MathF.Exp(-seconds / 0.28f));
        var change = Vector3.Transform(quick - slow, Quaternion.Conjugate(body.Rotation));
        if (change.LengthSquared() < 1e-6f)
            return;
        float forwards = Math.Clamp(change.Z * 6, -7, 7),
            left = Math.Clamp(change.X * 7, -8, 8);
        // Whoever stops goes down into the knees.
        pose[BodyPose.Hips + 1] -= Math.Clamp((slow.Length() - quick.Length()) * 0.02f, 0, 0.03f);
        pose[BodyPose.HipsTurn] += forwards * 0.5f;
        pose[BodyPose.Spine] += forwards * 0.6f;
        pose[BodyPose.Head] -= forwards * 0.5f;
        pose[BodyPose.HipsTurn + 2] -= left * 0.7f;
        pose[BodyPose.Spine + 2] -= left * 0.5f;
        pose[BodyPose.Head + 2] += left * 0.5f;
        pose[BodyPose.Head + 1] += left * 1.6f;
        pose[BodyPose.Hips] += left * 0.002f;
    }
}
