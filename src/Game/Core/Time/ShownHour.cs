using System.Globalization;

namespace Clipcaster.Game.Core;

/// <summary>An hour as the player's clock shows it, which is how content writes it. Code, tables and saves count from the morning.</summary>
public readonly record struct ShownHour(int Hour)
{
    /// <summary>What the clock shows when a day begins.</summary>
    public const int Morning = 8;

    public int Internal => (Hour - Morning + 24) % 24;

    /// <param name="hour">Counted from the morning.</param>
    public static ShownHour At(int hour) => new((hour + Morning) % 24);

    public static ShownHour Parse(string text) => Read(text);

    internal static ShownHour Read(ReadOnlySpan<char> text) =>
        int.Parse(text, CultureInfo.InvariantCulture) is >= 0 and <= 24 and var hour ? new(hour) : throw new FormatException();
}
