using Clipcaster.Game.Career;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Trends;

namespace Clipcaster.Game.Tests.WholeGame;

/// <summary>
/// The pace at which the story and the prices are meant to be met. Whoever tunes a reward runs the whole year too:
/// <c>./test -explicit only -parallelMode none -class '*PaceTests' -showLiveOutput</c>. If CLIPCASTER_SAVES names an empty
/// folder, the keen player's year is kept there, as a late game to look at.
/// </summary>
public class PaceTests(ITestOutputHelper output)
{
    const int Year = 112;

    /// <summary>At the end of a day. A player may be off by a factor of two.</summary>
    sealed record Mark(int Day, int Followers, int Earned, int TalentPoints = 0);

    static readonly Mark[] keen =
    [
        new(1, 40, 120),
        new(3, 140, 450, 10),
        new(7, 620, 1_500, 27),
        new(14, 4_100, 5_600, 47),
        new(28, 27_000, 20_000, 67),
        new(56, 240_000, 95_000, 84),
        new(Year, 2_100_000, 470_000, 99),
    ];

    static readonly Mark[] careless =
    [
        new(1, 27, 80),
        new(3, 60, 250),
        new(7, 175, 650),
        new(14, 500, 1_300),
        new(28, 1_800, 2_900),
        new(56, 8_000, 8_300),
        new(Year, 40_000, 27_000),
    ];

    static int Followers => DataManager.get.vidoraChannel.followers;

    [Theory]
    [InlineData(true, 14)]
    [InlineData(false, 14)]
    [InlineData(true, Year, Explicit = true)]
    [InlineData(false, Year, Explicit = true)]
    public void A_creator_keeps_to_the_pace_and_their_game_does_not_pile_up(bool isKeen, int days)
    {
        string saves = Environment.GetEnvironmentVariable("CLIPCASTER_SAVES") ?? "";
        using var game = TestGame.Start("Scenes/Home_Basic", isKeen && days == Year && saves != "" ? saves : null);
        var creator = new SimulatedCreator(game, isKeen ? Habits.Keen : Habits.Careless);
        var sizes = new List<(long Save, long Memory)>();
        var forViews = new HashSet<MissionState>();
        int million = 0;
        while (SimulatedCreator.Day < days)
        {
            creator.LiveADay();
            if (million == 0 && Followers >= 1_000_000)
                million = SimulatedCreator.Day;
            forViews.UnionWith(DataManager.get.db.MissionState.All(order => order.complete && order.mission_name.StartsWith("order_vidora_views")));
            if (days == Year)
                sizes.Add((Saved(game, "*.zr2").Sum(file => file.Length), GC.GetTotalMemory(true)));
            if (Array.Find(isKeen ? keen : careless, mark => mark.Day == SimulatedCreator.Day) is not { } mark)
                continue;
            int points = DataManager.get.talentPoints.TotalTalentPoints;
            output.WriteLine($"Day {mark.Day}: {Followers} followers, {creator.Earned:0} earned, {points} points, {DataManager.get.saveGame.house_level}");
            Assert.InRange(Followers, mark.Followers / 2, mark.Followers * 2);
            Assert.InRange(creator.Earned, mark.Earned / 2, mark.Earned * 2);
            if (mark.TalentPoints > 0)
                Assert.InRange(points, mark.TalentPoints / 2, mark.TalentPoints * 2);
        }
        output.WriteLine($"{forViews.Count(order => order.successful)} of {forViews.Count} orders for views were met");
        if (isKeen)
            Assert.InRange(forViews.Count(order => order.successful), Math.Max(1, forViews.Count / 2), forViews.Count);
        // The album fills up with photos for years, so pictures are not counted: each must be one that still shows somewhere.
        Assert.Empty(Saved(game, "*.jpg").Select(file => Path.GetFileNameWithoutExtension(file.Name)).Except(PicturesInUse()));
        if (days < Year)
            return;
        output.WriteLine(million > 0 ? $"A million on day {million}" : "No million");
        float byCrew = (float)NetworkManager.CrewFollowers / Followers;
        output.WriteLine($"{byCrew:P0} of the followers came by the crew");
        if (isKeen)
        {
            // The story may end then, after some twenty hours.
            Assert.InRange(million, 80, 100);
            // Hired halfway, worth its desks, but no more than a help.
            Assert.InRange(byCrew, 0.1f, 0.2f);
        }
        // The last quarter adds little to what three have left: some furniture, for the largest home is not full yet.
        var (before, after) = (WeekBefore(Year * 3 / 4), WeekBefore(Year));
        output.WriteLine($"Save {before.Save / 1024:0} to {after.Save / 1024:0} KB, memory {before.Memory / 1e6:0} to {after.Memory / 1e6:0} MB");
        Assert.InRange(after.Save, 0, before.Save * 1.1);
        Assert.InRange(after.Memory, 0, before.Memory * 1.1);

        // From day to day the sizes go up and down with the videos that are being made.
        (double Save, double Memory) WeekBefore(int day) =>
            (sizes[(day - 7)..day].Average(size => size.Save), sizes[(day - 7)..day].Average(size => size.Memory));
    }

