namespace Clipcaster.Engine.Audio.Synthesis;

/// <summary>Names of notes and chords.</summary>
static class Pitch
{
    const string Letters = "C D EF G A B";

    public static float Hertz(float pitch) => 440 * MathF.Pow(2, (pitch - 69) / 12);

    /// <summary>"C4" is middle C, "Bb3" and "F#5" have a sign; null when the text is no note.</summary>
    public static int? Parse(string text)
    {
        int at = 0;
        if (ParseClass(text, ref at) is not { } tone || at >= text.Length || !int.TryParse(text[at..], out int octave))
            return null;
        return tone + (octave + 1) * 12;
    }

    /// <summary>A chord such as "Am7", "F#dim" or "C/E": its bass and its tones above C.</summary>
    public static (int Bass, int[] Tones)? ParseChord(string text)
    {
        int slash = text.IndexOf('/');
        string name = slash < 0 ? text : text[..slash];
        int at = 0;
        if (ParseClass(name, ref at) is not { } root || Intervals(name[at..]) is not { } intervals)
            return null;
        int bass = root;
        if (slash >= 0)
        {
            int end = slash + 1;
            if (ParseClass(text, ref end) is not { } other || end != text.Length)
                return null;
            bass = other;
        }
        return (bass, [.. intervals.Select(interval => root + interval)]);
    }

    /// <summary>Chords of five tones and more leave out their root, which the bass has: three neighbours at once would only growl.</summary>
    static int[]? Intervals(string kind) =>
        kind switch
        {
            "" => [0, 4, 7],
            "m" => [0, 3, 7],
            "5" => [0, 7],
            "6" => [0, 4, 7, 9],
            "m6" => [0, 3, 7, 9],
            "69" => [4, 7, 9, 14],
            "7" => [0, 4, 7, 10],
            "m7" => [0, 3, 7, 10],
            "maj7" => [0, 4, 7, 11],
            "9" => [4, 7, 10, 14],
            "m9" => [3, 7, 10, 14],
            "maj9" => [4, 7, 11, 14],
            "add9" => [0, 4, 7, 14],
            "madd9" => [0, 3, 7, 14],
            "13" => [4, 10, 14, 21],
            "7b9" => [4, 7, 10, 13],
            "7sus" => [0, 5, 7, 10],
            "sus2" => [0, 2, 7],
            "sus4" => [0, 5, 7],
            "dim" => [0, 3, 6],
            "dim7" => [0, 3, 6, 9],
            "m7b5" => [0, 3, 6, 10],
            "aug" => [0, 4, 8],
            _ => null,
        };

    static int? ParseClass(string text, ref int at)
    {
        if (at >= text.Length || text[at] == ' ' || Letters.IndexOf(text[at]) is not (>= 0 and var tone))
            return null;
        at++;
        while (at < text.Length && text[at] is '#' or 'b')
            tone += text[at++] == '#' ? 1 : -1;
        return (tone + 12) % 12;
    }
}
