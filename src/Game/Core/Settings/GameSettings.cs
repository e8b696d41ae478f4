using System.Globalization;

namespace Clipcaster.Game.Core;

/// <summary>The player's settings: every read and write goes to the preferences, the asset only holds the defaults.</summary>
public sealed class GameSettings : DataAsset
{
    public const float MIN_ASPECT_RATIO = 1.6f;
    const float MIN_ERROR_ASPECT_RATIO = -2.384186e-6f;

    public const string KEY_TEXTSPEED = "Settings_TextSpeed";
    public const string KEY_LANGUAGE = "Settings_Language";
    public const string KEY_FORMATHOUR = "Settings_FormatHour";
    public const string KEY_RESOLUTION_STRUCT = "Settings_ResolutionStruct";
    public const string KEY_QUALITY = "Settings_Quality";
    public const string KEY_MODE = "Settings_Mode";

    const int LittleMemory = 4096;

    [Authored]
    TextSpeed DefaultTextSpeed = TextSpeed.Normal;

    [Authored]
    int DefaultQuality = 2;

    [Authored]
    bool DefaultFullscreen = true;

    public TextSpeed CurrentTextSpeed
    {
        get => (TextSpeed)PlayerPrefsCustom.GetInt(KEY_TEXTSPEED, (int)DefaultTextSpeed);
        set => PlayerPrefsCustom.SetInt(KEY_TEXTSPEED, (int)value);
    }

    /// <summary>How much longer than usual texts stay.</summary>
    public float TextMultiplier =>
        CurrentTextSpeed switch
        {
            TextSpeed.Slow => 2,
            TextSpeed.Fast => 0.5f,
            _ => 1,
        };

    public FormatHour CurrentFormatHour
    {
        get => (FormatHour)PlayerPrefsCustom.GetInt(KEY_FORMATHOUR, (int)DefaultFormatHour);
        set => PlayerPrefsCustom.SetInt(KEY_FORMATHOUR, (int)value);
    }

    public FormatHour DefaultFormatHour => LocaleManager.currentLanguage == "en" ? FormatHour.Format12h : FormatHour.Format24h;

    /// <summary>The stored resolution if the screen still offers it, otherwise the screen's own.</summary>
    public ScreenResolution CurrentSavedResolution
    {
        get
        {
            if (ReadResolution(out var saved) is { } problem)
            {
                // Nothing is stored before the first visit to the settings; only a value that is no good is a fault.
                if (PlayerPrefsCustom.GetString(KEY_RESOLUTION_STRUCT) == "")
                    Log.Info("CurrentSavedResolution :: " + problem);
                else
                    Log.Error("CurrentSavedResolution :: " + problem);
                return UseDefaultResolution();
            }
            var available = AvailableResolutions;
            if (available.Contains(saved))
                return saved;
            var last = available[^1];
            Log.Warning(
                $"CurrentSavedResolution :: No found saved resolution so returning resolution [{available.Length - 1}] ( {last.width}, {last.height}, {last.refreshRate} )"
            );
            return last;
        }
        set => SaveResolutionStruct(value);
    }

    public ScreenResolution[] AvailableResolutions => [ScreenResolution.Current];

    public int CurrentQuality
    {
        get => PlayerPrefsCustom.GetInt(KEY_QUALITY, MemoryInMegabytes <= LittleMemory ? 0 : Math.Min(DefaultQuality, GameHost.Current.Device.UsualQuality));
        set => PlayerPrefsCustom.SetInt(KEY_QUALITY, value);
    }

    public bool IsFullscreen
    {
        get => PlayerPrefsCustom.GetInt(KEY_MODE, DefaultFullscreen ? 1 : 0) > 0;
        set => PlayerPrefsCustom.SetInt(KEY_MODE, value ? 1 : 0);
    }

    static long MemoryInMegabytes => GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20;

    /// <summary>Stores the screen's own resolution.</summary>
    public ScreenResolution UseDefaultResolution()
    {
        SaveResolutionStruct(ScreenResolution.Current);
        return ScreenResolution.Current;
    }

    public void SaveResolutionStruct(ScreenResolution resolution) =>
        PlayerPrefsCustom.SetString(KEY_RESOLUTION_STRUCT, FormattableString.Invariant($"{resolution.width},{resolution.height},{resolution.refreshRate}"));

    /// <summary>Makes the window follow the settings.</summary>
    public void UpdateGraphics()
    {
        var device = GameHost.Current.Device;
        device.Quality = CurrentQuality;
        device.FullScreen = IsFullscreen;
    }

    static string? ReadResolution(out ScreenResolution resolution)
    {
        resolution = default;
        string stored = PlayerPrefsCustom.GetString(KEY_RESOLUTION_STRUCT);
        if (stored == "")
            return "Default resolution because no saved resolution can be found";
        string[] parts = stored.Split(',');
        if (parts.Length < 3)
            return "Saved resolution has no valid format";
        if (!TryRead(parts[0], out int width))
            return "width in saved resolution cannot be parsed";
        if (!TryRead(parts[1], out int height))
            return "height in saved resolution cannot be parsed";
        if (!TryRead(parts[2], out int refreshRate))
            return "refreshRate in saved resolution cannot be parsed";
        if (width == 0 || height == 0)
            return $"No valid values for width ( {width} ) or height ( {height} )";
        float ratio = (float)width / height;
        if (ratio - MIN_ASPECT_RATIO < MIN_ERROR_ASPECT_RATIO)
            return $"aspectRatio ( {ratio} ) < MIN_ASPECT_RATIO ( {MIN_ASPECT_RATIO} )";
        resolution = new ScreenResolution(width, height, refreshRate);
        return null;
    }

    static bool TryRead(string text, out int value) => int.TryParse(text, CultureInfo.InvariantCulture, out value);
}