    static FileInfo[] Saved(TestGame game, string pattern) => new DirectoryInfo(game.Folders.Saves).GetFiles(pattern, SearchOption.AllDirectories);

    static IEnumerable<string> PicturesInUse()
    {
        var db = DataManager.get.db;
        return
        [
            .. db.TrendData.All(trend => trend.IsInAlbum).Select(trend => trend.GetVariation().image_id),
            .. SocivaPostDBDAO.GetPlayerPosts().Select(post => post.ImageId),
            .. db.Video.Fill().Select(video => video.miniature_id),
            .. db.VideoClip.Fill().Select(clip => clip.GetTextureId(0)),
        ];
    }

    /// <summary>Luck alone moves a single game by half, so whether the pace is right shows in the mean of several.</summary>
    [Theory(Explicit = true)]
    [InlineData(true)]
    [InlineData(false)]
    public void On_average_creators_keep_closer_to_the_pace(bool isKeen)
    {
        var marks = Array.FindAll(isKeen ? keen : careless, mark => mark.Day < Year);
        var games = new (double Followers, double Earned)[8][];
        Parallel.For(
            0,
            games.Length,
            seed =>
            {
                using var game = TestGame.Start("Scenes/Home_Basic");
                game.Random.Seed(seed);
                var creator = new SimulatedCreator(game, isKeen ? Habits.Keen : Habits.Careless);
                games[seed] = Array.ConvertAll(
                    marks,
                    mark =>
                    {
                        while (SimulatedCreator.Day < mark.Day)
                            creator.LiveADay();
                        return ((double)Followers / mark.Followers, (double)creator.Earned / mark.Earned);
                    }
                );
            }
        );
        var means = Enumerable
            .Range(0, marks.Length)
            .Select(i => (marks[i].Day, Followers: Mean(game => game[i].Followers), Earned: Mean(game => game[i].Earned)));
        foreach (var (day, followers, earned) in means)
            output.WriteLine($"Day {day}: {followers:P0} of the followers, {earned:P0} of the pay");
        Assert.All(means.SelectMany(mean => new[] { mean.Followers, mean.Earned }), share => Assert.InRange(share, 1 / 1.3, 1.3));

        // By factors, so that half as much and twice as much even out.
        double Mean(Func<(double Followers, double Earned)[], double> share) => Math.Exp(games.Average(game => Math.Log(share(game))));
    }

    [Fact(Explicit = true)]
    public void Four_videos_a_day_bring_no_million_before_day_45()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var creator = new SimulatedCreator(game, Habits.Tireless);
        while (SimulatedCreator.Day < 44)
            creator.LiveADay();
        output.WriteLine($"{Followers} followers");
        Assert.InRange(Followers, 0, 999_999);
    }
}
