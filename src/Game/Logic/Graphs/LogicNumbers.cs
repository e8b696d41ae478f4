namespace Clipcaster.Game.Logic;

static class LogicNumbers
{
    /// <summary>The whole part, as far as 32 bits go. Positive infinity becomes the lowest number.</summary>
    public static int Whole(float value) => float.IsPositiveInfinity(value) ? int.MinValue : (int)value;
}
