using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Channels;

/// <summary>
/// The player's channel, those of the town's creators, and a crowd of rivals that grow by themselves. How fast they grow is in
/// "tables/GameBalance/channels.tsv", and how large they begin in ChannelGeneration.
/// </summary>
public sealed class ChannelDAO(DAO db) : DAOTable<Channel, int>(db, isReadOnly: false)
{
    /// <summary>What a channel is called before it has a name.</summary>
    public const string NoName = "My channel";

    const int MostFollowers = 9_999_999;
    static readonly ChannelMode[] modes = [ChannelMode.Cooking, ChannelMode.Gaming, ChannelMode.Fashion];
    static readonly string[] growthClasses = ["A", "B", "C"];
    static readonly int[] growthWeights = [8, 22, 70];

    static GameRandom Random => GameHost.Current.Random;

    public Channel? GetByOwner(ClipcasterID owner) => First(channel => channel.owner == owner);

    /// <summary>Makes all channels of a new game and answers the player's.</summary>
    public Channel Initialize()
    {
        var player = CreateChannel(ClipcasterID.you, ChannelMode.Gaming, "", (int)db.GoalsBalance.Min_subs, 0, 0);
        player.ranking = db.GameBalance.InitializeNumRandomClipcasters + 1;

        int views = 0;
        foreach (int followers in DrawRivalSizes())
        {
            string growth = growthClasses[MathHelpers.WeightedRandom(growthWeights)];
            views = GetViews(followers, views);
            var rival = CreateChannel(ClipcasterID.Random, Random.Pick(modes), growth, followers, views, GetVideos(followers, 1));
            rival.name = GetChannelName(db.Clipcaster.GetClipcasterName(ClipcasterID.Random, rival.id));
        }
        AddCreators();
        ProcessDailyAI(recalc: true);
        return player;
    }

    /// <summary>Gives every creator of the town a channel who has none; an update may have brought new ones.</summary>
    public void AddCreators()
    {
        foreach (
            var character in db.Clipcaster.All(character => character.is_clipcaster && character.id != ClipcasterID.you && GetByOwner(character.id) == null)
        )
        {
            int followers = DrawSize(character);
            var channel = CreateChannel(character.id, Random.Pick(modes), "A", followers, GetViews(followers, 0), GetVideos(followers, 1));
            channel.name = GetChannelName(db.Clipcaster.GetClipcasterName(character.id));
        }
        // The story calls her channel by its name.
        GetByOwner(ClipcasterID.Kathia)?.name = "_channel_name_kathia";
    }

    /// <summary>Begins every channel but the player's anew, and lets them grow for so many days.</summary>
    public void RegrowRivals(int days)
    {
        foreach (var character in db.Clipcaster.All(character => character.is_clipcaster && character.id != ClipcasterID.you))
            if (GetByOwner(character.id) is { } channel)
                Resize(channel, DrawSize(character));
        foreach (var (rival, followers) in All(channel => channel.owner == ClipcasterID.Random).Zip(DrawRivalSizes()))
            Resize(rival, followers);
        for (int day = 0; day < days; day++)
            ProcessDailyAI(recalc: false);
        RecalculateRanking();

        void Resize(Channel channel, int followers) =>
            (channel.followers, channel.num_videos, channel.views) = (followers, GetVideos(followers, channel.num_videos), GetViews(followers, channel.views));
    }

    /// <summary>Lets every channel but the player's grow by a day.</summary>
    public void ProcessDailyAI(bool recalc)
    {
        foreach (var channel in Fill())
        {
            if (channel.AI_level == "" || channel.owner == ClipcasterID.you)
                continue;
            if (GrowthRange(channel.AI_level) is var (min, max))
            {
                float power = Random.Range(min / 100f, max / 100f);
                channel.followers = (int)Math.Min(channel.followers + (long)MathF.Pow(channel.followers, power), MostFollowers);
            }
            channel.num_videos = GetVideos(channel.followers, channel.num_videos);
            channel.views = GetViews(channel.followers, channel.views);
        }
        if (recalc)
            RecalculateRanking();
    }

