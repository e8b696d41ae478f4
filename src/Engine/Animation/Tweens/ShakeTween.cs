/*
 * Leads a vector through a list of offsets from its start value and back to it. Throws or Push
 * works out the offsets beforehand, Begin reads the start, and Place eases from one offset to the
 * next.
 */
using System.Numerics;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Animation;

/// <summary>Throws a value around its place and ends where it began.</summary>
public sealed class ShakeTween : Tween
{
    readonly Func<Vector3> get;
    readonly Action<Vector3> set;
    readonly Vector3[] stops;
    /// <summary>
    /// Read once, at the first beginning, so a restarted shake keeps to the same place.
    /// </summary>
    Vector3 start;

    internal ShakeTween(IDestroyable? target, Func<Vector3> get, Action<Vector3> set, Vector3[] stops, float seconds)
        : base(target, seconds) => (this.get, this.set, this.stops) = (get, set, stops);

    protected override void Begin() => start = get();

    protected override void Place(float position)
    {
        // Each stop gets an equal leg: with 5 stops in 0.5 seconds, second 0.25 gives 2.5, halfway
        // from stops[1] to stops[2].
        float at = Duration <= 0 ? stops.Length : position / Duration * stops.Length;
        int index = (int)at;
        // The very end would index past the list, and sets the exact start instead.
        if (index >= stops.Length)
        {
            set(start);
            return;
        }
        var from = index == 0 ? Vector3.Zero : stops[index - 1];
        var to = index == stops.Length - 1 ? Vector3.Zero : stops[index];
        set(start + Vector3.Lerp(from, to, Ease.InOutSine.At(at - index)));
    }

    /// <summary>Random throws, each roughly back from where the last one went, and weaker.</summary>
    internal static Vector3[] Throws(Platform.GameRandom random, Vector3 strength, float seconds, int vibrato)
    {
        // Two at least, as the last leg leads home and shows no throw.
        var stops = new Vector3[Math.Max(2, (int)(vibrato * Math.Max(seconds, 0)))];
        float angle = random.Range(0f, MathF.Tau);
        for (int i = 0; i < stops.Length; i++)
        {
            // Lands 90 to 270 degrees from the last angle.
            angle += MathF.PI + random.Range(-MathF.PI / 2, MathF.PI / 2);
            float power = 1 - (float)i / stops.Length;
            stops[i] = strength * power * new Vector3(MathF.Cos(angle), MathF.Sin(angle), MathF.Cos(angle * 1.7f + 1));
        }
        return stops;
    }

    /// <summary>One push that swings back and forth.</summary>
    internal static Vector3[] Push(Vector3 push, float seconds, int vibrato)
    {
        // 0.25 seconds at 10 a second make 3 swings and the leg home.
        var stops = new Vector3[Math.Max(2, (int)MathF.Ceiling(vibrato * Math.Max(seconds, 0)) + 1)];
        for (int i = 0; i < stops.Length; i++)
            stops[i] = push * (1 - (float)i / stops.Length) * (i % 2 == 0 ? 1 : -1);
        return stops;
    }
}
