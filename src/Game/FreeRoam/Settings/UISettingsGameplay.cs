using Clipcaster.Game.Ui;

namespace Clipcaster.Game.FreeRoam;

/// <summary>Text speed, language, hours, picture quality and full screen. They count once the player saves.</summary>
public sealed class UISettingsGameplay : UISettingsPanel
{
    static readonly string[] speeds = ["_ui_settings_slow", "_ui_settings_normal", "_ui_settings_fast"];
    static readonly string[] hours = ["_ui_settings_hours_12", "_ui_settings_hours_24"];
    static readonly string[] qualities = ["_ui_settings_quality_low", "_ui_settings_quality_medium", "_ui_settings_quality_high"];
    static readonly string[] modes = ["_ui_settings_mode_window", "_ui_settings_mode_full"];

    [Authored]
    UISlider _sliderTextSpeed = null!,
        _sliderLanguage = null!,
        _sliderFormatHour = null!,
        _sliderMobileGraphics = null!,
        screenMode = null!;

    static GameSettings Settings => SettingsManager.GameSettings;

    public override void InitRevisables()
    {
        Fill(_sliderTextSpeed, GameSettings.KEY_TEXTSPEED, speeds, (int)Settings.CurrentTextSpeed);
        Fill(
            _sliderLanguage,
            GameSettings.KEY_LANGUAGE,
            LocaleManager.available_languages.Select(language => language.Name),
            GetLanguageIndex(LocaleManager.currentLanguage)
        );
        Fill(_sliderFormatHour, GameSettings.KEY_FORMATHOUR, hours, (int)Settings.CurrentFormatHour);
        Fill(_sliderMobileGraphics, GameSettings.KEY_QUALITY, qualities, Settings.CurrentQuality);
        Fill(screenMode, GameSettings.KEY_MODE, modes, Settings.IsFullscreen ? 1 : 0);
    }

    public override void SaveChanges()
    {
        foreach (var (key, value) in _revisable.GetRevisableValues())
            if (value is int chosen && chosen != _revisable.GetInitialValue(key, 0))
                Apply(key, chosen);
    }

    public override void DiscardChanges() => _revisable.ResetValues(removeValues: false);

    /// <summary>Place of a language in the list; the first for one that is not there.</summary>
    public static int GetLanguageIndex(string code) =>
        Math.Max(0, LocaleManager.available_languages.ToList().FindIndex(language => language.Code.Equals(code, StringComparison.OrdinalIgnoreCase)));

    public static string? GetLanguageKey(int languageIndex) => LocaleManager.available_languages.ElementAtOrDefault(languageIndex).Code?.ToLowerInvariant();

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        _sliderTextSpeed.OnSliderChanged = value => Change(GameSettings.KEY_TEXTSPEED, value);
        _sliderLanguage.OnSliderChanged = value => Change(GameSettings.KEY_LANGUAGE, value);
        _sliderFormatHour.OnSliderChanged = value => Change(GameSettings.KEY_FORMATHOUR, value);
        _sliderMobileGraphics.OnSliderChanged = value => Change(GameSettings.KEY_QUALITY, value);
        screenMode.OnSliderChanged = value => Change(GameSettings.KEY_MODE, value);
    }

    protected override void WhenDisabled()
    {
        foreach (var slider in new[] { _sliderTextSpeed, _sliderLanguage, _sliderFormatHour, _sliderMobileGraphics, screenMode })
            slider.OrNull()?.OnSliderChanged = null;
    }

    /// <summary>The key for full screen works here, too, and needs no saving.</summary>
    protected override void EachFrame()
    {
        int mode = Settings.IsFullscreen ? 1 : 0;
        if (mode == _revisable.GetInitialValue(GameSettings.KEY_MODE, mode))
            return;
        _revisable.AddValue(GameSettings.KEY_MODE, mode);
        screenMode.SetIndex(mode, upfateSlider: true);
    }

    void Fill(UISlider slider, string key, IEnumerable<string> values, int index)
    {
        _revisable.AddValue(key, index);
        slider.ClearValues();
        slider.AddValues(values.Select(value => LocaleManager.getLiteral(value)));
        slider.SetIndex(index, false);
    }

    static void Apply(string key, int value)
    {
        switch (key)
        {
            case GameSettings.KEY_TEXTSPEED:
                Settings.CurrentTextSpeed = (TextSpeed)value;
                break;
            case GameSettings.KEY_LANGUAGE when GetLanguageKey(value) is { } code:
                LocaleManager.ChangeLocaleLanguege(code);
                break;
            case GameSettings.KEY_FORMATHOUR:
                Settings.CurrentFormatHour = (FormatHour)value;
                // Refreshes all texts, since some contain an hour.
                LocaleManager.ChangeLocaleLanguege(LocaleManager.currentLanguage);
                break;
            case GameSettings.KEY_QUALITY:
                Settings.CurrentQuality = value;
                Settings.UpdateGraphics();
                break;
            case GameSettings.KEY_MODE:
                Settings.IsFullscreen = value > 0;
                Settings.UpdateGraphics();
                break;
        }
    }
}
