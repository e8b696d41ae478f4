using Clipcaster.Game.Missions;
using Clipcaster.Game.Videos;

namespace Clipcaster.Game.Channels;

public sealed partial class Channel
{
    /// <summary>Its name in the player's language. Only the story's has more than one.</summary>
    public string Title => LocaleManager.getLiteral(name);

    /// <summary>The level that so many subscribers make.</summary>
    public static ClipcasterLevel GetClipcasterLevel(int subs) =>
        DataManager.get.db.GoalsMilestones.GetGoalMilestone(subs, GoalMilestone.Subs) is { } milestone
            ? (ClipcasterLevel)Math.Min(milestone.id, (int)ClipcasterLevel.BlueDiamond)
            : ClipcasterLevel.None;

    /// <summary>Adds or takes followers, with the level that they make, and tells the screens.</summary>
    public void AddFollowers(int addFollowersNum)
    {
        var game = DataManager.get;
        followers = (int)Math.Clamp((long)followers + addFollowersNum, 0, game.db.GameBalance.MaxChannelSubs);
        clipcaster_level = GetClipcasterLevel(followers);
        game.channelStatsChanged.Broadcast();
    }

    /// <summary>Adds what a video has brought; answers whether that was anything.</summary>
    public bool SumAccumValues(VideoDataChanges changes)
    {
        views = (int)Math.Min((long)views + changes.viewsDelta, int.MaxValue);
        AddFollowers(changes.followersDelta);
        return changes.followersDelta > 0 || changes.viewsDelta > 0;
    }
}
