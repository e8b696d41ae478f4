using System.Numerics;

namespace Clipcaster.Engine.Animation;

/// <summary>
/// A pose of a body as plain numbers, so that any number of poses blend by adding them up. Hands and feet are goals that
/// the skeleton reaches for, which keeps soles on the ground in every blend.
/// </summary>
public static class BodyPose
{
    public const int Root = 0,
        Hips = 3,
        HipsTurn = 6,
        Spine = 9,
        Chest = 12,
        Head = 15;

    /// <summary>First channel of the left side; the right side follows in the same order.</summary>
    public const int Side = 18,
        SideSize = 20;

    public const int Shoulder = Side,
        Hand = Side + 2,
        Elbow = Side + 5,
        Wrist = Side + 8,
        Grip = Side + 11,
        Still = Side + 12,
        Foot = Side + 13,
        FootTurn = Side + 16,
        Knee = Side + 18;

    /// <summary>Channels of a pose, rounded up to whole vector registers.</summary>
    public const int Size = 64;

    /// <summary>Metres that a foot may slide.</summary>
    const float ShortestStep = 0.03f;

    /// <summary>The share of a change of stance that each foot takes.</summary>
    const float OneStep = 0.55f;

    /// <summary>The share of a last step by which the foot that stays is on the ground.</summary>
    const float Landing = 0.25f;

    static readonly int[] flipped = [Root, Root + 2, Hips, HipsTurn + 1, HipsTurn + 2, Spine + 1, Spine + 2, Chest + 1, Chest + 2, Head + 1, Head + 2];

    /// <summary>Standing at ease.</summary>
    public static ReadOnlySpan<float> Standing => standing;

    static readonly float[] standing = MakeStanding();

    /// <summary>The pose as seen in a mirror.</summary>
    public static void Mirror(ReadOnlySpan<float> pose, Span<float> into)
    {
        pose.CopyTo(into);
        foreach (int channel in flipped)
            into[channel] = -pose[channel];
        pose.Slice(Side, SideSize).CopyTo(into[(Side + SideSize)..]);
        pose.Slice(Side + SideSize, SideSize).CopyTo(into[Side..]);
    }

    public static void Add(ReadOnlySpan<float> pose, float weight, Span<float> to)
    {
        var factor = new Vector<float>(weight);
        for (int i = 0; i < Size; i += Vector<float>.Count)
            (new Vector<float>(to[i..]) + new Vector<float>(pose[i..]) * factor).CopyTo(to[i..]);
    }

    /// <summary>Moves a pose towards another: 0 leaves it, 1 replaces it.</summary>
    public static void Blend(Span<float> pose, ReadOnlySpan<float> target, float weight)
    {
        var factor = new Vector<float>(weight);
        for (int i = 0; i < Size; i += Vector<float>.Count)
        {
            var value = new Vector<float>(pose[i..]);
            (value + (new Vector<float>(target[i..]) - value) * factor).CopyTo(pose[i..]);
        }
    }

    /// <summary>Moves a body that stands towards another stance: feet go there one after the other and do not slide.</summary>
    /// <param name="fromWalk">The foot in the air is on its way already.</param>
    public static void BlendStance(Span<float> pose, ReadOnlySpan<float> target, float share, bool fromWalk)
    {
        Span<float> before = stackalloc float[Size];
        pose.CopyTo(before);
        Blend(pose, target, Easing.Smooth(share));
        // The foot in the air comes beside the other; if both are down, the one behind does.
        int first = Lift(before, 0) >= Lift(before, SideSize) ? 0 : SideSize;
        for (int at = 0; at <= SideSize; at += SideSize)
        {
            int foot = Foot + at;
            float way = new Vector2(target[foot] - before[foot], target[foot + 2] - before[foot + 2]).Length(),
                own = Math.Clamp((share - (at == first ? 0 : 1 - OneStep)) / OneStep, 0, 1);
            if (way < ShortestStep)
                continue;
            float done = fromWalk && at == first ? own * (2 - own) : Easing.Smooth(own);
            for (int i = foot; i <= Knee + at; i++)
                pose[i] = float.Lerp(before[i], target[i], done);
            // The other has to carry the body meanwhile, wherever in its step it was.
            if (at != first)
                pose[foot + 1] = float.Lerp(before[foot + 1], target[foot + 1], Easing.Smooth(share / Landing));
            pose[foot + 1] += MathF.Min(way * 0.3f, 0.05f) * MathF.Sin(MathF.PI * own);
        }

        static float Lift(ReadOnlySpan<float> pose, int at) => pose[Foot + at + 1] - pose[Foot + at + 2] * 0.2f;
    }

    /// <summary>Moves both feet sideways and forwards, as when they stay where they are while the body goes on.</summary>
    public static void ShiftFeet(Span<float> pose, Vector2 way)
    {
        for (int at = 0; at <= SideSize; at += SideSize)
        {
            pose[Foot + at] += at == 0 ? way.X : -way.X;
            pose[Foot + at + 2] += way.Y;
        }
    }

    static float[] MakeStanding()
    {
        var pose = new float[Size];
        for (int side = 0; side < 2; side++)
        {
            int at = side * SideSize;
            Put(Hand + at, 0.215f, 0.72f, 0.045f);
            Put(Elbow + at, 0.5f, -0.2f, -1);
            Put(Grip + at, 0.3f);
            Put(Foot + at, 0.085f, 0, 0.005f);
            Put(FootTurn + at, 7, 0);
            Put(Knee + at, 0.12f);
        }
        return pose;

        void Put(int channel, params float[] values) => values.CopyTo(pose, channel);
    }
}
