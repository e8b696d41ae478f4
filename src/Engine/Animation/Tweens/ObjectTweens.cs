/*
 * Pairs the getter and setter of one property with a target, so that a tween can lead it. Plain
 * changes go through Tween.Value, while shakes and punches hand ShakeTween a ready list of
 * offsets. Each tween is started before it is returned: one with a duration waits in the runner
 * for the next frame, which leaves time to chain a delay or an ease. The getter is read when the
 * tween begins, after any delay.
 */
using System.Numerics;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Animation;

/// <summary>The tweens that move, turn, size, fade and shake a scene object.</summary>
public static class ObjectTweens
{
    public static ValueTween<Vector3> MoveTo(this SceneObject item, Vector3 position, float seconds) =>
        Tween.Value(item, () => item.Position, value => item.Position = value, position, seconds);

    public static ValueTween<Vector3> MoveLocallyTo(this SceneObject item, Vector3 position, float seconds) =>
        Tween.Value(item, () => item.LocalPosition, value => item.LocalPosition = value, position, seconds);

    /// <summary>
    /// Slerp takes the shorter way round, so an end 270 degrees away is reached by turning 90
    /// degrees the other way.
    /// </summary>
    public static ValueTween<Quaternion> TurnTo(this SceneObject item, Quaternion rotation, float seconds) =>
        Tween.Value(item, () => item.Rotation, value => item.Rotation = value, rotation, seconds);

    public static ValueTween<Quaternion> TurnLocallyTo(this SceneObject item, Quaternion rotation, float seconds) =>
        Tween.Value(item, () => item.LocalRotation, value => item.LocalRotation = value, rotation, seconds);

    /// <summary>
    /// Sets all three axes to one number, so an object of uneven scale ends up even.
    /// </summary>
    public static ValueTween<Vector3> ScaleTo(this SceneObject item, float scale, float seconds) => item.ScaleTo(new Vector3(scale), seconds);

    public static ValueTween<Vector3> ScaleTo(this SceneObject item, Vector3 scale, float seconds) =>
        Tween.Value(item, () => item.LocalScale, value => item.LocalScale = value, scale, seconds);

    public static ValueTween<float> FadeTo(this CanvasGroup group, float alpha, float seconds) =>
        Tween.Value(group, () => group.Alpha, value => group.Alpha = value, alpha, seconds);

    /// <summary>Throws the object around its place.</summary>
    /// <param name="strength">Metres along each axis.</param>
    /// <param name="vibrato">Throws per second.</param>
    public static ShakeTween ShakePosition(this SceneObject item, float seconds, Vector3 strength, int vibrato = 10) =>
        new ShakeTween(
            item,
            () => item.LocalPosition,
            value => item.LocalPosition = value,
            ShakeTween.Throws(item.Host.Random, strength, seconds, vibrato),
            seconds
        ).Start();

    /// <summary>Throws the object's turn around, by so many degrees for each axis.</summary>
    public static ShakeTween ShakeRotation(this SceneObject item, float seconds, Vector3 strength, int vibrato = 10)
    {
        // Read at the call, not when the tween begins, so a delayed shake still turns around the
        // rotation from before the delay.
        var start = item.LocalRotation;
        // The getter gives zero, so the setter receives the bare offset in degrees and lays it on
        // the kept rotation.
        return new ShakeTween(
            item,
            static () => Vector3.Zero,
            turn => item.LocalRotation = start * Assets.ValueText.Turn(turn.X, turn.Y, turn.Z),
            ShakeTween.Throws(item.Host.Random, strength, seconds, vibrato),
            seconds
        ).Start();
    }

    /// <summary>Swells the object by <paramref name="push"/> and lets it swing back.</summary>
    public static ShakeTween PunchScale(this SceneObject item, float seconds, Vector3 push, int vibrato = 10) =>
        new ShakeTween(item, () => item.LocalScale, value => item.LocalScale = value, ShakeTween.Push(push, seconds, vibrato), seconds).Start();
}
