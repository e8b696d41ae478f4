using Clipcaster.Engine.Animation;
using Clipcaster.Game.Channels;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;

namespace Clipcaster.Game.Videos;

/// <summary>
/// The other channels that are live, and how they share the audience of the hour. The audience of each hour is AudienceIndexCurve in
/// "Videos/StreamPayAndViewers.xml".
/// How many watch them stands in tables/ClipcasterLevelBalance.tsv.
/// </summary>
public sealed partial class StreamingManager
{
    const int MostStreamers = 10;
    const int TrendsOfAStreamer = 2;
    const float ChanceToStop = 0.05f;

    float LastStreamersTimeUpdate;

    /// <summary>The share of <see cref="MaxViewers"/> that watches streams, over the day from 0 to 1.</summary>
    [Authored]
    public Curve AudienceIndexCurve { get; private set; } = Curve.Parse("0 1");

    public List<GlitchStreamers> streamers { get; } = [];

    static float Now => TimeManager.get.Time.Value;

    public int GetTotalAudience() => (int)(AudienceIndexCurve.Evaluate(Now % 1) * MaxViewers);

    public int GetStreamerAudience(GlitchStreamers streamer)
    {
        float all = streamers.Sum(Weight);
        return all > 0 ? (int)(Weight(streamer) / all * GetTotalAudience()) : 0;

        static float Weight(GlitchStreamers rival) => rival.performance * rival.score;
    }

    /// <summary>Others are live when more than an hour has passed since anybody looked.</summary>
    public void CheckStreamersUpdate()
    {
        if (streamers.Count > 0 && Now - LastStreamersTimeUpdate <= 1f / TimeManager.get.HoursPerDay)
            return;
        Db.GlitchStreamers.Clean();
        streamers.Clear();
        GenerateNewStreams();
    }

    /// <summary>A few stop, others begin, and all have a better or a worse half hour.</summary>
    public void UpdateStreamersWhileStreaming()
    {
        streamers.RemoveAll(_ => Chance.Chance(ChanceToStop));
        GenerateNewStreams();
        foreach (var streamer in streamers)
            streamer.performance = DrawPerformance(Db.Channel.GetByID(streamer.channel_id)!);
    }

    static float DrawPerformance(Channel channel) => MathF.Pow(Math.Clamp(100 - channel.ranking, 1, 100) / 100f, 4) + Chance.Range(0, 0.1f);

    /// <summary>The cleverer a channel, the more popular what it streams about.</summary>
    static List<TrendName> DrawTrends(string level) =>
        [
            .. Db
                .TrendVariation.FillData(row => Suits(level, row.current_quality + row.increased_quality), isShuffle: true)
                .Concat(Db.TrendVariation.FillData(isShuffle: true))
                .Select(row => row.trend)
                .Where(trend => trend != TrendName.None)
                .Distinct()
                .Take(TrendsOfAStreamer),
        ];

    static bool Suits(string level, int quality) =>
        level switch
        {
            "A" => quality > 1,
            "B" => quality is >= 2 and <= 4,
            _ => quality < 4,
        };

    static int ScoreOf(TrendName trend) => 1 + (Db.TrendRating.GetByID((TrendPopularity)Math.Clamp(TrendData.GetPopularity(trend), 1, 6))?.value ?? 0);

    void GenerateNewStreams()
    {
        LastStreamersTimeUpdate = Now;
        foreach (var channel in Db.Channel.FillData(channel => !IsLive(channel), isShuffle: true).Take(MostStreamers - streamers.Count))
            AddNewStreamer(channel);

        bool IsLive(Channel channel) => channel.owner == ClipcasterID.you || streamers.Exists(streamer => streamer.channel_id == channel.id);
    }

    void AddNewStreamer(Channel channel)
    {
        var trends = DrawTrends(channel.AI_level);
        var streamer = new GlitchStreamers
        {
            channel_id = channel.id,
            trend_0 = trends.ElementAtOrDefault(0),
            trend_1 = trends.ElementAtOrDefault(1),
            performance = DrawPerformance(channel),
            score = trends.Sum(ScoreOf) + (Db.ClipcasterLevelBalance.GetByLevel(channel.clipcaster_level)?.clipcaster_value ?? 0),
        };
        Db.GlitchStreamers.Save(streamer);
        streamers.Add(streamer);
    }
}
