using Clipcaster.Game.Npcs;
using Clipcaster.Game.Tests.Data;
using Clipcaster.Game.Trends;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.Trends;

public sealed class PopularityTests : TrendGame
{
    [Fact]
    public void For_two_years_about_ten_trends_are_alive_and_three_or_four_are_news_each_day()
    {
        foreach (var person in Db.Clipcaster.All(person => person.isStoryNPC))
            person.relation_level = SocialRelationLevel.Acquaintance;
        var (alive, news, yesterday) = (new List<int>(), new List<int>(), new List<TrendData>());
        for (int day = 3; day < 227; day++)
        {
            BeginDay(day);
            var today = Manager.GetActiveTrends();
            alive.Add(today.Count);
            news.Add(today.Except(yesterday).Count());
            yesterday = today;
            Finish(Db.SocivaPostDB.RemoveOldPosts(day - 7));
        }
        Assert.All(alive.Chunk(56), days => Assert.InRange(days.Average(), 8, 13));
        Assert.All(news.Chunk(56), days => Assert.InRange(days.Average(), 3, 4.8));
        Assert.DoesNotContain(0, alive.Skip(4));
    }

    [Fact]
    public void Rain_is_in_on_rainy_days_only()
    {
        SetTime(55.5f);
        Sleep();
        foreach (var (weather, isIn) in new[] { (Weather.SunnyInPhiladelphia, false), (Weather.Rain, true), (Weather.SunnyInPhiladelphia, false) })
        {
            Db.WeatherSeason.Fill().ForEach(day => day.weather = weather);
            Sleep();
            Assert.Equal((weather, isIn), (DataManager.get.saveGame.weather, Row(TrendName.Rain).GetPopularity() > 0));
        }
        Assert.Single(Db.SocivaPostDB.All(post => post.text == "_post_rain"));
    }

    [Fact]
    public void Every_trend_that_follows_a_curve_has_one()
    {
        Assert.All(Db.TrendData.All(row => row.variation_type == TrendVariationType.Calendar), row => Assert.NotNull(row.LoadCurve()));
        Assert.All(
            Db.SocialRelationLevels.All(level => level.forced_curve != ""),
            level => Assert.NotNull(game.Assets.Load<TrendPopularityCurve>("Trends/" + level.forced_curve))
        );
    }

    [Fact]
    public void The_first_two_mornings_know_one_game_only()
    {
        Manager.UpdateVariations();
        for (int day = 1; day <= 2; day++)
        {
            Sleep();
            Assert.Equal([TrendName.ArmoredNucleus], Manager.GetActiveTrends().Select(row => row.trend));
        }
        Assert.Single(Db.SocivaPostDB.All(post => post.text == "_post_armorednucleus"));
    }

    [Theory]
    [InlineData(3, false, 3, new[] { 3, 3, 3, 0, 0 })]
    [InlineData(4, true, 4, new[] { 4, 3, 2, 1, 0 })]
    [InlineData(2, true, -1, new[] { 2, 1, 0, 0, 0 })]
    [InlineData(5, false, 0, new[] { 0, 0, 0, 0, 0 })]
    public void A_forced_level_holds_for_its_days_and_then_lets_go(int level, bool falls, int days, int[] expected)
    {
        var row = Row(TrendName.Premiere);
        SetTime(10.6f);
        new TrendQuality
        {
            trend = row.trend,
            qualityLevel = level,
            duration = days,
            autoDecrease = falls,
        }.ApplyQuality();
        for (int day = 0; day < expected.Length; day++)
        {
            Assert.Equal(expected[day], row.GetPopularity());
            BeginDay(11 + day);
        }
        row.GetVariation().current_quality = 2;
        Assert.Equal(2, row.GetPopularity());
    }

    [Fact]
    public void What_is_asked_for_tomorrow_is_neither_in_nor_posted_today()
    {
        SetTime(1.5f);
        var post = new SocivaPost { Locale = LocaleKey.Parse("_post_fountain"), Author = ClipcasterID.Alcaldesa };
        new TrendQuality
        {
            trend = TrendName.Premiere,
            qualityLevel = 4,
            duration = 1,
            startTime = TrendQuality.StartQualityChange.Tomorrow,
            post = post,
        }.ApplyQuality();
        Assert.Equal((0, 0), (TrendData.GetPopularity(TrendName.Premiere), Posts()));
        Sleep();
        Assert.Equal((4, 1), (TrendData.GetPopularity(TrendName.Premiere), Posts()));
        Db.SocivaPostDB.ProcessDelayedPosts();
        Assert.Equal(1, Posts());

        static int Posts() => Db.SocivaPostDB.All(post => post.text == "_post_fountain").Count;
    }

