using System.Numerics;
using Clipcaster.Engine.Animation;

namespace Clipcaster.Game.Characters;

/// <summary>Brings a body to a spot so near that no path leads there: on small steps, along with a clip, or just drawn.</summary>
public sealed class ShortWay
{
    /// <summary>Metres and degrees a second.</summary>
    const float StepSpeed = 0.6f,
        StepTurn = 260;

    /// <summary>How much faster somebody goes who has other plans.</summary>
    const float Hurry = 1.7f;

    const float Fade = 0.15f;

    // Two, since a clip begins in the frame in which the steps end, and a task that has just ended cannot be used again.
    readonly RepeatedTask gliding,
        stepping;

    // What the next way begins with.
    (SceneObject Body, Vector3 Position, Quaternion Rotation, float Seconds) way;
    Animator? feet;

    /// <param name="host">The way ends with it.</param>
    public ShortWay(Component host) => (gliding, stepping) = (new(host, Go()), new(host, Go()));

    public FrameTask Glide(SceneObject body, Vector3 position, Quaternion rotation, float seconds)
    {
        (way, feet) = ((body, position, rotation, seconds), null);
        stepping.Stop();
        return gliding.Start();
    }

    /// <summary>Plays a state that goes this way, such as sitting down, as fast as the body's posture lets it.</summary>
    public FrameTask Play(Animator animator, string state, SceneObject body, Vector3 position, bool hurries = false)
    {
        animator.Speed = (animator.Controller?.Posture?.Pace ?? 1) * (hurries ? Hurry : 1);
        animator.CrossFade(state, Fade);
        return Glide(body, position, body.Rotation, animator.LengthOf(state) / animator.Speed);
    }

    /// <summary>Steps there, backwards if it lies behind, and turns on the way.</summary>
    public FrameTask Step(Animator animator, SceneObject body, Vector3 position, Quaternion rotation, bool hurries = false)
    {
        float seconds = MathF.Max(Vector3.Distance(body.Position, position) / StepSpeed, MathF.Abs(TurnTo(body, rotation)) / StepTurn);
        if (hurries)
            seconds /= Hurry;
        (way, feet) = ((body, position, rotation, Math.Clamp(seconds, 0.1f, 1)), animator);
        gliding.Stop();
        return stepping.Start();
    }

    public void Stop()
    {
        gliding.Stop();
        stepping.Stop();
    }

    /// <summary>Degrees to the left.</summary>
    static float TurnTo(SceneObject body, Quaternion rotation)
    {
        var ahead = Vector3.Transform(Vector3.UnitZ, Quaternion.Conjugate(body.Rotation) * rotation);
        return float.RadiansToDegrees(MathF.Atan2(ahead.X, ahead.Z));
    }

    IEnumerable<Wait?> Go()
    {
        var ((body, position, rotation, seconds), steps) = (way, feet);
        var (from, start, clock) = (body.Position, body.Rotation, GameHost.Current.Clock);
        float turn = Math.Clamp(TurnTo(body, rotation) / 45, -1, 1),
            pace = MathF.Abs(turn) > 0.5f ? 0 : 0.4f;
        bool backwards = pace > 0 && Vector3.Dot(position - from, body.Forward) < 0;
        steps?.CrossFade(backwards ? "GroundedReverse" : CharacterBase.animGrounded, Fade);
        for (float passed = 0; passed < seconds && body.Exists(); )
        {
            yield return null;
            passed += clock.Delta;
            float share = Easing.Smooth(passed / seconds);
            (body.Position, body.Rotation) = (Vector3.Lerp(from, position, share), Quaternion.Slerp(start, rotation, share));
            bool arrives = passed > seconds - Fade;
            steps.OrNull()?.SetFloat("Turn", arrives ? 0 : turn, 0.06f, clock.Delta);
            steps.OrNull()?.SetFloat("Forward", arrives ? 0 : pace, 0.06f, clock.Delta);
        }
        if (backwards)
            steps.OrNull()?.CrossFade(CharacterBase.animGrounded, Fade);
    }
}
