namespace Clipcaster.Engine.Audio.Synthesis;

/// <summary>The walls of a room: the sound is scattered, then eight echoes feed each other and grow softer and duller.</summary>
sealed class Reverb
{
    static readonly int[] lengths = [1423, 1601, 1787, 1949, 2143, 2311, 2539, 2741];

    readonly Scatter[] leftScatter = [new(113), new(337), new(521), new(797)];
    readonly Scatter[] rightScatter = [new(131), new(359), new(547), new(829)];
    readonly float[][] lines = new float[8][];
    readonly int[] at = new int[8];
    readonly float[] dull = new float[8];
    readonly float[] values = new float[8];
    readonly float loss;

    /// <param name="size">0 is a booth, 1 a hall.</param>
    public Reverb(float size)
    {
        for (int i = 0; i < 8; i++)
            lines[i] = new float[(int)(lengths[i] * (0.5f + size * 1.2f))];
        loss = 0.62f + 0.28f * Math.Clamp(size, 0, 1);
    }

    /// <summary>Takes one sample for each ear and answers what comes back.</summary>
    public (float Left, float Right) Next(float left, float right)
    {
        // Otherwise one would hear each echo by itself.
        foreach (var scatter in leftScatter)
            left = scatter.Next(left);
        foreach (var scatter in rightScatter)
            right = scatter.Next(right);
        float sum = 0;
        for (int k = 0; k < 8; k++)
        {
            dull[k] += (lines[k][at[k]] - dull[k]) * 0.45f;
            values[k] = dull[k] * loss;
            sum += values[k];
        }
        // Each echo goes into all the others without any of them growing.
        sum *= 0.25f;
        for (int k = 0; k < 8; k++)
        {
            lines[k][at[k]] = values[k] - sum + ((k & 1) == 0 ? left : right);
            if (++at[k] == lines[k].Length)
                at[k] = 0;
        }
        return ((values[0] + values[2] - values[4] + values[6]) * 0.9f, (values[1] - values[3] + values[5] + values[7]) * 0.9f);
    }

    /// <summary>Answers one knock with many, all pitches equally loud (an allpass).</summary>
    sealed class Scatter(int length)
    {
        const float Share = 0.65f;

        readonly float[] line = new float[length];
        int at;

        public float Next(float value)
        {
            float late = line[at];
            float result = late - Share * value;
            line[at] = value + Share * result;
            if (++at == line.Length)
                at = 0;
            return result;
        }
    }
}
