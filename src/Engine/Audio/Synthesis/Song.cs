using Clipcaster.Engine.Assets;

namespace Clipcaster.Engine.Audio.Synthesis;

/// <summary>A piece of music as a score: sections of chords, patterns and melodies, and the order in which they are played.</summary>
public sealed class Song : AudioClip, IChecked
{
    /// <summary>Bars that are sung in one breath.</summary>
    const int PhraseLength = 4;

    /// <summary>Decibels by which a phrase swells and fades.</summary>
    const float Breath = 6;

    /// <summary>Seconds in which a song that ends rings out.</summary>
    const float Ring = 3;

    float? length;

    /// <summary>Quarter notes a minute.</summary>
    [Authored]
    public float Tempo { get; set; } = 100;

    /// <summary>Quarter notes in a bar: three make a waltz.</summary>
    [Authored]
    public int Beats { get; set; } = 4;

    /// <summary>How late every second sixteenth comes, as a share of its length.</summary>
    [Authored]
    public float Swing { get; set; }

    /// <summary>It is every second eighth that comes late.</summary>
    [Authored]
    public bool SwingsEighths { get; set; }

    /// <summary>Names of the sections in the order they are played.</summary>
    [Authored]
    public string Form { get; set; } = "";

    /// <summary>How large the room sounds, 0 to 1.</summary>
    [Authored]
    public float Room { get; set; } = 0.4f;

    /// <summary>Low enough for effects, voices and the sounds of a place to be heard beside it.</summary>
    [Authored]
    public float Loudness { get; set; } = -23;

    [Authored]
    public List<SongSection> Sections { get; set; } = [];

    /// <summary>A song repeats unless it says otherwise: then it rings out, and another can follow.</summary>
    public Song() => Loops = true;

    public override float Length => length ??= (float)(Form.Split(' ').Sum(BarsOf) * BarLength) + (Loops ? 0 : Ring);

    /// <summary>Sixteenths in a bar.</summary>
    int Steps => Beats * 4;

    double BarLength => 60.0 * Beats / Tempo;

    public override AudioBuffer Render()
    {
        var sound = Synthesiser.Render(Name, Arrange(), Length, Loops, Room, Loudness);
        if (!Loops)
            sound.FadeOut(Ring / 2);
        return sound;
    }

    /// <summary>Now rather than in the frame in which it begins to play.</summary>
    protected internal override void WhenLoaded() => _ = Length;

    string? IChecked.FindProblem()
    {
        try
        {
            Arrange();
            return null;
        }
        catch (FormatException slip)
        {
            return slip.Message;
        }
    }

    /// <summary>All notes of the song in the order of its parts.</summary>
    public IReadOnlyList<Note> Arrange()
    {
        var result = new List<Note>();
        var random = new Random((int)Synthesiser.SeedOf(Name));
        double bar = 0;
        foreach (string name in Form.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            var section = Find(name);
            var chords = ReadChords(section);
            foreach (var part in section.With.SelectMany(other => Find(other).Parts).Concat(section.Parts))
                Play(part, section, chords, bar, random, result);
            bar += chords.Count / Steps;
        }
        return result;
    }

    int BarsOf(string section) => Sections.Find(other => other.Name == section) is { } found ? Bars(found.Chords).Length : 0;

    static string[] Bars(string text) => text.Split('|', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);

    SongSection Find(string name) => Sections.Find(section => section.Name == name) ?? throw Wrong($"has no section '{name}'");

    FormatException Wrong(string problem) => new($"The song {Name} {problem}.");

    /// <summary>The chord of every sixteenth.</summary>
    List<(int Bass, int[] Tones)> ReadChords(SongSection section)
    {
        var result = new List<(int, int[])>();
        foreach (string bar in Bars(section.Chords))
        {
            string[] names = bar.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            for (int i = 0; i < Steps; i++)
            {
                string name = names[i * names.Length / Steps];
                result.Add(
                    name == "%" && result.Count > 0 ? result[^1] : Pitch.ParseChord(name) ?? throw Wrong($"has no chord '{name}' in section {section.Name}")
                );
            }
        }
        return result.Count > 0 ? result : throw Wrong($"has no chords in section {section.Name}");
    }

    void Play(SongPart part, SongSection section, List<(int Bass, int[] Tones)> chords, double firstBar, Random random, List<Note> into)
    {
        if (part.Instrument == null)
            throw Wrong($"has a part without instrument in section {section.Name}");
        int from = Pitch.Parse(part.From) ?? throw Wrong($"has no note '{part.From}'");
        if (part.Notes != "")
            PlayMelody(part, section, chords.Count / Steps, firstBar, random, into);
        if (part.Pattern == "")
            return;
        string[] bars = Bars(part.Pattern);
        if (bars.Append(part.Fill).FirstOrDefault(bar => bar.Length != Steps && bar != "") is { } odd)
            throw Wrong($"has a bar of {odd.Length} sixteenths in section {section.Name}: {odd}");
        char SignAt(int step) => (part.Fill != "" && step / Steps % 8 == 7 ? part.Fill : bars[step / Steps % bars.Length])[step % Steps];
        for (int step = 0; step < chords.Count; step++)
        {
            char sign = SignAt(step);
            if (sign is '.' or '-')
                continue;
            int end = step + 1;
            while (end < chords.Count && SignAt(end) == '-')
                end++;
            float strength = sign switch
            {
                'X' => 1,
                'o' => 0.45f,
                _ => 0.75f,
            };
            var (start, seconds) = Place(firstBar + (double)step / Steps, (double)(end - step) / Steps, part.Hold);
            int order = 0;
            strength *= LoudnessAt(section, (float)step / Steps, part);
            foreach (int pitch in Tones(sign, part, section, from, chords, step))
                into.Add(Human(part, start + order++ * part.Strum, seconds, pitch, strength, random));
        }
    }

