using Clipcaster.Engine.Assets;

namespace Clipcaster.Engine.Audio.Synthesis;

/// <summary>A piece of music as a score: sections of chords, patterns and melodies, and the order in which they are played.</summary>
public sealed class Song : AudioClip, IChecked
{
    const int Steps = 16;

    List<Note>? notes;
    float length;

    /// <summary>Quarter notes a minute.</summary>
    [Authored]
    public float Tempo { get; set; } = 100;

    /// <summary>How late every second sixteenth comes, as a share of its length.</summary>
    [Authored]
    public float Swing { get; set; }

    /// <summary>Names of the sections in the order they are played.</summary>
    [Authored]
    public string Form { get; set; } = "";

    /// <summary>How large the room sounds, 0 to 1.</summary>
    [Authored]
    public float Room { get; set; } = 0.4f;

    /// <summary>Low enough for effects, voices and the sounds of a place to be heard beside it.</summary>
    [Authored]
    public float Loudness { get; set; } = -23;

    /// <summary>The end flows into the beginning.</summary>
    [Authored]
    public bool Loops { get; set; } = true;

    [Authored]
    public List<SongSection> Sections { get; set; } = [];

    public override float Length
    {
        get
        {
            Arrange();
            return length;
        }
    }

    public override AudioBuffer Render() => Synthesiser.Render(Arrange(), Length, Loops, Room, Loudness);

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
        if (notes != null)
            return notes;
        var result = new List<Note>();
        var random = new Random(Name.Length + Sections.Count);
        double bar = 0;
        foreach (string name in Form.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            var section = Find(name);
            var chords = ReadChords(section);
            foreach (var part in section.With.SelectMany(other => Find(other).Parts).Concat(section.Parts))
                Play(part, section, chords, bar, random, result);
            bar += chords.Count / Steps;
        }
        length = (float)(bar * BarLength);
        return notes = result;
    }

    double BarLength => 240 / Tempo;

    SongSection Find(string name) => Sections.Find(section => section.Name == name) ?? throw Wrong($"has no section '{name}'");

    FormatException Wrong(string problem) => new($"The song {Name} {problem}.");

    /// <summary>The chord of every sixteenth.</summary>
    List<(int Bass, int[] Tones)> ReadChords(SongSection section)
    {
        var result = new List<(int, int[])>();
        foreach (string bar in section.Chords.Split('|', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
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
        string[] bars = part.Pattern.Split('|', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        for (int step = 0; step < chords.Count; step++)
        {
            string bar = bars[step / Steps % bars.Length];
            if (bar.Length != Steps)
                throw Wrong($"has a bar of {bar.Length} sixteenths in section {section.Name}: {bar}");
            char sign = bar[step % Steps];
            if (sign is '.' or '-')
                continue;
            int end = step + 1;
            while (end < chords.Count && bars[end / Steps % bars.Length][end % Steps] == '-')
                end++;
            float strength = sign switch
            {
                'X' => 1,
                'o' => 0.45f,
                _ => 0.75f,
            };
            var (start, seconds) = Place(firstBar + (double)step / Steps, (double)(end - step) / Steps, part.Hold);
            int order = 0;
            foreach (int pitch in Tones(sign, part, section, from, chords[step]))
                into.Add(Human(part, start + order++ * part.Strum, seconds, pitch, strength, random));
        }
    }

    IEnumerable<int> Tones(char sign, SongPart part, SongSection section, int from, (int Bass, int[] Tones) chord)
    {
        static int Above(int tone, int low) => low + (((tone - low) % 12) + 12) % 12;
        if (part.Fixed)
            return [from];
        if (sign is 'x' or 'X' or 'o')
            return chord.Tones.Select(tone => Above(tone, from)).Distinct().Order();
        if (sign is 'b' or 'B')
            return [Above(chord.Bass, from) + (sign == 'B' ? 12 : 0)];
        if (sign is >= '1' and <= '9')
        {
            int[] tones = [.. chord.Tones.Select(tone => Above(tone, from)).Distinct().Order()];
            int index = sign - '1';
            return [tones[index % tones.Length] + index / tones.Length * 12];
        }
        throw Wrong($"has the unknown sign '{sign}' in section {section.Name}");
    }

    void PlayMelody(SongPart part, SongSection section, int bars, double firstBar, Random random, List<Note> into)
    {
        string[] words = part.Notes.Split([' ', '\n', '\r', '\t'], StringSplitOptions.RemoveEmptyEntries);
        int step = 0;
        for (int i = 0; i < words.Length; i++)
        {
            if (words[i] == "|")
            {
                if (step % part.Grid != 0)
                    throw Wrong($"has a bar with {step % part.Grid} steps instead of {part.Grid} in section {section.Name}, before word {i + 1}");
                continue;
            }
            int start = step++;
            if (words[i] is "." or "-")
                continue;
            int end = start + 1;
            for (int next = i + 1; next < words.Length && words[next] is "-" or "|"; next++)
                if (words[next] == "-")
                    end++;
            var (at, seconds) = Place(firstBar + (double)start / part.Grid, (double)(end - start) / part.Grid, part.Hold);
            // A note on the beat carries more weight.
            float strength = start * 4 % part.Grid == 0 ? 0.85f : 0.72f;
            foreach (string name in words[i].Split('+'))
                into.Add(Human(part, at, seconds, Pitch.Parse(name) ?? throw Wrong($"has no note '{name}' in section {section.Name}"), strength, random));
        }
        if (step != bars * part.Grid)
            throw Wrong($"has a melody of {(float)step / part.Grid} bars over {bars} in section {section.Name}");
    }

    (double Start, double Length) Place(double bar, double bars, float hold)
    {
        double step = bar * Steps;
        bool late = Math.Abs(step - Math.Round(step)) < 0.01 && (int)Math.Round(step) % 2 == 1;
        return ((step + (late ? Swing : 0)) / Steps * BarLength, bars * BarLength * hold);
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
