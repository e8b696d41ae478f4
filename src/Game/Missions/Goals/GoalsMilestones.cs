using Clipcaster.Engine.Interface;
using Clipcaster.Game.Items;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Videos;

namespace Clipcaster.Game.Missions;

/// <summary>A milestone of the channel and its rewards.</summary>
public sealed class GoalsMilestones : DAOData<int>
{
    public GoalMilestone GoalMilestone { get; init; }
    public int goal { get; init; }
    public string id_item_reward { get; init; } = "";

    [Names(typeof(AssetName<Reaction>))]
    public string id_reaction_reward { get; init; } = "";

    [Names(typeof(AssetName<Screenplay>))]
    public string id_screenplay_reward { get; init; } = "";
    public TrendName trend_name { get; init; }
    public TrendPopularity trend_popularity { get; init; }

    public int TrendLevel => (int)trend_popularity - 1;

    /// <summary>Whether a value has reached the milestone. In the ranking, smaller numbers are better.</summary>
    public bool IsReachedBy(float value) => GoalMilestone == GoalMilestone.RankTrend ? value <= goal : value >= goal;

    public bool HasReward => id_item_reward != "" || id_reaction_reward != "" || id_screenplay_reward != "" || trend_name != TrendName.None;

    /// <summary>Tells about the first reward: its name, what it is, and its picture where there is one.</summary>
    public void GetRewardInfo(Action<string, string, Sprite?> onLoad)
    {
        if (id_item_reward != "")
        {
            var item = Inventory.LoadItemPrefab(id_item_reward);
            onLoad(item?.id.Locale ?? "", item?.id.LocaleDesc ?? "", item?.icon);
            if (item != null)
                Inventory.ReleaseItemPrefab(item);
        }
        else if (id_reaction_reward != "")
        {
            var card = GameHost.Current.Assets.Load<Reaction>("Reactions/" + id_reaction_reward);
            onLoad(card?.reactionName.locale ?? "", "", card?.icon);
        }
        else if (id_screenplay_reward != "")
        {
            var screenplay = GameHost.Current.Assets.Load<Screenplay>("Screenplays/" + id_screenplay_reward);
            onLoad(screenplay?.screenplayName.locale ?? "", "", screenplay?.icon);
        }
        else
            onLoad(LocaleManager.getLiteral("_ui_daily_summary_trend_title"), LocaleManager.getLiteral("_ui_daily_summary_trend_desc"), null);
    }

    /// <summary>Makes the milestone's trend as popular as promised.</summary>
    public void ApplyTrendQuality()
    {
        if (trend_name != TrendName.None)
            new TrendQuality { trend = trend_name, qualityLevel = TrendLevel }.ApplyQuality();
    }
}
