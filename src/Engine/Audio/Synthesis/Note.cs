namespace Clipcaster.Engine.Audio.Synthesis;

/// <summary>One note of a score, ready to be played.</summary>
/// <param name="Pitch">Semitones, 60 being middle C.</param>
/// <param name="Slide">Semitones by which the pitch moves until the end.</param>
/// <param name="Strength">0 to 1.</param>
/// <param name="Pan">-1 is left, 1 is right.</param>
public readonly record struct Note(
    Instrument Instrument,
    double Start,
    double Length,
    float Pitch,
    float Strength,
    float Volume = 0,
    float Pan = 0,
    float Slide = 0
);