    /// <summary>Ranks the channels by followers. Of two that are equal, the one that was before stays before.</summary>
    public void RecalculateRanking()
    {
        int position = 0;
        foreach (var channel in Fill().OrderByDescending(channel => channel.followers).ThenBy(channel => channel.ranking).ToArray())
            channel.ranking = ++position;
    }

    /// <summary>A new list of all channels by their ranking.</summary>
    public SortedList<Channel> GetSortChannels() => [.. Fill()];

    public int GetRankingPos(ClipcasterID clipcaster_id) => GetByOwner(clipcaster_id)?.ranking ?? db.GameBalance.InitializeNumRandomClipcasters + 1;

    /// <summary>Whose channel stands at this position, or at the nearest there is.</summary>
    public ClipcasterID GetBySortRankPos(int rank) => GetSortChannels()[Math.Clamp(rank - 1, 0, Count - 1)].owner;

    /// <summary>How many videos a channel of this size has; never fewer than before.</summary>
    public int GetVideos(int followers, int videos)
    {
        var balance = db.GameBalance;
        float power = Random.Range(balance.VideosRandMin * 0.001f, balance.VideosRandMax * 0.001f);
        return Math.Max((int)MathF.Pow(followers, power), Math.Max(videos, 1));
    }

    /// <summary>How many views a channel of this size has; never fewer than before.</summary>
    public int GetViews(int followers, int views)
    {
        var balance = db.GameBalance;
        float small = Random.Range(balance.MinRandForMinViews * 0.00001f, balance.MaxRandForMinViews * 0.00001f);
        float large = Random.Range(balance.MinRandForMaxViews * 0.00001f, balance.MaxRandForMaxViews * 0.00001f);
        float power = MathHelpers.SetRange(followers, balance.MinChannelSubs, balance.MaxChannelSubs, small, large);
        return Math.Max((int)Math.Min((long)MathF.Pow(followers, power), balance.VideoViewsMax), views);
    }

    static int DrawSize(ClipcasterRow character) => (int)(Random.Range(0.9f, 1.1f) * character.InicialFollowers);

    /// <summary>The followers with which the crowd of rivals begins, spread over each band of sizes.</summary>
    IEnumerable<int> DrawRivalSizes()
    {
        foreach (var band in db.ChannelGeneration.Fill())
            for (int i = 1; i <= band.num_clipcasters; i++)
            {
                int step = band.max_init_subs / band.num_clipcasters;
                yield return (step - (int)(Random.Range(5, 30) * step / 100f)) * i;
            }
    }

    (int Min, int Max)? GrowthRange(string growthClass)
    {
        var balance = db.GameBalance;
        return growthClass switch
        {
            "A" => (balance.Ranking_MinDailySubs_ClipcasterA, balance.Ranking_MaxDailySubs_ClipcasterA),
            "B" => (balance.Ranking_MinDailySubs_ClipcasterB, balance.Ranking_MaxDailySubs_ClipcasterB),
            "C" => (balance.Ranking_MinDailySubs_ClipcasterC, balance.Ranking_MaxDailySubs_ClipcasterC),
            _ => null,
        };
    }

    Channel CreateChannel(ClipcasterID owner, ChannelMode mode, string growthClass, int followers, int views, int videos)
    {
        var channel = new Channel
        {
            name = NoName,
            owner = owner,
            channel_type = ChannelType.vidora,
            channel_mode = mode,
            clipcaster_level = Channel.GetClipcasterLevel(followers),
            followers = followers,
            views = views,
            num_videos = videos,
            AI_level = growthClass,
            ranking = 1,
        };
        Save(channel);
        return channel;
    }

    string GetChannelName(string clipcaster_name) => $"{clipcaster_name} {db.RandomNameGenerator.GetRandomName(GeneratedNameType.ChannelName, 2)}";
}
