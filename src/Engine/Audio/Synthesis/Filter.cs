/*
 * Filters a signal sample by sample: Tune sets the coefficients and comes first, then each Low or
 * High call moves the shared state on by one sample through Next.
 */
namespace Clipcaster.Engine.Audio.Synthesis;

/// <summary>Lets low or high pitches through, twelve decibels an octave.</summary>
struct Filter
{
    float g,
        k,
        a;
    float first,
        second;

    public void Tune(float hertz, float resonance)
    {
        g = MathF.Tan(MathF.PI * Math.Clamp(hertz, 15, AudioClip.Rate * 0.45f) / AudioClip.Rate);
        // Runs from 1.414 down to 0.114; staying above zero, it lets the ringing die away.
        k = 1.414f - 1.3f * Math.Clamp(resonance, 0, 1);
        a = 1 / (1 + g * (g + k));
    }

    public float Low(float value)
    {
        Next(value, out _, out float low);
        return low;
    }

    public float High(float value)
    {
        Next(value, out float band, out float low);
        return value - k * band - low;
    }

    void Next(float value, out float band, out float low)
    {
        float rest = value - second;
        band = a * (first + g * rest);
        low = second + g * band;
        // Trapezoidal integration: each state is mirrored about its new output.
        first = 2 * band - first;
        second = 2 * low - second;
    }
}
