/*
 * Colour arithmetic done one channel at a time: public extension methods split an SKColor and hand
 * its bytes to small private helpers.
 */
using System.Numerics;
using SkiaSharp;

namespace Clipcaster.Engine.Rendering;

public static class ColourMath
{
    /// <summary>The amount of light a colour on the screen stands for.</summary>
    public static Vector3 ToLinear(this SKColor colour) => new(Linear(colour.Red), Linear(colour.Green), Linear(colour.Blue));

    public static SKColor Mix(this SKColor from, SKColor to, float share) =>
        new(Between(from.Red, to.Red, share), Between(from.Green, to.Green, share), Between(from.Blue, to.Blue, share), Between(from.Alpha, to.Alpha, share));

    public static SKColor Brighter(this SKColor colour, float by) => new(Times(colour.Red, by), Times(colour.Green, by), Times(colour.Blue, by), colour.Alpha);

    /// <summary>
    /// A power of 2.2 stands in for the sRGB curve; 128 gives about 0.22.
    /// </summary>
    static float Linear(byte value) => MathF.Pow(value / 255f, 2.2f);

    /// <summary>
    /// A share beyond 0 to 1 overshoots until the clamp; halves round to even, so 12.5 becomes 12.
    /// </summary>
    static byte Between(byte from, byte to, float share) => (byte)Math.Clamp(MathF.Round(from + (to - from) * share), 0, 255);

    static byte Times(byte value, float by) => (byte)Math.Clamp(MathF.Round(value * by), 0, 255);
}
