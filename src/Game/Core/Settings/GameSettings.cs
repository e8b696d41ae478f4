namespace Clipcaster.Game.Core;

/// <summary>The player's settings: every read and write goes to the preferences, the asset only holds the defaults.</summary>
public sealed class GameSettings : DataAsset
{
    public const string KEY_TEXTSPEED = "Settings_TextSpeed";
    public const string KEY_LANGUAGE = "Settings_Language";
    public const string KEY_FORMATHOUR = "Settings_FormatHour";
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

    /// <summary>Makes the window follow the settings.</summary>
    public void UpdateGraphics()
    {
        var device = GameHost.Current.Device;
        device.Quality = CurrentQuality;
        device.FullScreen = IsFullscreen;
    }
}
