using Clipcaster.Engine.Assets;

namespace Clipcaster.Engine.Animation;

/// <summary>How somebody bears themselves whatever they do, such as with a bent back. Its values come on top of every clip.</summary>
public sealed class Posture : PoseValues
{
    /// <summary>Height above the ground at which a hand is busy, and how far below it hangs quite freely.</summary>
    const float Busy = 0.95f,
        Free = 0.2f;

    /// <summary>How fast the body sits down and gets up; 1 is usual.</summary>
    [Authored]
    public float Pace { get; set; } = 1;

    float[]? offsets;

    internal void Apply(Span<float> pose)
    {
        offsets ??= Collect();
        for (int at = 0; at <= BodyPose.SideSize; at += BodyPose.SideSize)
        {
            // What hands do stays where it is done; only hanging arms go along.
            float busy = MathF.Max(pose[BodyPose.Still + at], Math.Clamp(1 - (Busy - pose[BodyPose.Hand + at + 1]) / Free, 0, 1));
            for (int axis = 0; axis < 3; axis++)
                pose[BodyPose.Hand + at + axis] -= offsets[BodyPose.Hand + at + axis] * busy;
        }
        BodyPose.Add(offsets, 1, pose);
    }

    float[] Collect()
    {
        var all = new float[BodyPose.Size];
        Visit((channel, value) => all[channel] = value);
        return all;
    }
}
