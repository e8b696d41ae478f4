namespace Clipcaster.Game.Core;

/// <summary>From one hour of the player's clock to another, written "19-8".</summary>
public readonly record struct ShownHours(ShownHour Start, ShownHour End)
{
    public int InternalStart => Start.Internal;

    /// <summary>A window that lasts until the morning ends with the day, at 24.</summary>
    public int InternalEnd => End.Internal == 0 ? 24 : End.Internal;

    public bool Include(GameDateTime time) => time.Hour >= InternalStart && time.Hour < InternalEnd;

    public static ShownHours Parse(string text)
    {
        int dash = text.IndexOf('-');
        if (dash < 0)
            throw new FormatException();
        var hours = new ShownHours(ShownHour.Read(text.AsSpan(..dash)), ShownHour.Read(text.AsSpan(dash + 1)));
        // A window that ends as it begins would never open.
        return hours.InternalStart != hours.InternalEnd ? hours : throw new FormatException();
    }
}
