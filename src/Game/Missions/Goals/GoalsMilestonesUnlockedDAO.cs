using Clipcaster.Game.Items;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Videos;

namespace Clipcaster.Game.Missions;

/// <summary>The long-running goals of the player: which milestones are reached, and where the day began.</summary>
public sealed class GoalsMilestonesUnlockedDAO(DAO db) : DAOTable<GoalsMilestonesUnlocked, int>(db, isReadOnly: false)
{
    /// <summary>A letter for each kind of goal follows, such as "_ui_package_goal_subs".</summary>
    const string PackageMessage = "_ui_package_goal_";
    const string PackageAuthor = "_ui_package_goal_author";

    /// <summary>From 1. The days before it have lessons enough, and nothing else happens that morning.</summary>
    const int FirstDayOfParcels = 5;

    readonly Dictionary<GoalMilestone, List<GoalsMilestones>> goals = [];

    // The worth of the home this morning, for the summary in the evening.
    public float InitDaySetupW { get; set; }
    public float InitDayNetworkW { get; private set; }
    public int InitDayRanking { get; private set; }
    public int InitDayFollowers { get; private set; }

    /// <summary>What the things in the home cost together.</summary>
    public float SetupWorth
    {
        get => Row.Setup_worth;
        set => Row.Setup_worth = Clamp(value, db.GoalsBalance.Min_setup_worth, db.GoalsBalance.Max_setup_worth);
    }

    /// <summary>What the player has spent on the creator network.</summary>
    public float NetworkWorth
    {
        get => Row.Network_worth;
        set => Row.Network_worth = Clamp(value, db.GoalsBalance.Min_network_worth, db.GoalsBalance.Max_network_worth);
    }

    static SaveGame Row => DataManager.get.saveGame;

    public void SetInitDayValues(float setupWorth, float networkWorth, int ranking, int followers) =>
        (InitDaySetupW, InitDayNetworkW, InitDayRanking, InitDayFollowers) = (setupWorth, networkWorth, ranking, followers);

    /// <summary>The milestones of a kind in the order in which players reach them. The list is shared.</summary>
    public List<GoalsMilestones> GetGoals(GoalMilestone goalType) =>
        goals.TryGetValue(goalType, out var known) ? known : goals[goalType] = db.GoalsMilestones.All(milestone => milestone.GoalMilestone == goalType);

    public bool IsUnlocked(GoalsMilestones goal) => First(row => row.GoalMilestone_id == goal.id) != null;

    /// <summary>The highest quality that the milestones reached have given a trend; 0 without one.</summary>
    public int GetPromisedLevel(TrendName trend) =>
        db.GoalsMilestones.All(goal => goal.trend_name == trend && IsUnlocked(goal)).Select(goal => goal.TrendLevel).DefaultIfEmpty().Max();

    /// <summary>How much of the way to a milestone lies behind the value, counted from the milestone before: from 0 to 1.</summary>
    public float GetProgress(GoalMilestone goalType, int index, float value)
    {
        var goals = GetGoals(goalType);
        if (index >= goals.Count)
            return 1;
        float from = index == 0 ? db.GoalsBalance.GetMinVal(goalType) : goals[index - 1].goal;
        float to = goals[index].goal;
        return from == to ? 0 : Math.Clamp((value - from) / (to - from), 0, 1);
    }

    /// <summary>Unlocks every milestone of a kind that the value has reached.</summary>
    public void CheckGoals(float value, GoalMilestone goalType)
    {
        foreach (var goal in GetGoals(goalType))
            if (goal.IsReachedBy(value) && !IsUnlocked(goal))
                UnlockMilestone(goal);
    }

    /// <summary>Grants the rewards of a milestone and records it.</summary>
    public void UnlockMilestone(GoalsMilestones milestone)
    {
        milestone.ApplyTrendQuality();
        if (milestone.id_item_reward != "")
            SendReward(new ItemID(milestone.id_item_reward), PackageMessage + milestone.GoalMilestone.ToString().ToLowerInvariant());
        var assets = GameHost.Current.Assets;
        if (milestone.id_reaction_reward != "" && assets.Load<Reaction>("Reactions/" + milestone.id_reaction_reward) is { } card)
            db.ReactionUnlocked.UnlockReaction(card);
        if (milestone.id_screenplay_reward != "")
            assets.Load<Screenplay>("Screenplays/" + milestone.id_screenplay_reward)?.Discover();
        Save(new GoalsMilestonesUnlocked { GoalMilestone_id = milestone.id });
        // The home keeps its rank's level if that is higher than the reward's.
        if (milestone.trend_name == TrendName.Home)
            DataManager.get.homeSetupManager.UpdateTrendHome();
    }

    /// <summary>Unlocks what the day has achieved; the next day begins from here.</summary>
    public void UpdateEndDay()
    {
        var channel = DataManager.get.vidoraChannel;
        CheckGoals(channel.ranking, GoalMilestone.RankTrend);
        CheckGoals(channel.followers, GoalMilestone.Subs);
        CheckGoals(SetupWorth, GoalMilestone.SetupWorth);
        CheckGoals(NetworkWorth, GoalMilestone.Network);
        SetInitDayValues(SetupWorth, NetworkWorth, channel.ranking, channel.followers);
    }

    /// <summary>Until the first rewards come; 0 from then on.</summary>
    public static float DaysUntilParcels
    {
        get
        {
            int daysLeft = FirstDayOfParcels - 1 - (int)TimeManager.get.Time.Value;
            return daysLeft <= 0 || Gates.HomePoints.IsSet ? 0 : TimeManager.get.TimeUntilNextDayStarts + daysLeft - 1;
        }
    }

    /// <summary>The reward arrives as a parcel with a letter, once the player knows what a home is good for.</summary>
    void SendReward(ItemID item, string letter)
    {
        if (!db.Inventory.AddItem(item, space: InventorySpace.Ordered, purchaseDateDelay: DaysUntilParcels))
            return;
        DataManager.get.inventory.SetMessageToSentItem(item.ToString(), letter, PackageAuthor);
        DataManager.get.inventory.BroadcastNewItemEvent(item);
    }

    static float Clamp(float value, float min, float max) => value < min ? min : Math.Min(value, max);
}
