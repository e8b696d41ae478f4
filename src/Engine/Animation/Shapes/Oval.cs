namespace Clipcaster.Engine.Animation.Shapes;

static class Oval
{
    /// <summary>
    /// Turns the sine or cosine of an angle into a coordinate on a closed curve: with a roundness of 1 on the circle, with less
    /// on a box with round corners.
    /// </summary>
    public static float At(float wave, float roundness) => MathF.Sign(wave) * MathF.Pow(MathF.Abs(wave), roundness);
}
