using System.Numerics;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Animation;

/// <summary>Has a body that walks up or down <see cref="Stairs"/> tread on the steps: a foot stays on its step until the walk lifts it.</summary>
struct StairSteps
{
    /// <summary>Metres above the ground from which a foot is in the air.</summary>
    const float Lifted = 0.004f;

    /// <summary>Metres from the ankle to the middle of a sole, to where its toes soon are, and to its heel.</summary>
    const float Middle = 0.035f,
        Toes = 0.22f,
        Heel = -0.08f;

    /// <summary>Metres by which a sole has room to be off the middle of a step.</summary>
    const float Play = 0.03f;

    /// <summary>Seconds in which a foot does two thirds of its way to another step, and the hips of theirs down to the lower foot.</summary>
    const float Swing = 0.05f,
        Sinking = 0.09f;

    /// <summary>Metres that the hips go down at most, and how far behind them a foot may stand that they go down to. Others lift the heel.</summary>
    const float Deepest = 0.16f,
        Behind = 0.1f;

    Foot left,
        right;
    float hips;
    bool isOnStairs;

    public void Apply(Span<float> pose, SceneObject body, float seconds)
    {
        var stairs = Stairs.Below(body);
        if (stairs == null && !isOnStairs)
            return;
        if (seconds > BodyLife.Absence)
            seconds = 0;
        float lowest = Math.Min(left.Place(pose, 0, stairs, body, seconds), right.Place(pose, BodyPose.SideSize, stairs, body, seconds));
        hips += (Math.Clamp(lowest, -Deepest, 0) - hips) * (1 - Rest(seconds, Sinking));
        pose[BodyPose.Hips + 1] += hips;
        // One who has left them ends the last step first.
        isOnStairs = stairs != null || MathF.Abs(hips) + left.Off + right.Off > 0.005f;
    }

    /// <summary>What is left of a way after so many seconds.</summary>
    static float Rest(float seconds, float pace) => seconds <= 0 ? 0 : MathF.Exp(-seconds / pace);

    struct Foot
    {
        Vector3? step;
        Vector3 aim,
            shown;
        bool stood;

        /// <summary>Metres from where the walk has it.</summary>
        public readonly float Off => shown.Length();

        /// <summary>Moves it in the pose; answers how much higher it stands there, or 0 if the hips need not care.</summary>
        public float Place(Span<float> pose, int side, Stairs? stairs, SceneObject body, float seconds)
        {
            int at = BodyPose.Foot + side,
                sign = side == 0 ? 1 : -1;
            var ankle = new Vector3(sign * pose[at], 0, pose[at + 2]);
            bool stands = pose[at + 1] < Lifted;
            var before = aim;
            aim = stairs == null ? Vector3.Zero : body.ToLocal(Find(stairs, ankle, stands, body)) - ankle - Vector3.UnitZ * Middle;
            // On its step it is exactly there; only what was left of the way there when it came down, and its way through the air, take time.
            var late = shown - (stands && stood ? before : aim);
            shown = aim + late * Rest(seconds, Swing);
            stood = stands;
            pose[at] += sign * shown.X;
            pose[at + 1] += shown.Y;
            pose[at + 2] += shown.Z;
            return stands && ankle.Z > -Behind ? shown.Y : 0;
        }

        Vector3 Find(Stairs stairs, Vector3 ankle, bool stands, SceneObject body)
        {
            var sole = body.ToWorld(ankle + Vector3.UnitZ * Middle);
            step = stands ? step ?? stairs.Under(sole, Play) : null;
            if (step is { } place)
                return place;
            // In the air neither toes nor heel touch a step.
            float toes = stairs.Under(body.ToWorld(ankle + Vector3.UnitZ * Toes), 0).Y,
                heel = stairs.Under(body.ToWorld(ankle + Vector3.UnitZ * Heel), 0).Y;
            return sole with { Y = Math.Max(toes, heel) };
        }
    }
}