    [Fact]
    public void A_burst_is_announced_once_lasts_its_days_and_rests_a_day()
    {
        var row = new TrendData
        {
            trend = TrendName.Quay,
            variation_type = TrendVariationType.Random,
            random_min_quality = TrendPopularity.Known,
            random_max_quality = TrendPopularity.Known,
            random_max_duration = 1,
            random_chance_every = 1,
            glimmopost_author = ClipcasterID.Edgar,
            glimmopost_message = "_post_quay",
            location_trend_1 = TrendName.Port,
        };
        var levels = Enumerable
            .Range(5, 4)
            .Select(day =>
            {
                SetTime(day);
                row.UpdateDailyCurve(day, isFirstTime: false);
                return row.GetPopularity();
            });
        Assert.Equal([2, 2, 0, 2], levels);
        var posts = Db.SocivaPostDB.All(post => post.text == "_post_quay");
        Assert.Equal([5, 8], posts.Select(post => post.publish_date));
        Assert.Equal([TrendName.Quay, TrendName.Port], Db.SocivaTrend.GetTrends(posts[0].id));
    }

    [Theory]
    [InlineData(TrendName.Dancing, 4, false)]
    [InlineData(TrendName.Dancing, 5, true)]
    [InlineData(TrendName.BeachReel, 9, false)]
    [InlineData(TrendName.BeachReel, 10, true)]
    [InlineData(TrendName.SkipThisTown, 50, false)]
    [InlineData(TrendName.Xavier, 50, false)]
    public void A_trend_stays_as_it_is_until_the_player_can_make_something_of_it(TrendName trend, int day, bool moves)
    {
        var state = Row(trend).GetVariation();
        state.increased_quality = 1;
        SetTime(day);
        Row(trend).UpdateDailyCurve(day, isFirstTime: false);
        Assert.Equal(moves ? 0 : 1, state.increased_quality);
    }

    [Fact]
    public void A_game_is_in_from_the_day_of_its_release_whichever_day_of_the_week_that_is()
    {
        int release = (int)Row(TrendName.OracleMountain).GetItemData()!.ReleaseDate.Value;
        Assert.NotEqual(0, release % 7);
        var levels = Enumerable
            .Range(release - 8, 16)
            .Select(day =>
            {
                BeginDay(day);
                return TrendData.GetPopularity(TrendName.OracleMountain);
            });
        Assert.Equal([0, 0, 0, 0, 0, 0, 0, 0, 5, 5, 4, 4, 3, 3, 2, 2], levels);
    }

    [Fact]
    public void Each_festival_is_announced_two_days_ahead_and_tops_the_list_on_its_day_every_year()
    {
        (TrendName Trend, int Day)[] year =
        [
            (TrendName.OracleQueue, 13),
            (TrendName.BalconyDay, 20),
            (TrendName.SardineBall, 33),
            (TrendName.TrashtagChallenge, 47),
            (TrendName.ArcadiaCup, 62),
            (TrendName.BadCostumes, 82),
            (TrendName.SoupSummit, 96),
            (TrendName.LastTram, 111),
        ];
        foreach (var (trend, day) in year.Select(festival => (festival.Trend, festival.Day + 112)))
        {
            BeginDay(day - day % 7);
            BeginDay(day - 2);
            Assert.Equal((trend, true, 0), (trend, Row(trend).HasPost(), Row(trend).GetPopularity()));
            BeginDay(day);
            Assert.Equal((trend, 5), (trend, Row(trend).GetPopularity()));
        }
    }

    [Fact]
    public void A_closer_friendship_chooses_from_its_curve_at_once()
    {
        game.Assets.Put(
            "Trends/Darling",
            game.Assets.ReadText(
                """<TrendPopularityCurve><WeekSetup weekSetupId="Darling"><timeFrame days="Sunday" /><curves><CurveSetup trendingCurve="1 2 3 4 5" /></curves></WeekSetup></TrendPopularityCurve>"""
            )!
        );
        Db.Clipcaster.GetByID(ClipcasterID.Xavier)!.relation_level = SocialRelationLevel.Friend;
        var row = Row(TrendName.Xavier);
        Assert.NotNull(row.LoadCurve());
        SetTime(9.5f);
        row.GetVariation().forced_popularity_curve = "Darling";
        row.UpdateVariation(reloadCurve: true);
        BeginDay(10);
        Assert.Equal(4, row.GetPopularity());
        // A short curve stays at its last level.
        BeginDay(13);
        Assert.Equal(5, row.GetPopularity());
    }

    [Fact]
    public void Active_trends_are_listed_by_pairing_then_level_then_name_and_never_the_home()
    {
        foreach (var (trend, level) in new[] { (TrendName.Home, 5), (TrendName.Port, 2), (TrendName.Beach, 2), (TrendName.Coffee, 4) })
            Force(trend, level);
        Row(TrendName.Cats).GetVariation().combo_trend = TrendName.Beach;
        Assert.Equal([TrendName.Cats, TrendName.Coffee, TrendName.Beach, TrendName.Port], Manager.GetActiveTrends().Select(row => row.trend));
        Assert.Equal((3, 0), (Row(TrendName.Cats).GetPopularity(), Row(TrendName.Cats).GetPopularity(show_combo: false)));
    }