    IEnumerable<int> Tones(char sign, SongPart part, SongSection section, int from, List<(int Bass, int[] Tones)> chords, int step)
    {
        var chord = chords[step];
        static int Above(int tone, int low) => low + (((tone - low) % 12) + 12) % 12;
        if (part.Fixed)
            return [from];
        if (sign is 'x' or 'X' or 'o')
            return chord.Tones.Select(tone => Above(tone, from)).Distinct().Order();
        if (sign is 'b' or 'B')
            return [Above(chord.Bass, from) + (sign == 'B' ? 12 : 0)];
        if (sign == 'f')
            return [Above(FifthOf(chord), from)];
        if (sign == 'a')
        {
            var next = chords[(step / Steps + 1) * Steps % chords.Count];
            var (here, there) = (Above(chord.Bass, from), Above(next.Bass, from));
            // A leading tone from below, a whole step from above: both mostly lie in the key.
            return
            [
                here == there ? Above(FifthOf(chord), from)
                : here < there ? there - 1
                : there + 2,
            ];
        }
        if (sign is >= '1' and <= '9')
        {
            int[] tones = [.. chord.Tones.Select(tone => Above(tone, from)).Distinct().Order()];
            int index = sign - '1';
            return [tones[index % tones.Length] + index / tones.Length * 12];
        }
        throw Wrong($"has the unknown sign '{sign}' in section {section.Name}");
    }

    /// <summary>The chord's tone about a fifth above its bass; there always is one, even if nobody else plays it.</summary>
    static int FifthOf((int Bass, int[] Tones) chord)
    {
        foreach (int tone in chord.Tones)
            if ((tone - chord.Bass + 24) % 12 is 6 or 7 or 8)
                return tone;
        return chord.Bass + 7;
    }

    /// <summary>Phrases swell and fade; the drums follow halfway.</summary>
    static float LoudnessAt(SongSection section, float bar, SongPart part)
    {
        float breath = Breath * (MathF.Sin(bar % PhraseLength / PhraseLength * MathF.PI) - 1);
        return Decibels.ToFactor(section.Volume + (part.Fixed ? breath / 2 : breath));
    }

    void PlayMelody(SongPart part, SongSection section, int bars, double firstBar, Random random, List<Note> into)
    {
        string[] words = part.Notes.Split([' ', '\n', '\r', '\t'], StringSplitOptions.RemoveEmptyEntries);
        int barLength = part.Grid * Beats / 4;
        int step = 0;
        for (int i = 0; i < words.Length; i++)
        {
            if (words[i] == "|")
            {
                if (step % barLength != 0)
                    throw Wrong($"has a bar with {step % barLength} steps instead of {barLength} in section {section.Name}, before word {i + 1}");
                continue;
            }
            int start = step++;
            if (words[i] is "." or "-")
                continue;
            int end = start + 1;
            for (int next = i + 1; next < words.Length && words[next] is "-" or "|"; next++)
                if (words[next] == "-")
                    end++;
            var (at, seconds) = Place(firstBar + (double)start / barLength, (double)(end - start) / barLength, part.Hold);
            // A note on the beat carries more weight.
            float strength = start * 4 % part.Grid == 0 ? 0.85f : 0.72f;
            strength *= LoudnessAt(section, (float)start / barLength, part);
            foreach (string name in words[i].Split('+'))
                into.Add(Human(part, at, seconds, Pitch.Parse(name) ?? throw Wrong($"has no note '{name}' in section {section.Name}"), strength, random));
        }
        if (step != bars * barLength)
            throw Wrong($"has a melody of {(float)step / barLength} bars over {bars} in section {section.Name}");
    }

    (double Start, double Length) Place(double bar, double bars, float hold)
    {
        double start = Swung(bar * Beats);
        return (start, (Swung((bar + bars) * Beats) - start) * hold);
    }

    /// <summary>The second of this beat. Swing stretches the first half of each pair and shortens the other.</summary>
    double Swung(double beat)
    {
        double pair = SwingsEighths ? 1 : 0.5;
        double whole = Math.Floor(beat / pair + 1e-6);
        double part = beat / pair - whole;
        double swung = part < 0.5 ? part * (1 + Swing) : (1 + Swing) / 2 + (part - 0.5) * (1 - Swing);
        return (whole + swung) * pair * 60 / Tempo;
    }

    /// <summary>Nobody plays exactly in time and always equally hard.</summary>
    static Note Human(SongPart part, double start, double seconds, int pitch, float strength, Random random) =>
        new(
            part.Instrument!,
            Math.Max(0, start + (random.NextDouble() - 0.5) * 0.008),
            seconds,
            pitch,
            strength * (0.92f + random.NextSingle() * 0.16f),
            part.Volume,
            part.Pan
        );
}
