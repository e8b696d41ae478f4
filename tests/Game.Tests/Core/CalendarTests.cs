/*
 * Pins down the game's calendar: how a time value becomes hour, day, season and year, how it is
 * written in English and Spanish, when time frames are open, and what is broadcast as time moves
 * on. A time is a number of days, with the whole part counting days from 0 and the fraction
 * counting from eight in the morning. Weeks have 7 days, seasons 28 and years four seasons. The
 * broadcast tests leap to a starting point first and attach a Recorder only then, so it hears
 * nothing but the second leap. Weather is tested here too, as it is laid out by season.
 */
using Clipcaster.Game.Tests.Data;

namespace Clipcaster.Game.Tests.Core;

public sealed class CalendarTests : IDisposable
{
    /// <summary>
    /// xUnit creates the class anew for each test case, so each gets its own game and a language or
    /// time set in one does not reach the next.
    /// </summary>
    readonly TestGame game = TestGame.WithoutScene();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(0, 0, 0, 0, ESeasonOfYear.Spring, 0, "8:00am", "08:00")]
    [InlineData(0.6875, 16, 0, 0, ESeasonOfYear.Spring, 0, "12:30am", "00:30")]
    [InlineData(0.1875, 4, 0, 0, ESeasonOfYear.Spring, 0, "12:30pm", "12:30")]
    [InlineData(27.5, 12, 6, 27, ESeasonOfYear.Spring, 0, "8:00pm", "20:00")]
    [InlineData(28, 0, 0, 0, ESeasonOfYear.Summer, 0, "8:00am", "08:00")]
    [InlineData(112, 0, 0, 0, ESeasonOfYear.Spring, 1, "8:00am", "08:00")]
    public void Days_begin_at_eight_in_the_morning(double value, int hour, int weekday, int day, ESeasonOfYear season, int year, string english, string spanish)
    {
        // Hour counts from eight, not from midnight: 0.6875 of a day is 16.5 hours, so Hour is 16
        // and the clock shows 00:30. Likewise 27.5 is day 27, weekday 27 % 7 = 6, twelve hours
        // after eight, and 112 is 4 * 28, the first day of year 1.
        var time = new GameDateTime(value);
        Assert.Equal((hour, weekday, day, season, year), (time.Hour, time.DayOfWeek, time.DayOfSeason, time.Season, time.Year));
        Assert.Equal(english, time.GetHourString());
        LocaleManager.ChangeLocaleLanguege("es");
        Assert.Equal(spanish, time.GetHourString());
    }

    [Fact]
    public void In_a_Spanish_sentence_one_o_clock_is_singular()
    {
        // GetHourInText takes hours from midnight and wraps them at 24, so 25 is one in the
        // morning.
        Assert.Equal("Xavier leaves at 1:00am", Leaving(25));
        LocaleManager.ChangeLocaleLanguege("es");
        // Only 01:00 takes the singular "a la"; 13:00 keeps the plural because it is written with
        // 24 hours.
        Assert.Equal(["Xavier se va a la 01:00", "Xavier se va a las 10:00", "Xavier se va a las 13:00"], new[] { 25, 10, 13 }.Select(Leaving));

        static string Leaving(int hour) => LocaleManager.getLiteral("_ui_quest_leaves_at", "Xavier", GameDateTime.GetHourInText(hour));
    }

    [Fact]
    public void A_long_date_begins_with_a_capital_though_Spanish_days_have_none()
    {
        LocaleManager.ChangeLocaleLanguege("es");
        // Days and years count from 0 inside but from 1 in the text, so value 1 is the 2nd of
        // spring in year 1.
        Assert.Equal(("martes", "Martes 2 de primavera, año 1"), (new GameDateTime(1).GetDayOfWeek(), new GameDateTime(1).GetfullDateSeasonString()));
    }

    [Fact]
    public void Lengths_of_time_are_rounded_up_to_quarters()
    {
        // 0.015625 of a day is 22.5 minutes, which goes up to 30.
        Assert.Equal((0, 0, 30), GameDateTime.GetDaysHoursMinutes(0.015625f));
        LocaleManager.ChangeLocaleLanguege("en");
        // The simplified form leaves out minutes of zero, and days of zero are not written.
        Assert.Equal(("1D 12H 00M", "1D 12H", "5H 30M"), Texts());
        LocaleManager.ChangeLocaleLanguege("es");
        Assert.Equal(("1 día 12\u00A0h 00\u00A0min", "1 día 12\u00A0h", "5\u00A0h 30\u00A0min"), Texts());

        static (string, string, string) Texts() =>
            (
                GameDateTime.TimeToHoursAndMinutes(1.5f),
                GameDateTime.TimeToHoursAndMinutesSimplified(1.5f),
                GameDateTime.TimeToHoursAndMinutesSimplified(5.5f / 24)
            );
    }

    [Fact]
    public void Windows_of_time_open_and_close()
    {
        static bool At(TimeFrame frame, int year, int season, int day, int hour = 0) => frame.IsActiveIn(new GameDateTime(year, season, day, hour));

        var night = new TimeFrame
        {
            _specifiedHour = true,
            _startHour = 14,
            _finalHour = 18,
        };
        // The starting hour belongs to the frame and the final hour does not. Reversing swaps
        // inside and outside, so 18 is then in and 17 out.
        Assert.Equal([false, true, true, false], new[] { 13, 14, 17, 18 }.Select(hour => At(night, 0, 0, 0, hour)));
        night._reverseTime = true;
        Assert.Equal([true, false], new[] { 18, 17 }.Select(hour => At(night, 0, 0, 0, hour)));

        var days = new TimeFrame
        {
            _timeFrameStyle = ETimeFrameStyle.Simple,
            _startDay = 5,
            _endDay = 10,
        };
        // Frames count days from 1 and include both ends, while GameDateTime counts from 0, so 5
        // to 10 covers days 4 to 9.
        Assert.Equal([false, true, true, false], new[] { 3, 4, 9, 10 }.Select(day => At(days, 2, 3, day)));

        var seasons = new TimeFrame
        {
            _timeFrameStyle = ETimeFrameStyle.Simple,
            _startSeason = ESeasonOfYear.Summer,
            _endSeason = ESeasonOfYear.Autumn,
        };
        // The end season is included up to its last day, 27.
        Assert.Equal([false, true, true, false], new[] { 0, 1, 2, 3 }.Select(season => At(seasons, 1, season, 27)));

        var later = new TimeFrame
        {
            _timeFrameStyle = ETimeFrameStyle.Simple,
            _startYear = 2,
            _startSeason = ESeasonOfYear.Summer,
        };
        // Year 2 of the frame is year 1 of GameDateTime. With no end given, the frame stays open
        // from that summer on.
        Assert.Equal([false, false, true, true], new[] { (0, 3), (1, 0), (1, 1), (2, 0) }.Select(when => At(later, when.Item1, when.Item2, 0)));
    }

    [Fact]
    public void A_night_brings_the_next_morning_and_tells_everyone_once()
    {
        var clock = TimeManager.get;
        clock.TimeLeap(5 + 14 / 24f);
        var energy = DataManager.get.energy;
        energy.ModifyEnergy(-90);
        Assert.Equal(10, energy.CurrentEnergy);

        bool slept = false;
        clock.SleepNextDay(() => slept = true);
        // The callback has run by the time SleepNextDay returns.
        Assert.True(slept);
        // From day 5 at 22:00 the clock lands exactly on the start of day 6, not a full day later.
        Assert.Equal(6, clock.Time.Value);
        Assert.True(clock.IsNewDay);
        // Four hours of an exhausted player's sleep.
        Assert.Equal(82, energy.CurrentEnergy, 0.1f);
        Assert.Equal(6, DataManager.get.saveGame.time);
    }

    [Theory]
    [InlineData("15:59", "16:00", "Minute Minute Hour")]
    [InlineData("16:30", "19:30", "Minute Hour")]
    [InlineData("17:59", "18:00", "Minute Minute Hour Exhausted")]
    [InlineData("19:30", "20:30", "Minute Hour DayEnds")]
    [InlineData("11:10", "12:10", "Minute Hour Night")]
    public void Each_kind_of_change_is_told_once_however_long_the_step(string from, string to, string told)
    {
        var clock = TimeManager.get;
        clock.TimeScale = ETimeScale.X1;
        clock.TimeLeap(Days(from));
        var heard = new Recorder();
        foreach (
            var (channel, name) in new[]
            {
                ("MinuteChanged", "Minute"),
                ("HourChanged", "Hour"),
                ("DayChanged", "Day"),
                ("PlayerExhausted", "Exhausted"),
                ("DayEnds", "DayEnds"),
                ("Daylight", "Night"),
            }
        )
            heard.Listen(game.Assets.Load<GameEvent>(channel)!, name);
        // The 0.1 minutes added in Days cancel out in the difference, so the step keeps its exact
        // length and only the starting point is shifted. The three hours from 16:30 to 19:30 still
        // give a single Hour.
        clock.TimeLeap(Days(to) - Days(from));
        Assert.Equal(told, string.Join(' ', heard.Told));

        // A little past the minute, so that rounding does not fall short of it.
        static float Days(string time) => (float)((TimeSpan.Parse(time).TotalMinutes + 0.1) / 1440);
    }

    [Fact]
    public void The_forecast_on_a_seasons_first_day_is_the_weather_that_comes_also_after_a_reload()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        // 3 * 28 is the first day of winter, where the forecast has to reach across the change of
        // season.
        TimeManager.get.CheatForceSetTime(3 * 28);
        var forecast = WeatherManager.get.Forecast;
        var season = Season();

        WeatherManager.get.ProcessNewDay();

        Assert.Equal(season, Season());
        Assert.Equal(forecast, DataManager.get.saveGame.weather);

        game.Reload();
        Assert.Equal(season, Season());

        // ConvertAll builds a new list, so the season taken earlier is a snapshot that later
        // changes to the database cannot alter.
        static List<Weather> Season() => DataManager.get.db.WeatherSeason.Fill().ConvertAll(day => day.weather);
    }

    [Fact]
    public void Special_weather_never_lies_on_neighbouring_days()
    {
        var year = new WeatherYear();
        year.weatherSpring.timesWeatherMonths =
        [
            new()
            {
                type = Weather.Rain,
                times = 4,
                minDaysForNext = 2,
            },
            new() { type = Weather.Fog, times = 9 },
            new() { type = Weather.Snow, times = 0 },
        ];
        // One season could keep the rules by luck, so many are drawn.
        for (int i = 0; i < 50; i++)
        {
            var days = year.GetSeasonWeather(ESeasonOfYear.Spring);
            Assert.Equal(4, days.Count(day => day == Weather.Rain));
            // Zip pairs each day with the next; at least one of the two must be sunny. How often
            // fog comes is not checked, only rain has to reach its full count.
            Assert.DoesNotContain(days.Zip(days.Skip(1)), pair => pair.First != Weather.SunnyInPhiladelphia && pair.Second != Weather.SunnyInPhiladelphia);
        }
        Assert.All(year.GetSeasonWeather(ESeasonOfYear.Winter), day => Assert.Equal(Weather.SunnyInPhiladelphia, day));
    }

    [Theory]
    [InlineData(2.1f, 2.9f, "")]
    [InlineData(2.9f, 3.1f, "Day")]
    [InlineData(6.9f, 7.1f, "Day Week")]
    [InlineData(27.9f, 28.1f, "Day Week Season")]
    [InlineData(111.9f, 112.1f, "Day Week Season Year")]
    public void A_new_day_week_season_and_year_are_told_in_that_order(float from, float to, string told)
    {
        var clock = TimeManager.get;
        clock.TimeScale = ETimeScale.X1;
        clock.TimeLeap(from);
        var heard = new Recorder();
        // Listeners are added in the reverse of the expected order, so the order heard comes from
        // the broadcasts and not from who registered first.
        foreach (string name in (string[])["Year", "Season", "Week", "Day"])
            heard.Listen(game.Assets.Load<GameEvent>(name + "Changed")!, name);
        clock.TimeLeap(to - from);
        Assert.Equal(told, string.Join(' ', heard.Told));
    }
}
