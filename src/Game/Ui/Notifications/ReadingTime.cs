namespace Clipcaster.Game.Ui;

/// <summary>How long a text stays for the player to read it, at the speed of the settings.</summary>
public sealed class ReadingTime
{
    /// <summary>Seconds for each character.</summary>
    [Authored]
    public float TextSpeed { get; set; } = 0.15f;

    [Authored]
    public float Shortest { get; set; } = 4;

    [Authored]
    public float Longest { get; set; } = 15;

    public float Of(string text) =>
        Math.Clamp((SettingsManager.GameSettings?.TextMultiplier ?? 1) * TextSpeed * LocaleManager.StripTags(text).Length, Shortest, Longest);
}
