using Clipcaster.Game.Career;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Channels;

/// <summary>
/// How much the subscribers care for the channel. What the player does moves it, each kind of deed only so often a day. What each deed
/// is worth, and how often a day, is in the table SubsEngagement.
/// </summary>
public sealed class SubsManager
{
    const int Indifferent = 50;

    /// <summary>How often each action has counted since the last night.</summary>
    readonly Dictionary<EngagementAction, int> _dailyActions = [];

    /// <summary>How much the subscribers care for the channel, from 0 to 100.</summary>
    public int SubsEngagement
    {
        get => DataManager.get.saveGame?.subs_engagement ?? Indifferent;
        set
        {
            if (value == SubsEngagement)
                return;
            DataManager.get.saveGame.subs_engagement = Math.Clamp(value, 0, 100);
            DataManager.get.channelStatsChanged.Broadcast();
        }
    }

    public int DailyActionsAmount => _dailyActions.Values.Sum();

    static DAO Db => DataManager.get.db;

    /// <summary>How often the action still counts today; -1 for any number of times.</summary>
    public int LeftDailyActions(EngagementAction action)
    {
        if (Db.SubsEngagement.GetByID(action) is { } row)
            return row.DailyLimit < 0 ? -1 : Math.Max(0, row.DailyLimit - _dailyActions.GetValueOrDefault(GroupOf(action)));
        Log.Error("Incompleted SubsEngagement in DB");
        return 0;
    }

    public bool IsAvailableAction(EngagementAction action) => LeftDailyActions(action) != 0;

    /// <summary>Lets the subscribers react to something; false when they have seen enough of it today.</summary>
    public bool RegisterAction(EngagementAction action, float multiplier = 1)
    {
        if (!IsAvailableAction(action))
            return false;
        int change = (int)(Db.SubsEngagement.GetByID(action)!.value * multiplier);
        SubsEngagement += change < 0 && Db.Badges.HasBadge(BadgeType.Prime) ? change / 2 : change;
        foreach (var counted in new[] { GroupOf(action), action }.Distinct())
            _dailyActions[counted] = _dailyActions.GetValueOrDefault(counted) + 1;
        return true;
    }

    public void ProcessEndDay()
    {
        if (DailyActionsAmount == 0)
            RegisterAction(EngagementAction.NoDailyAction);
        GenerateFeedback();
        _dailyActions.Clear();
    }

    /// <summary>The grades of a stream, and those of clickbait, share one daily limit.</summary>
    static EngagementAction GroupOf(EngagementAction action) =>
        action switch
        {
            EngagementAction.StreamHigh or EngagementAction.StreamMid or EngagementAction.StreamPoor => EngagementAction.Streaming,
            EngagementAction.VideoClickbaitHard or EngagementAction.VideoClickbaitMid or EngagementAction.VideoClickbaitSoft => EngagementAction.VideoClickbait,
            _ => action,
        };

    /// <summary>One subscriber writes about one of the things that counted today.</summary>
    void GenerateFeedback()
    {
        // After a poor stream nobody says that there was none.
        bool hasStreamed = _dailyActions.ContainsKey(EngagementAction.Streaming);
        var subjects = Db.SubsEngagement.All(row =>
            row.comments_amount > 0 && _dailyActions.ContainsKey(row.id) && !(hasStreamed && row.id == EngagementAction.StreamingNotDone)
        );
        if (subjects.Count == 0)
            return;
        var random = GameHost.Current.Random;
        var subject = random.Pick(subjects);
        var video = Db.Video.Latest;
        string trend = video?.LoadTrends(Db) is { Count: > 0 } trends ? TrendData.Mention(random.Pick(trends).trend) : "";
        Db.SocivaPostDB.PostPrivateMessage(
            // Only the video itself tells what kept it from being a great one.
            ViewerComments.NextAbout(subject.id == EngagementAction.VideoMidQuality && video != null ? ViewerComments.OnWeakest(video) : subject.comments_key),
            [video?.ScreenplayTitle ?? "", DataManager.get.clipcaster.name, trend],
            ClipcasterID.Random,
            false,
            ClipcasterID.None,
            SceneType.None
        );
    }
}
