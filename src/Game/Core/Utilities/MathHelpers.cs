namespace Clipcaster.Game.Core;

public static class MathHelpers
{
    /// <summary>The nearest multiple of <paramref name="zeros"/>; from the middle, the even one.</summary>
    public static int RoundInt(float value, int zeros) => zeros == 0 ? 0 : (int)Math.Round((double)(value / zeros)) * zeros;

    /// <summary>The mean of several draws, both ends possible. The more draws, the closer to the middle.</summary>
    public static int RandomNormal(int min, int max, int dispersion)
    {
        int sum = 0;
        for (int i = 0; i < dispersion; i++)
            sum += GameHost.Current.Random.Inclusive(min, max);
        return dispersion > 0 ? sum / dispersion : 0;
    }

    /// <summary>Moves a value from one range to another, past its ends too; the start of the second when the first is a point.</summary>
    public static float SetRange(float value, float inRangeA, float inRangeB, float outRangeA, float outRangeB) =>
        inRangeA == inRangeB ? outRangeA : (value - inRangeA) * ((outRangeB - outRangeA) / (inRangeB - inRangeA)) + outRangeA;

    /// <summary>An index drawn by weight; 0 when nothing has any.</summary>
    public static int WeightedRandom(int[] weights)
    {
        int left = GameHost.Current.Random.Range(0, weights.Sum());
        for (int i = 0; i < weights.Length; i++)
        {
            left -= weights[i];
            if (left < 0)
                return i;
        }
        return 0;
    }
}
