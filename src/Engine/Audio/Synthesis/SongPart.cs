using Clipcaster.Engine.Assets;

namespace Clipcaster.Engine.Audio.Synthesis;

/// <summary>
/// What one instrument does in a section: a melody written out in <see cref="Notes"/>, or a <see cref="Pattern"/>
/// that repeats over the section's chords.
/// </summary>
public sealed class SongPart
{
    [Authored]
    public Instrument? Instrument { get; set; }

    /// <summary>
    /// One word for each step: a note such as "E5", "-" to hold it on, "." for silence. "E5+G5" are two at once.
    /// "|" closes a bar and lets the reader check it.
    /// </summary>
    [Authored]
    public string Notes { get; set; } = "";

    /// <summary>
    /// One sign for each sixteenth: "x" strikes the chord, "X" hard, "o" softly; "1" to "5" play one of its tones from
    /// below, "b" the bass, "B" the bass an octave up, "f" the fifth above the bass, "a" a step beside the next bar's
    /// bass; "-" holds on, "." is silence. Bars stand between "|".
    /// </summary>
    [Authored]
    public string Pattern { get; set; } = "";

    /// <summary>A bar that takes the pattern's place in every eighth bar of a section.</summary>
    [Authored]
    public string Fill { get; set; } = "";

    /// <summary>Steps in a whole note, for <see cref="Notes"/>.</summary>
    [Authored]
    public int Grid { get; set; } = 8;

    /// <summary>The chord's tones lie within the octave that starts here, so that chords move by small steps. A drum always plays this note.</summary>
    [Authored]
    public string From { get; set; } = "C4";

    /// <summary>Plays <see cref="From"/> whatever the chord is.</summary>
    [Authored]
    public bool Fixed { get; set; }

    /// <summary>In decibels.</summary>
    [Authored]
    public float Volume { get; set; }

    [Authored]
    public float Pan { get; set; }

    /// <summary>Seconds from one tone of a chord to the next, as on a guitar.</summary>
    [Authored]
    public float Strum { get; set; }

    /// <summary>Share of its time that a note sounds.</summary>
    [Authored]
    public float Hold { get; set; } = 0.95f;
}
