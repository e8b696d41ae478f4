using Clipcaster.Game.Channels;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

public sealed class ScreenplayDiscoveryDAO(DAO db) : DAOTable<ScreenplayDiscovery, string>(db, isReadOnly: false)
{
    /// <summary>How much likelier a screenplay is suggested while its trend is alive.</summary>
    const int TrendingWeight = 3;

    public bool IsDiscovered(string name) => GetByID(name) != null;

    /// <summary>Teaches the player a screenplay, and tells them unless everybody knows it from the start.</summary>
    public void Discover(string name)
    {
        if (IsDiscovered(name))
            return;
        if (Screenplay.Load(name) is not { } screenplay)
        {
            Log.Error("No found " + name);
            return;
        }
        Save(
            new ScreenplayDiscovery
            {
                id = name,
                level = 1,
                tier = 1,
            }
        );
        DataManager.get.screenplayDiscoveredEvent.Broadcast(new ScreenplayEventData { screenplay = screenplay });
        if (screenplay.discoveryType == ScreenplayDiscoveryType.NeedsLearning)
            NotificationManager.get.Add(new ScreenplayNews(name));
    }

    /// <summary>Counts a take. Streams rise in level by it; a screenplay that a spot only lent counts nothing.</summary>
    public void IncrementNumVideos(Screenplay screenplay, int score)
    {
        if (GetByID(screenplay.Name) is not { } known)
            return;
        known.accum_score += score;
        known.num_videos_total++;
        known.num_videos_level++;
        if (screenplay.channelType == ChannelType.streemo && screenplay.GetScreenPlayLevelByEmojisAmount() is { } reached && reached.level > known.level)
            (known.level, known.num_videos_level) = (reached.level, 0);
    }

    /// <summary>The suggestion of the day: a stream the more often the more subscribers ask for one. Only what can be made today; none while nothing can.</summary>
    public Screenplay? GetNotSoRandomDiscoveredScreenplay(IEnumerable<TrendName> activeTrends)
    {
        var known = Fill().Select(row => Screenplay.Load(row.id)).OfType<Screenplay>().Where(screenplay => screenplay.CanBeMade).ToList();
        var streams = known.FindAll(screenplay => screenplay.channelType == ChannelType.streemo);
        if (streams.Count > 0 && GameHost.Current.Random.Chance(DataManager.get.saveGame.streaming_request / 100))
            known = streams;
        var alive = activeTrends.ToHashSet();
        return known.ElementAtOrDefault(MathHelpers.WeightedRandom([.. known.Select(screenplay => alive.Contains(screenplay.trend) ? TrendingWeight : 1)]));
    }
}
