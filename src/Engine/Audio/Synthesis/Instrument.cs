using Clipcaster.Engine.Assets;

namespace Clipcaster.Engine.Audio.Synthesis;

public enum Wave
{
    Sine,
    Triangle,
    Saw,
    Square,

    /// <summary>A plucked string.</summary>
    String,

    /// <summary>Only the instrument's noise.</summary>
    None,
}

/// <summary>How a note sounds. Times are seconds, levels decibels, pitches semitones unless said otherwise.</summary>
public sealed class Instrument : DataAsset
{
    [Authored]
    public Wave Wave { get; set; }

    [Authored]
    public float Level { get; set; }

    [Authored]
    public float Tune { get; set; }

    [Authored]
    public float Attack { get; set; } = 0.004f;

    /// <summary>Time to fall from the first strength nearly to <see cref="Sustain"/>.</summary>
    [Authored]
    public float Decay { get; set; } = 0.5f;

    /// <summary>Share of the first strength that lasts while the note is held.</summary>
    [Authored]
    public float Sustain { get; set; }

    [Authored]
    public float Release { get; set; } = 0.12f;

    /// <summary>A second wave that bends the first: its pitch as a multiple, its strength and how fast that fades.</summary>
    [Authored]
    public float ModRatio { get; set; } = 1;

    [Authored]
    public float ModDepth { get; set; }

    [Authored]
    public float ModDecay { get; set; } = 0.3f;

    /// <summary>Highest pitch let through, in hertz at middle C; it follows the note halfway, and rises when it is struck hard.</summary>
    [Authored]
    public float Cutoff { get; set; } = 20000;

    /// <summary>How many octaves the filter opens at the start of a note, and how fast it closes.</summary>
    [Authored]
    public float CutoffSweep { get; set; }

    [Authored]
    public float CutoffDecay { get; set; } = 0.2f;

    [Authored]
    public float Resonance { get; set; } = 0.1f;

    /// <summary>Several slightly different copies at once, and how far apart they are in cents. The second of two is softer, or they would cancel each other.</summary>
    [Authored]
    public int Copies { get; set; } = 1;

    [Authored]
    public float Detune { get; set; } = 8;

    /// <summary>How far the copies spread between the ears, 0 to 1.</summary>
    [Authored]
    public float Width { get; set; } = 0.6f;

    [Authored]
    public float Vibrato { get; set; }

    [Authored]
    public float VibratoRate { get; set; } = 5.2f;

    [Authored]
    public float VibratoDelay { get; set; } = 0.25f;

    /// <summary>Where the pitch starts, above the note, and how long it takes to arrive.</summary>
    [Authored]
    public float Bend { get; set; }

    [Authored]
    public float BendTime { get; set; } = 0.05f;

    /// <summary>Strength of the noise beside the wave, 0 to 1.</summary>
    [Authored]
    public float Noise { get; set; }

    [Authored]
    public float NoiseDecay { get; set; } = 0.1f;

    /// <summary>The noise lies between these, in hertz.</summary>
    [Authored]
    public float NoiseFrom { get; set; } = 200;

    [Authored]
    public float NoiseTo { get; set; } = 12000;

    /// <summary>The noise's band moves with the pitch and the slide of the note, too; at middle C it lies where it says.</summary>
    [Authored]
    public bool NoiseFollows { get; set; }

    /// <summary>Quick strikes at the beginning of the noise, as of several hands.</summary>
    [Authored]
    public int Strikes { get; set; } = 1;

    /// <summary>Share that goes into the room.</summary>
    [Authored]
    public float Room { get; set; } = 0.15f;

    /// <summary>Sounds together with this one.</summary>
    [Authored]
    public Instrument? With { get; set; }
}
