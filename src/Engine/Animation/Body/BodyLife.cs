using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Animation;

/// <summary>
/// What no clip tells: breath and small drifts in a rhythm of each body's own, hips and shoulders that go along with a
/// gesture, and a trunk, a head and arms that come a little after what they follow and swing past it.
/// </summary>
sealed class BodyLife(SceneObject body)
{
    /// <summary>How tight the springs are, in radians a second, and how soon they calm down; 1 would not swing past.</summary>
    const float Pull = 26,
        Calm = 0.6f;

    /// <summary>Seconds after which a body was not there, and takes its pose as it is.</summary>
    public const float Absence = 0.2f;

    readonly float[] shown = new float[BodyPose.Size],
        speed = new float[BodyPose.Size];

    /// <summary>No two bodies breathe alike.</summary>
    readonly float pace = 0.94f + 0.12f * body.OwnShare;
    float time = body.OwnShare * 97,
        weightShift;

    public void Apply(Span<float> pose, float seconds)
    {
        time += seconds * pace;
        Drift(pose);
        GoAlong(pose, seconds);
        if (seconds is <= 0 or > Absence)
        {
            pose.CopyTo(shown);
            Array.Clear(speed);
            return;
        }
        Follow(pose, BodyPose.Spine, BodyPose.Side - BodyPose.Spine, 1, seconds);
        for (int at = 0; at <= BodyPose.SideSize; at += BodyPose.SideSize)
            // A hand on a table stays there.
            Follow(pose, BodyPose.Shoulder + at, BodyPose.Still - BodyPose.Shoulder, 1 - pose[BodyPose.Still + at], seconds);
    }

    void Drift(Span<float> pose)
    {
        float breath = MathF.Sin(time * 1.75f);
        pose[BodyPose.Chest] -= 0.9f * breath;
        pose[BodyPose.Head] += 0.6f * breath + 1.1f * Wander(0.53f);
        pose[BodyPose.Head + 1] += 3.2f * Wander(0.37f);
        pose[BodyPose.Head + 2] += 1.8f * Wander(0.29f);
        pose[BodyPose.Spine + 2] += 1.1f * Wander(0.23f);
        pose[BodyPose.Shoulder] += 0.003f * breath;
        pose[BodyPose.Shoulder + BodyPose.SideSize] += 0.003f * breath;
    }

    /// <summary>One who waves stands on the leg below that hand.</summary>
    void GoAlong(Span<float> pose, float seconds)
    {
        float wish = 0;
        for (int side = 0; side < 2; side++)
        {
            int at = side * BodyPose.SideSize;
            float raised = Easing.Smooth((pose[BodyPose.Hand + at + 1] - 0.85f) / 0.35f) * (1 - pose[BodyPose.Still + at]),
                aside = Math.Clamp(pose[BodyPose.Hand + at] / 0.3f, 0, 1);
            pose[BodyPose.Shoulder + at] += 0.01f * raised;
            wish += (side == 0 ? 0.02f : -0.02f) * raised * aside;
        }
        // Those who sit keep to their seat.
        wish *= Math.Clamp(1 + pose[BodyPose.Hips + 1] / 0.2f, 0, 1);
        weightShift += (wish - weightShift) * (seconds is <= 0 or > Absence ? 1 : 1 - MathF.Exp(-seconds / 0.15f));
        pose[BodyPose.Hips] += weightShift;
    }

    float Wander(float often) => 0.6f * MathF.Sin(time * often * 2.1f) + 0.4f * MathF.Sin(time * often * 4.7f + 1.3f);

    void Follow(Span<float> pose, int from, int count, float weight, float seconds)
    {
        // Small steps keep the springs calm when frames are slow.
        int steps = 1 + (int)(seconds * 60);
        float step = seconds / steps;
        for (int i = from; i < from + count; i++)
        {
            float aim = pose[i],
                at = shown[i],
                fast = speed[i];
            for (int n = 0; n < steps; n++)
            {
                fast += ((aim - at) * Pull - fast * 2 * Calm) * Pull * step;
                at += fast * step;
            }
            (shown[i], speed[i]) = (at, fast);
            pose[i] = aim + (at - aim) * weight;
        }
    }
}
