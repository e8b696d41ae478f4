using Clipcaster.Game.Data;
using Clipcaster.Game.Missions;

namespace Clipcaster.Game.Channels.Tables;

public sealed partial class Channel
{
    /// <summary>The level that so many subscribers make.</summary>
    public static ClipcasterLevel GetClipcasterLevel(int subs) =>
        DataManager.get.db.GoalsMilestones.GetGoalMilestone(subs, GoalMilestone.Subs) is { } milestone
            ? (ClipcasterLevel)Math.Min(milestone.id, (int)ClipcasterLevel.BlueDiamond)
            : ClipcasterLevel.None;

    /// <summary>Adds or takes followers and tells the screens.</summary>
    public void AddFollowers(int addFollowersNum)
    {
        var game = DataManager.get;
        followers = (int)Math.Clamp((long)followers + addFollowersNum, 0, game.db.GameBalance.MaxChannelSubs);
        game.channelStatsChanged?.Broadcast();
    }
}