    [Theory]
    [InlineData(4, 4, 4, 4)]
    [InlineData(5, 9, 5, 5)]
    [InlineData(-3, 0, 0, 0)]
    [InlineData(0, 5, 1, 5)]
    public void Drawn_levels_keep_to_their_range(int min, int max, int lowest, int highest)
    {
        int[] drawn = [.. Enumerable.Range(0, 300).Select(_ => TrendData.GetRandomQuality(min, max))];
        Assert.Equal((lowest, highest), (drawn.Min(), drawn.Max()));
    }

    [Fact]
    public void The_visitor_never_comes_on_a_sunday_outlasts_a_load_and_leaves_once_photographed()
    {
        var days = Enumerable
            .Range(0, 140)
            .Where(day =>
            {
                SetTime(day);
                Manager.ResetDailyTrends();
                return Manager.todayRandomNPCTrend != TrendName.None;
            })
            .ToList();
        Assert.InRange(days.Count, 25, 55);
        Assert.DoesNotContain(days, day => day % 7 == 6 || day < 4);

        SetTime(140);
        do Manager.ResetDailyTrends();
        while (Manager.todayRandomNPCTrend == TrendName.None);
        var visitor = Manager.todayRandomNPCTrend;
        Assert.InRange(TrendData.GetPopularity(visitor), 1, 5);
        Assert.Matches("#.* stop|stop.*#", SocivaPostDBDAO.GetDailyPosts().Single().Message);
        SavedGame.Save();
        DataManager.get.UpdateGameData(null);
        Assert.Equal(visitor, Manager.todayRandomNPCTrend);
        Manager.AddPhotoUsedTrendToday(visitor);
        Assert.Equal((TrendName.None, SceneType.None), (Manager.todayRandomNPCTrend, Manager.todayRandomNPCScene));
    }

    [Fact]
    public void Without_anybody_to_draw_from_no_visitor_comes()
    {
        var unauthored = new TrendManager();
        for (int morning = 0; morning < 30; morning++)
            unauthored.ResetDailyTrends();
        Assert.Empty(Db.SocivaPostDB.Fill());
    }

    [Fact]
    public void A_trend_is_captured_once_a_day_and_used_up_by_a_video()
    {
        var heard = new Recorder();
        heard.Listen(game.Assets.Load<TrendEvent>("TrendCaptured")!, "hot");
        heard.Listen(game.Assets.Load<TrendEvent>("GrayTrendCaptured")!, "gray");
        Force(TrendName.Beach, 1);
        Manager.AddPhotoUsedTrendToday(TrendName.Port);
        Manager.AddDailyTrend(TrendName.Beach, TrendName.Fountain, TrendName.Beach, TrendName.Port);
        Assert.Equal(["hot", "gray"], heard.Told);
        Manager.UsedDailyTrends([TrendName.Beach]);
        Assert.Equal([TrendName.Fountain], Manager.DailyTrends);
        // Until the video is deleted, and the next one, too.
        Manager.AddPhotoUsedTrendToday(TrendName.Beach);
        Manager.EraseUsedTrendToday(TrendName.Beach);
        Assert.Equal([TrendName.Fountain, TrendName.Beach], Manager.DailyTrends);
        Manager.UsedDailyTrends([TrendName.Beach]);
        Manager.EraseUsedTrendToday(TrendName.Beach);
        Assert.Equal([TrendName.Fountain, TrendName.Beach], Manager.DailyTrends);

        Manager.PublishTrends([TrendName.Beach]);
        Sleep();
        Assert.Empty(Manager.DailyTrends);
        Assert.False(
            Manager.HasTrendBeenPublishedToday(TrendName.Beach) || Manager.HasTrendBeenUsedToday(TrendName.Beach) || Manager.IsUsedTrendToday(TrendName.Port)
        );
    }

    [Fact]
    public void Slow_work_of_the_night_hands_the_frame_back_and_still_reaches_every_trend()
    {
        Assert.Equal(0, Finish(Manager.cUpdateVariations()));
        double seconds = 0;
        game.Clock.Stopwatch = () => seconds += 0.01;
        Row(TrendName.Premiere).GetVariation().current_quality = 3;
        Assert.InRange(Finish(Manager.cCheckDailyVariations(3, isFirstTime: true)), 10, Db.TrendData.Count / 4);
        Assert.Equal(0, TrendData.GetPopularity(TrendName.Premiere));
    }

    [Theory]
    [InlineData(0, TrendInvestigationLevel.Unkown, 0)]
    [InlineData(10, TrendInvestigationLevel.Newbie, 1.5f)]
    [InlineData(35, TrendInvestigationLevel.Advanced, 3)]
    [InlineData(900, TrendInvestigationLevel.Master, 5)]
    public void Research_follows_its_points_and_is_kept_by_a_load(int points, TrendInvestigationLevel level, float progress)
    {
        Db.TrendInvestigation.GetByTrend(TrendName.Horror)!.AddScore(points);
        Db.TrendInvestigation.DeleteData(row => row.trend == TrendName.Racing);
        Manager.InitInvestigations(Db);
        var research = Db.TrendInvestigation.GetByTrend(TrendName.Horror)!;
        Assert.Equal((level, progress, 8), (research.level, research.Progress, Db.TrendInvestigation.Count));
    }
}
