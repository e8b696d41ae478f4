using Clipcaster.Engine.Assets;

namespace Clipcaster.Engine.Animation;

/// <summary>
/// Steps of a walk or run over one clip: two steps, left foot first. A sole on the ground moves back exactly as fast as
/// the body goes on, so feet never slide.
/// </summary>
public sealed class Gait
{
    /// <summary>Metres the body covers in one clip; below 0 it walks backwards.</summary>
    [Authored]
    public float Stride { get; set; } = 1;

    /// <summary>Degrees the body turns in one clip.</summary>
    [Authored]
    public float Turn { get; set; }

    /// <summary>Share of the time that a foot is on the ground; below a half it is a run.</summary>
    [Authored]
    public float Ground { get; set; } = 0.6f;

    /// <summary>How high the ankle rises.</summary>
    [Authored]
    public float Lift { get; set; } = 0.07f;

    /// <summary>Degrees of the foot when it lands on the heel and when it leaves from the ball.</summary>
    [Authored]
    public float Heel { get; set; } = 18;

    [Authored]
    public float PushOff { get; set; } = 40;

    /// <summary>How far the hips drop with each step, and by how much they stand lower all the time.</summary>
    [Authored]
    public float Bounce { get; set; } = 0.02f;

    [Authored]
    public float Drop { get; set; } = 0.02f;

    /// <summary>How far the hips go over the standing foot, and how many degrees they turn with the leg.</summary>
    [Authored]
    public float Sway { get; set; } = 0.012f;

    [Authored]
    public float Twist { get; set; } = 7;

    /// <summary>How far hands swing, and how high they come up in front.</summary>
    [Authored]
    public float Arms { get; set; } = 0.16f;

    [Authored]
    public float ArmsUp { get; set; } = 0.06f;

    /// <summary>Distance of the feet from the middle.</summary>
    [Authored]
    public float Width { get; set; } = 0.062f;

    internal void Apply(Span<float> pose, float phase)
    {
        pose[BodyPose.Root + 1] += Stride * phase;
        pose[BodyPose.Root + 2] += Turn * phase;
        for (int side = 0; side < 2; side++)
            Step(pose, side * BodyPose.SideSize, side == 0 ? 1 : -1, (phase + side * 0.5f) % 1);
        float turn = phase * MathF.Tau;
        // Lowest just after a foot lands, highest when the other passes it; a run is lowest in the middle of the step.
        float landing = Ground > 0.5f ? 0.06f : Ground / 2;
        pose[BodyPose.Hips + 1] -= Drop + Bounce * 0.5f * MathF.Cos(2 * (turn - landing * MathF.Tau));
        pose[BodyPose.Hips] += Sway * MathF.Sin(turn - (Ground / 2 - 0.25f) * MathF.Tau);
        float leg = MathF.Cos(turn);
        pose[BodyPose.HipsTurn + 1] -= Twist * leg;
        pose[BodyPose.HipsTurn + 2] += Twist * 0.35f * MathF.Sin(turn);
        pose[BodyPose.Spine + 1] += Twist * 1.2f * leg;
        pose[BodyPose.Chest + 1] += Twist * 0.8f * leg;
        pose[BodyPose.Spine + 2] -= Twist * 0.35f * MathF.Sin(turn);
        pose[BodyPose.Head + 1] -= Twist * 0.9f * leg;
    }

    void Step(Span<float> pose, int at, int sign, float phase)
    {
        float reach = Stride * Ground / 2;
        float z,
            turn,
            y = 0,
            roll;
        if (phase < Ground)
        {
            float t = phase / Ground;
            z = reach * (1 - 2 * t);
            turn = Turn * Ground / 2 * (1 - 2 * t);
            roll = -Heel * (1 - Easing.Smooth(t / 0.18f)) + PushOff * Easing.Smooth((t - 0.62f) / 0.38f) * 0.8f;
        }
        else
        {
            float t = (phase - Ground) / (1 - Ground);
            // The foot moves with the ground when it lifts off and when it lands.
            float speed = -2 * reach * (1 - Ground) / Ground;
            z = Easing.Hermite(-reach, speed, reach, speed, t);
            turn = Turn * Ground / 2 * (2 * Easing.Smooth(t) - 1);
            y = Lift * MathF.Pow(MathF.Sin(MathF.PI * MathF.Pow(t, 0.8f)), 1.3f);
            roll =
                PushOff * (0.8f + 0.4f * MathF.Sin(MathF.PI * MathF.Min(1, t * 2.5f))) * (1 - Easing.Smooth(t / 0.7f))
                - Heel * Easing.Smooth((t - 0.45f) / 0.5f);
        }
        // On the spot the feet go around the middle.
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(turn));
        pose[BodyPose.Foot + at] = Width * cos + sign * z * sin;
        pose[BodyPose.Foot + at + 1] = y;
        pose[BodyPose.Foot + at + 2] = z * cos - sign * Width * sin;
        pose[BodyPose.FootTurn + at] = 4 + sign * turn;
        pose[BodyPose.Knee + at] += sign * turn / 60;
        pose[BodyPose.FootTurn + at + 1] = roll;
        float arm = -MathF.Cos((phase - 0.04f) * MathF.Tau);
        pose[BodyPose.Hand + at + 2] += Arms * arm + 0.03f * MathF.Abs(Arms);
        pose[BodyPose.Hand + at + 1] += ArmsUp * MathF.Max(0, arm) + ArmsUp * 0.25f * MathF.Max(0, -arm);
        pose[BodyPose.Hand + at] -= 0.035f * MathF.Max(0, arm);
    }
}
