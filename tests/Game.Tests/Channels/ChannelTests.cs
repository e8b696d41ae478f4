using Clipcaster.Game.Channels;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Tests.Items;

namespace Clipcaster.Game.Tests.Channels;

public class ChannelTests
{
    [Fact]
    public void A_new_game_has_rivals_to_overtake()
    {
        using var game = new ItemGame();
        var channels = game.db.Channel;
        var ranked = channels.GetSortChannels();
        Assert.Equal(Enumerable.Range(1, ranked.Count), ranked.Select(channel => channel.ranking));
        Assert.Equal(ranked.OrderByDescending(channel => channel.followers).Select(channel => channel.followers), ranked.Select(channel => channel.followers));
        var rivals = ranked.FindAll(channel => channel.owner == ClipcasterID.Random);
        Assert.Equal(100, rivals.Count);
        Assert.InRange(rivals.DistinctBy(channel => channel.name).Count(), 85, 100);

        var player = DataManager.get.vidoraChannel;
        Assert.Equal((10, 0, 0), (player.followers, player.views, player.num_videos));
        Assert.Equal(ClipcasterID.you, channels.GetBySortRankPos(player.ranking));
        // A friend with few subscribers has no star's views.
        foreach (var friend in ranked.Where(channel => channel.owner is ClipcasterID.Teo or ClipcasterID.Noor or ClipcasterID.Ziggy))
            Assert.True(friend.views < ranked[0].views / 2 && friend.num_videos < ranked[0].num_videos);

        var story = channels.GetByOwner(ClipcasterID.Kathia)!;
        Assert.Equal("Not Worth the Stop", story.Title);
        LocaleManager.ChangeLocaleLanguege("es");
        Assert.Equal("No Vale la Parada", story.Title);
    }

    [Fact]
    public void Channels_grow_for_a_year_and_keep_their_rank_when_equal()
    {
        using var game = new ItemGame();
        var channels = game.db.Channel;
        var star = channels.GetSortChannels()[0];
        for (int day = 0; day < 112; day++)
        {
            var before = channels.Fill().ToDictionary(channel => channel.id, channel => (channel.followers, channel.views, channel.num_videos));
            channels.ProcessDailyAI(recalc: true);
            Assert.All(
                channels.Fill(),
                channel =>
                    Assert.True(
                        channel.followers >= before[channel.id].followers
                            && channel.views >= before[channel.id].views
                            && channel.num_videos >= before[channel.id].num_videos
                    )
            );
        }
        Assert.InRange(star.followers, 1, 9_999_999);
        Assert.Equal(10, DataManager.get.vidoraChannel.followers);

        foreach (var channel in channels.Fill())
            channel.followers = 10_000;
        // What a day brings, by how fast a channel grows.
        channels.ProcessDailyAI(recalc: false);
        foreach (var (growth, least, most) in new[] { ("A", 63, 399), ("B", 25, 159), ("C", 6, 40) })
            Assert.All(channels.Fill().Where(channel => channel.AI_level == growth), channel => Assert.InRange(channel.followers - 10_000, least, most));

        foreach (var channel in channels.Fill())
            channel.followers = 500;
        var order = channels.GetSortChannels();
        channels.RecalculateRanking();
        Assert.Equal(order, channels.GetSortChannels());
    }

    [Fact]
    public void Followers_make_the_level_at_once()
    {
        using var game = new ItemGame();
        var channel = DataManager.get.vidoraChannel;
        Assert.True(channel.SumAccumValues(new(true, 990, 5000)));
        Assert.Equal((1000, 5000, (ClipcasterLevel)2), (channel.followers, channel.views, channel.clipcaster_level));
        channel.AddFollowers(-5000);
        Assert.Equal((0, ClipcasterLevel.None), (channel.followers, channel.clipcaster_level));
        channel.views = int.MaxValue - 5;
        channel.SumAccumValues(new(false, 0, 10));
        Assert.Equal(int.MaxValue, channel.views);
    }

    [Fact]
    public void Names_belong_to_numbers_and_tell_the_sex()
    {
        using var game = new ItemGame();
        var db = new DAO();
        db.Load(
            "###RandomNameGenerator\nid\ttype\tposition\tname\n1\tCharacterNameMale\t1\tZack\n2\tCharacterNameMale\t1\tAbel\n3\tCharacterNameMale\t1\tMark\n4\tCharacterNameFemale\t1\tNora\n5\tChannelName\t2\tLive\n"
        );
        var names = db.RandomNameGenerator;
        Assert.Equal(["Zack", "Mark", "Abel", "Zack"], new[] { 0, 4, 2, 6 }.Select(index => names.GetRandomNameIndex(1, index)));
        Assert.Equal("Nora", names.GetRandomNameIndex(1, 7));
        Assert.Equal("Live", names.GetRandomName(GeneratedNameType.ChannelName, 2));
        Assert.Equal(
            [ESex.Female, ESex.Female, ESex.Male, ESex.Male, ESex.Male],
            new[] { "Nora", "Nora Live", "Norah Live", "Zack Live", "Live" }.Select(names.GetRandomNameSex)
        );
    }
}
