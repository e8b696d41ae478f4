using Clipcaster.Game.Characters;
using Clipcaster.Game.Tests.Data;

namespace Clipcaster.Game.Tests.Core;

public sealed class LocaleTests : IDisposable
{
    readonly TestGame game = TestGame.Empty();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Texts_follow_the_language_and_the_sex()
    {
        SavedGame.Load();
        LocaleManager.ChangeLocaleLanguege("es");
        Assert.Equal("lunes", LocaleManager.getLiteral("_common_day_Monday"));
        Assert.Equal("Casada", LocaleManager.getLiteral("_ui_common_married", ESex.Female));
        Assert.Equal("1.234.567", LocaleManager.formatNumber(1234567));
        Assert.Equal("no such key", LocaleManager.getLiteral("no such key"));
        Assert.Equal([("EN", "English"), ("ES", "Español")], LocaleManager.available_languages);

        LocaleManager.ChangeLocaleLanguege("xx");
        Assert.Equal("Monday", LocaleManager.getLiteral("_common_day_Monday"));
    }

    [Fact]
    public void A_player_may_be_called_like_a_placeholder()
    {
        SavedGame.Load();
        LocaleManager.SetGameVar("player", "x{name:player}");
        LocaleManager.SetGameVar("drone", "{0}");
        Assert.Equal("Now in storage: {0}.".Replace("{0}", "x{name:player}"), LocaleManager.getLiteral("_error_home_item_sent_to_storage", "{name:player}"));
    }

    [Fact]
    public void No_line_breaks_between_a_number_and_its_unit()
    {
        LocaleManager.ChangeLocaleLanguege("es");
        Assert.EndsWith("(10–20\u00A0h).", LocaleManager.getLiteral("_ui_quest_drone_broken"));
    }

    [Theory]
    [InlineData(-123, "-123")]
    [InlineData(-1234, "-1,234")]
    [InlineData(999, "999")]
    public void Thousands_are_grouped(int number, string text) => Assert.Equal(text, LocaleManager.formatNumber(number));

    [Theory]
    [InlineData(1000, 0, "1,000")]
    [InlineData(1500, 1, "1.5K")]
    [InlineData(250_000, 1, "250K")]
    [InlineData(2_500_000_000, 1, "2.5B")]
    [InlineData(float.NaN, 1, "0.0")]
    public void Large_numbers_are_shortened(float number, int decimals, string text) => Assert.Equal(text, LocaleManager.formatNumberShort(number, decimals));

    [Theory]
    [InlineData(1, "1 day")]
    [InlineData(1.5, "1 day 12h")]
    [InlineData(6.5, "6 days")]
    [InlineData(0.02, "0h")]
    public void Remaining_time_is_told_in_days_and_hours(float days, string text) => Assert.Equal(text, LocaleManager.formatTimeLeft(days));

    [Fact]
    public void Preferences_outlive_the_game_once_saved()
    {
        string saves = Directory.CreateTempSubdirectory("clipcaster-prefs").FullName;
        using (TestGame.Empty(saves))
        {
            SavedGame.Load();
            PlayerPrefsCustom.SetFloat("musicVolume", 0.5f);
            PlayerPrefsCustom.SetString("LANGUAGE", "es");
            PlayerPrefsCustom.Save();
            PlayerPrefsCustom.SetBool("unsaved", true);
        }
        using (TestGame.Empty(saves))
        {
            SavedGame.Load();
            Assert.Equal((0.5f, false), (PlayerPrefsCustom.GetFloat("musicVolume"), PlayerPrefsCustom.GetBool("unsaved")));
            Assert.Equal("lunes", LocaleManager.getLiteral("_common_day_Monday"));
        }
        Directory.Delete(saves, recursive: true);
    }
}
