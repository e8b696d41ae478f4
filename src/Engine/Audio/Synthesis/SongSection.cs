using Clipcaster.Engine.Assets;

namespace Clipcaster.Engine.Audio.Synthesis;

/// <summary>Some bars of a song.</summary>
public sealed class SongSection
{
    [Authored]
    public string Name { get; set; } = "";

    /// <summary>Bars between "|", each with one or more chords that share it evenly; "%" is the one before.</summary>
    [Authored]
    public string Chords { get; set; } = "";

    /// <summary>Sections whose parts play here too, over these chords.</summary>
    [Authored]
    public List<string> With { get; set; } = [];

    /// <summary>How loud the whole band plays here, in decibels.</summary>
    [Authored]
    public float Volume { get; set; }

    [Authored]
    public List<SongPart> Parts { get; set; } = [];
}
