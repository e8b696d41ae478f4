using System.Globalization;
using System.Text.RegularExpressions;

namespace Clipcaster.Game.Core;

/// <summary>From one hour of the player's clock to another, written "19-8".</summary>
public readonly partial record struct ShownHours(ShownHour Start, ShownHour End)
{
    public int InternalStart => Start.Internal;

    /// <summary>A window that lasts until the morning ends with the day, at 24.</summary>
    public int InternalEnd => End.Internal == 0 ? 24 : End.Internal;

    public bool Include(GameDateTime time) => time.Hour >= InternalStart && time.Hour < InternalEnd;

    /// <summary>Whether the others lie within these.</summary>
    public bool Include(ShownHours others) => others.InternalStart >= InternalStart && others.InternalEnd <= InternalEnd;

    public override string ToString() => $"{Start.Hour}-{End.Hour}";

    /// <summary>The hours that a text tells the player, such as "(noon–3am)", "from 10am to 8pm", "(10–20 h)" or "de 12 a 3 de la madrugada".</summary>
    public static List<ShownHours> ToldIn(string text) =>
        [.. Told().Matches(text).Select(told => new ShownHours(Read(told.Groups["start"].Value), Read(told.Groups["end"].Value)))];

    public static ShownHours Parse(string text)
    {
        int dash = text.IndexOf('-');
        if (dash < 0)
            throw new FormatException();
        var hours = new ShownHours(ShownHour.Read(text.AsSpan(..dash)), ShownHour.Read(text.AsSpan(dash + 1)));
        // A window that ends as it begins would never open.
        return hours.InternalStart != hours.InternalEnd ? hours : throw new FormatException();
    }

    /// <param name="told">Such as "noon", "8pm" or "20".</param>
    static ShownHour Read(string told)
    {
        if (told == "noon")
            return new(12);
        int hour = int.Parse(told.TrimEnd('a', 'p', 'm'), CultureInfo.InvariantCulture);
        return new(!told.EndsWith('m') ? hour : (hour % 12) + (told.EndsWith("pm", StringComparison.Ordinal) ? 12 : 0));
    }

    [GeneratedRegex(
        @"\b(?<start>noon|\d+[ap]m)(–| to | until )(?<end>noon|\d+[ap]m)|\((?<start>\d+)–(?<end>\d+)|\b[Dd]e (?<start>\d+) a (?<end>\d+)",
        RegexOptions.ExplicitCapture
    )]
    private static partial Regex Told();
}
