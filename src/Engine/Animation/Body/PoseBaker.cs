namespace Clipcaster.Engine.Animation;

/// <summary>Works out all frames of a clip from its keys, gait and waves.</summary>
static class PoseBaker
{
    /// <summary>Seconds that a flowing clip swings back, and the share of the first movement by which it does.</summary>
    const float SwingBack = 0.12f,
        SwingShare = 0.1f;

    readonly record struct Point(float At, float Value, KeyEase Ease);

    public static float[] Bake(AnimationClip clip, int rate, out int count)
    {
        count = Math.Max(2, (int)MathF.Ceiling(clip.Length * rate) + 1);
        var curves = Curves(clip);
        var frames = new float[count * BodyPose.Size];
        float told = clip.Mirrored ? clip.Length / 2 : clip.Length;
        Span<float> pose = stackalloc float[BodyPose.Size];
        var waves = new List<(PoseWave Wave, int Channel, float Value)>();
        foreach (var wave in clip.Waves)
            wave.Visit((channel, value) => waves.Add((wave, channel, value)));
        float rounds = clip.From is { } lower ? clip.Length / lower.Length : 1;
        // A loop goes through the clip below in whole rounds, or it would jump at its seam.
        if (clip is { Loop: true, From.Loop: true })
            rounds = MathF.Max(1, MathF.Round(rounds));
        for (int frame = 0; frame < count; frame++)
        {
            float time = clip.Length * frame / (count - 1);
            var into = frames.AsSpan(frame * BodyPose.Size, BodyPose.Size);
            if (clip.From is { } from)
                from.AddPose(time / clip.Length * rounds, 1, into);
            else
                BodyPose.Standing.CopyTo(into);
            bool second = clip.Mirrored && time >= told && frame < count - 1;
            if (second)
            {
                BodyPose.Mirror(into, pose);
                pose.CopyTo(into);
            }
            // The way over the ground goes on from round to round; it does not return to its start as a pose does.
            foreach (var (channel, points) in curves)
                into[channel] = clip.Flowing
                    ? Flow(points, channel, time, clip.Length)
                    : Sample(points, clip.Mirrored ? time % told : time, told, clip.Loop && !clip.Mirrored && channel >= BodyPose.Hips);
            if (second)
            {
                BodyPose.Mirror(into, pose);
                pose.CopyTo(into);
            }
            clip.Gait?.Apply(into, time / clip.Length);
            foreach (var (wave, channel, value) in waves)
                into[channel] += value * MathF.Sin((wave.Cycles * time / clip.Length + wave.Shift) * MathF.Tau);
        }
        return frames;
    }

    /// <summary>The points of every channel that some key names. In a mirrored clip the first pose, mirrored, ends the first half.</summary>
    static Dictionary<int, List<Point>> Curves(AnimationClip clip)
    {
        var curves = new Dictionary<int, List<Point>>();
        foreach (var key in clip.Keys.OrderBy(key => key.At))
            key.Visit(
                (channel, value) => (curves.TryGetValue(channel, out var points) ? points : curves[channel] = []).Add(new Point(key.At, value, key.Ease))
            );
        if (!clip.Mirrored)
            return curves;
        var first = BodyPose.Standing.ToArray();
        foreach (var (channel, points) in curves)
            first[channel] = points[0].Value;
        var mirrored = new float[BodyPose.Size];
        BodyPose.Mirror(first, mirrored);
        foreach (var (channel, points) in curves)
            if (points[^1].At < clip.Length / 2)
                points.Add(new Point(clip.Length / 2, mirrored[channel], KeyEase.Smooth));
        return curves;
    }

    static float Flow(List<Point> points, int channel, float time, float length)
    {
        float late = SwingBack + DelayOf(channel);
        // Begins late and still ends in time.
        float value = Sample(points, MathF.Max(0, time - late) * length / (length - late), length, loop: false);
        // Hanging arms are stretched already and could only jerk.
        if (points.Count < 2 || time >= 2 * late || channel >= BodyPose.Side)
            return value;
        return value - (points[1].Value - points[0].Value) * SwingShare * MathF.Sin(MathF.PI * time / (2 * late));
    }

    static float DelayOf(int channel) =>
        channel switch
        {
            < BodyPose.Spine => 0,
            < BodyPose.Head => 0.05f,
            < BodyPose.Side => 0.08f,
            _ => (channel - BodyPose.Side) % BodyPose.SideSize is < BodyPose.Foot - BodyPose.Side ? 0.12f : 0,
        };

    static float Sample(List<Point> points, float time, float length, bool loop)
    {
        int at = 0;
        while (at < points.Count && points[at].At <= time)
            at++;
        if (points.Count == 1 || (!loop && at == 0))
            return points[0].Value;
        if (!loop && at == points.Count)
            return points[^1].Value;
        var (a, b) = (Get(at - 1), Get(at));
        if (b.Ease == KeyEase.Hold)
            return a.Value;
        float span = b.At - a.At;
        if (span <= 0)
            return b.Value;
        float t = (time - a.At) / span;
        if (b.Ease == KeyEase.Linear)
            return a.Value + (b.Value - a.Value) * t;
        return Easing.Hermite(a.Value, Slope(at - 1) * span, b.Value, Slope(at) * span, t);

        Point Get(int index)
        {
            int count = points.Count;
            if (!loop)
                return points[Math.Clamp(index, 0, count - 1)];
            int round = (int)MathF.Floor((float)index / count);
            var point = points[index - round * count];
            return point with { At = point.At + round * length };
        }

        // Slope 0 at a turning point, so that the curve never overshoots a key.
        float Slope(int index)
        {
            if (!loop && (index <= 0 || index >= points.Count - 1))
                return 0;
            var (before, here, after) = (Get(index - 1), Get(index), Get(index + 1));
            float first = (here.Value - before.Value) / Math.Max(here.At - before.At, 1e-4f),
                second = (after.Value - here.Value) / Math.Max(after.At - here.At, 1e-4f);
            return first * second <= 0 ? 0 : 2 * first * second / (first + second);
        }
    }
}
