using Clipcaster.Engine.Audio.Synthesis;

namespace Clipcaster.Engine.Audio;

/// <summary>
/// Keeps a sound with as few samples as its treble allows, which makes room for more music: a lullaby does with half of
/// what cymbals need.
/// </summary>
static class SampleRate
{
    /// <summary>Samples to each side that have a say in a new one.</summary>
    const int Reach = 16;

    /// <summary>How finely the curve by which they are weighed is worked out.</summary>
    const int Fineness = 4096;

    /// <summary>What a rate loses is not missed if it lies so many decibels below the rest. The highest pitches are hardly heard anyway.</summary>
    static readonly (int Rate, float Unheard)[] choices = [(AudioClip.Rate / 3, -46f), (AudioClip.Rate / 2, -32), (AudioClip.Rate * 2 / 3, -20)];

    static readonly float[] weights = [.. Enumerable.Range(0, Reach * Fineness + 1).Select(static i => (float)Weight((double)i / Fineness))];

    /// <summary>The lowest rate at which the sound stays as it is to the ear.</summary>
    public static int LowestFor(AudioBuffer sound)
    {
        double all = Power(sound.Left, 0) + Power(sound.Right, 0);
        foreach (var (rate, unheard) in choices)
            if (Power(sound.Left, rate * 0.45f) + Power(sound.Right, rate * 0.45f) <= all * Math.Pow(10, unheard / 10))
                return rate;
        return AudioClip.Rate;
    }

    /// <param name="loops">Its end flows into its beginning.</param>
    public static AudioBuffer Convert(AudioBuffer sound, int rate, bool loops)
    {
        int length = Math.Max(1, (int)((long)sound.Length * rate / AudioClip.Rate));
        var result = new AudioBuffer(length);
        Convert(sound.Left, result.Left, loops);
        Convert(sound.Right, result.Right, loops);
        return result;
    }

    static void Convert(ReadOnlySpan<float> from, Span<float> to, bool loops)
    {
        // Exactly so many that a loop still closes.
        double step = (double)from.Length / to.Length;
        for (int i = 0; i < to.Length; i++)
        {
            double centre = i * step;
            int last = (int)(centre + Reach * step);
            float sum = 0;
            for (int k = (int)Math.Ceiling(centre - Reach * step); k <= last; k++)
            {
                int at = k;
                if ((uint)k >= (uint)from.Length)
                {
                    if (!loops)
                        continue;
                    at = (k % from.Length + from.Length) % from.Length;
                }
                sum += from[at] * weights[(int)(Math.Abs(k - centre) / step * Fineness)];
            }
            to[i] = (float)(sum / step);
        }
    }

    /// <summary>A wave that lets through all below nine tenths of what the new rate can hold, and fades to both sides.</summary>
    static double Weight(double distance)
    {
        const double Share = 0.92;
        double x = Math.PI * distance * Share;
        double fade = 0.5 + 0.5 * Math.Cos(Math.PI * distance / Reach);
        return (x < 1e-9 ? 1 : Math.Sin(x) / x) * Share * fade;
    }

    /// <summary>The sum of the squares of all that lies above a pitch.</summary>
    static double Power(ReadOnlySpan<float> samples, float above)
    {
        Span<Filter> filters = stackalloc Filter[above > 0 ? 4 : 0];
        for (int i = 0; i < filters.Length; i++)
            filters[i].Tune(above, 0);
        double sum = 0;
        foreach (float sample in samples)
        {
            float value = sample;
            for (int i = 0; i < filters.Length; i++)
                value = filters[i].High(value);
            sum += value * value;
        }
        return sum;
    }
}
