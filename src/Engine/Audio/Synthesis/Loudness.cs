namespace Clipcaster.Engine.Audio.Synthesis;

/// <summary>How loud a sound is to the ear, by the broadcasters' way of measuring (ITU-R BS.1770): -16 is usual for music in games.</summary>
public static class Loudness
{
    public static float Of(AudioBuffer sound)
    {
        // Blocks of 0.4 seconds, each a quarter further; a shorter sound is one block.
        int size = Math.Min(sound.Length, AudioClip.Rate * 2 / 5);
        if (size == 0)
            return -99;
        int quarter = Math.Max(1, size / 4);
        var power = new double[sound.Length / quarter + 1];
        Weigh(sound.Left, quarter, power);
        Weigh(sound.Right, quarter, power);
        var blocks = new List<double>();
        for (int i = 0; i + 4 < power.Length; i++)
            blocks.Add((power[i] + power[i + 1] + power[i + 2] + power[i + 3]) / size);
        double Mean(double gate) => blocks.Where(block => Level(block) > gate).DefaultIfEmpty(0).Average();
        return (float)Level(Mean(Level(Mean(-70)) - 10));
    }

    static double Level(double power) => power <= 1e-12 ? -120 : -0.691 + 10 * Math.Log10(power);

    /// <summary>Adds up the squares of every so many samples as the ear weighs them: less bass, more treble.</summary>
    static void Weigh(ReadOnlySpan<float> samples, int many, double[] power)
    {
        // The standard's two filters for 48 kHz; at 44.1 the difference is a tenth of a decibel.
        double x1 = 0,
            x2 = 0,
            y1 = 0,
            y2 = 0,
            z1 = 0,
            z2 = 0;
        for (int i = 0; i < samples.Length; i++)
        {
            double x = samples[i];
            double y = 1.53512485958697 * x - 2.69169618940638 * x1 + 1.19839281085285 * x2 + 1.69065929318241 * y1 - 0.73248077421585 * y2;
            double z = y - 2 * y1 + y2 + 1.99004745483398 * z1 - 0.99007225036621 * z2;
            (x2, x1, y2, y1, z2, z1) = (x1, x, y1, y, z1, z);
            power[i / many] += z * z;
        }
    }
}
