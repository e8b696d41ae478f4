using Clipcaster.Game.Data;
using Clipcaster.Game.Trends;

namespace Clipcaster.Game.Missions.Tables;

/// <summary>A milestone of the channel and its rewards.</summary>
public sealed class GoalsMilestones : DAOData<int>
{
    public GoalMilestone GoalMilestone { get; init; }
    public int goal { get; init; }
    public string id_item_reward { get; init; } = "";
    public string id_reaction_reward { get; init; } = "";
    public string id_screenplay_reward { get; init; } = "";
    public TrendName trend_name { get; init; }
    public TrendPopularity trend_popularity { get; init; }

    public bool HasReward => id_item_reward != "" || id_reaction_reward != "" || id_screenplay_reward != "" || trend_name != TrendName.None;

    /// <summary>Makes the milestone's trend as popular as promised.</summary>
    public void ApplyTrendQuality()
    {
        if (trend_name != TrendName.None)
            new TrendQuality { trend = trend_name, qualityLevel = (int)trend_popularity - 1 }.ApplyQuality();
    }
}
