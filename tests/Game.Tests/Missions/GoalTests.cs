using Clipcaster.Engine.Interface;
using Clipcaster.Game.House;
using Clipcaster.Game.Items;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Tests.Items;
using Clipcaster.Game.Trends;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.Missions;

public class GoalTests
{
    [Fact]
    public void The_evening_unlocks_what_the_day_has_reached_once()
    {
        using var game = new ItemGame();
        game.db.GoalsMilestones.Clean();
        game.Load(
            """
            ###GoalsMilestones
            id	GoalMilestone	goal	id_item_reward
            1	Subs	100
            2	Subs	1000
            3	Subs	1001
            101	SetupWorth	500	item_plant_palm
            102	RankTrend	40
            103	Network	50

            """
        );
        var goals = game.db.GoalsMilestonesUnlocked;
        game.Rows.AddItem(new("item_plant_palm"), space: InventorySpace.Ordered);
        var channel = DataManager.get.vidoraChannel;
        (channel.followers, channel.ranking) = (1000, 41);
        goals.SetupWorth = 500;
        goals.UpdateEndDay();
        goals.UpdateEndDay();
        Assert.Equal([1, 2, 101], goals.Fill().Select(row => row.GoalMilestone_id).Order());

        // The player's own order stays without the letter.
        Assert.Equal(["", "_ui_package_goal_setupworth"], game.Items.GetInventory(InventorySpace.Ordered).Select(row => row.package_message));
        Assert.Equal((500f, 41, 1000), (goals.InitDaySetupW, goals.InitDayRanking, goals.InitDayFollowers));

        channel.ranking = 40;
        goals.UpdateEndDay();
        Assert.True(goals.IsUnlocked(game.db.GoalsMilestones.GetByID(102)!));
    }

    [Fact]
    public void The_evening_names_the_trend_that_a_milestone_raises()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var goals = DataManager.get.db.GoalsMilestonesUnlocked;
        var ladder = goals.GetGoals(GoalMilestone.RankTrend);
        var reward = ladder.Single(goal => goal.trend_name == TrendName.Buenaluz);
        foreach (var known in ladder.TakeWhile(goal => goal != reward).Concat(goals.GetGoals(GoalMilestone.Subs)))
            goals.UnlockMilestone(known);
        goals.SetInitDayValues(0, 0, reward.goal + 1, 0);
        DataManager.get.vidoraChannel.followers = DataManager.get.db.Channel.GetSortChannels()[4].followers;
        game.GoToBed();
        game.PlayUntil(() => game.Scenes.FindAll<Label>().Exists(label => label.Text == "#Buenaluz"), 20, "The trend of the reward");
        game.Play(1);
        game.KeepPicture("trend-reward");
    }

    [Theory]
    [InlineData(0, 2)]
    [InlineData(100_000, 4)]
    public void The_trend_of_the_home_is_the_better_of_its_rank_and_its_milestone(int points, int atLeast)
    {
        using var game = TestGame.Start("Scenes/Street_CityPort");
        var data = DataManager.get;
        (data.saveGame.house_level, data.saveGame.current_home_points) = (HouseLevel.HouseD, points);
        data.db.GoalsMilestonesUnlocked.CheckGoals(float.MaxValue, GoalMilestone.SetupWorth);
        Assert.InRange(Quality(), atLeast, atLeast + 2);
        data.homeSetupManager.UpdateTrendHome();
        Assert.InRange(Quality(), atLeast, atLeast + 2);

        int Quality() => (int)data.db.TrendData.GetByTrend(TrendName.Home)!.GetVariation()!.forced_quality;
    }

    [Fact]
    public void Worth_stays_within_its_limits()
    {
        using var game = new ItemGame();
        var goals = game.db.GoalsMilestonesUnlocked;
        goals.SetupWorth = float.MaxValue;
        goals.NetworkWorth = -5;
        Assert.Equal(
            (game.db.GoalsBalance.GetMaxVal(GoalMilestone.SetupWorth), game.db.GoalsBalance.GetMinVal(GoalMilestone.Network)),
            ((int)goals.SetupWorth, (int)goals.NetworkWorth)
        );
    }

    [Fact]
    public void A_reward_in_the_first_days_says_when_its_parcel_comes()
    {
        using var game = TestGame.StartAt(SceneType.Home_Basic, 20, day: 1);
        DataManager.get.db.Variable.SetVariable(Gates.HomePoints, 0);
        DataManager.get.vidoraChannel.AddFollowers(100);
        game.GoToBed();
        game.PlayUntil(() => game.Shows("At your door on Friday."), atMost: 20, what: "The reward");
    }
}
