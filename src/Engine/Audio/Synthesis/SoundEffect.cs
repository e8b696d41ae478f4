using Clipcaster.Engine.Assets;

namespace Clipcaster.Engine.Audio.Synthesis;

/// <summary>Some notes of one instrument within a sound effect.</summary>
public sealed class Tone
{
    [Authored]
    public Instrument? Instrument { get; set; }

    /// <summary>Notes one after the other; "E5+G5" are two at once, "." is a pause.</summary>
    [Authored]
    public string Notes { get; set; } = "C5";

    /// <summary>When the first one starts, in seconds.</summary>
    [Authored]
    public float At { get; set; }

    /// <summary>Seconds from one note to the next.</summary>
    [Authored]
    public float Step { get; set; } = 0.08f;

    /// <summary>How long each note is held.</summary>
    [Authored]
    public float Length { get; set; } = 0.08f;

    [Authored]
    public float Volume { get; set; }

    [Authored]
    public float Pan { get; set; }

    /// <summary>Semitones each note glides until its end.</summary>
    [Authored]
    public float Slide { get; set; }

    /// <summary>Strews the notes over the whole sound, so many a second, in place of playing them once.</summary>
    [Authored]
    public float PerSecond { get; set; }

    /// <summary>Semitones by which strewn notes differ.</summary>
    [Authored]
    public float Spread { get; set; }
}

/// <summary>A short sound, or an endless background one, as a score.</summary>
public sealed class SoundEffect : AudioClip
{
    float? rung;

    /// <summary>Length when the notes alone do not say it.</summary>
    [Authored]
    public float Seconds { get; set; }

    [Authored]
    public float Room { get; set; } = 0.2f;

    [Authored]
    public float Loudness { get; set; } = -20;

    [Authored]
    public List<Tone> Tones { get; set; } = [];

    public override float Length => Seconds > 0 ? Seconds : rung ??= Tones.Select(End).DefaultIfEmpty(0).Max() + Echo;

    /// <summary>Seconds until the room is silent again.</summary>
    float Echo => 0.25f + Room;

    protected internal override void WhenLoaded() => _ = Length;

    public override AudioBuffer Render()
    {
        var random = new Random((int)Synthesiser.SeedOf(Name));
        var sound = Synthesiser.Render(Name, Tones.SelectMany(tone => Play(tone, random)), Length, Loops, Room, Loudness);
        if (!Loops)
            sound.FadeOut(0.04f);
        return sound;
    }

    IEnumerable<Note> Play(Tone tone, Random random)
    {
        if (tone.Instrument == null)
            throw new FormatException($"The sound {Name} has a tone without instrument.");
        string[] words = tone.Notes.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (tone.PerSecond > 0)
        {
            int count = (int)(tone.PerSecond * Length);
            for (int i = 0; i < count; i++)
            {
                // One in each stretch of time, so that they neither heap up nor tick.
                double start = (i + random.NextDouble()) * Length / count;
                float pitch = Read(words[random.Next(words.Length)]) + (random.NextSingle() - 0.5f) * tone.Spread;
                yield return new(
                    tone.Instrument,
                    start,
                    tone.Length,
                    pitch,
                    0.4f + random.NextSingle() * 0.6f,
                    tone.Volume,
                    random.NextSingle() * 1.6f - 0.8f,
                    tone.Slide
                );
            }
            yield break;
        }
        for (int i = 0; i < words.Length; i++)
            if (words[i] != ".")
                foreach (string name in words[i].Split('+'))
                    yield return new(tone.Instrument, tone.At + i * tone.Step, tone.Length, Read(name), 0.85f, tone.Volume, tone.Pan, tone.Slide);
    }

    float Read(string name) => Pitch.Parse(name) ?? throw new FormatException($"The sound {Name} has no note '{name}'.");

    static float End(Tone tone)
    {
        float ring = 0;
        for (var instrument = tone.Instrument; instrument != null; instrument = instrument.With)
            ring = Math.Max(
                ring,
                Math.Max(
                    instrument.NoiseDecay,
                    instrument.Sustain > 0 ? tone.Length + instrument.Release : Math.Min(instrument.Decay, tone.Length + instrument.Release)
                )
            );
        int count = tone.Notes.Split(' ', StringSplitOptions.RemoveEmptyEntries).Length;
        return tone.At + Math.Max(0, count - 1) * tone.Step + ring;
    }
}
