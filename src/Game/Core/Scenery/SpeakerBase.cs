using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Audio;

namespace Clipcaster.Game.Core;

/// <summary>Trembles with the loudest low notes of everything that sounds.</summary>
public abstract class SpeakerBase : Component
{
    const int NSamples = 1024;
    const float LowestNote = 20;

    readonly float[] spectrum = new float[NSamples];

    [Authored]
    float excursion = 0.001f;

    [Authored]
    int samplesLength = 100;

    /// <summary>Width of a band in Hz.</summary>
    [Authored]
    float fidelity = 3;

    /// <summary>How strongly the membrane answers to a note, by its pitch.</summary>
    [Authored]
    Curve crossover = Curve.Parse("0 1, 0.8 1, 1 0");

    [Authored]
    float minFreq = 1;

    [Authored]
    float maxFreq = 300;

    protected override void EachFrame()
    {
        // Listening would have songs made that nobody hears.
        if (!Host.Get<AudioMixer>().IsHeard)
            return;
        Host.Get<AudioMixer>().GetSpectrum(spectrum);
        float freq = 0;
        float vol = 0;
        for (int i = 0; i < samplesLength; i++)
        {
            float band = BandVol(minFreq + fidelity * i, minFreq + fidelity * (i + 1));
            if (band <= vol)
                continue;
            vol = band * crossover.Evaluate(freq / maxFreq);
            freq = minFreq + fidelity * (i + 0.5f);
        }
        Tremble(vol * excursion * MathF.Sin((float)Host.Clock.Time * freq));
    }

    protected abstract void Tremble(float amount);

    float BandVol(float from, float to)
    {
        float highest = AudioClip.Rate / 2f;
        from = Math.Clamp(from, LowestNote, highest);
        to = Math.Clamp(to, from, highest);
        int first = (int)(from * NSamples / highest);
        int last = Math.Min((int)(to * NSamples / highest), NSamples - 1);
        float sum = 0;
        for (int i = first; i <= last; i++)
            sum += spectrum[i];
        return sum / (last - first + 1);
    }
}

/// <summary>Moves the membrane.</summary>
public sealed class AudioSourceGetSpectrumData : SpeakerBase
{
    [Authored]
    SceneObject speaker = null!;

    protected override void Tremble(float amount)
    {
        speaker.LocalPosition = new Vector3(0, 0, amount);
    }
}

/// <summary>Swells the membrane.</summary>
public sealed class AudioSourceGetSpectrumDataScale : SpeakerBase
{
    [Authored]
    SceneObject speaker = null!;

    protected override void Tremble(float amount)
    {
        speaker.LocalScale = new Vector3(1 + amount);
    }
}
