using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.FreeRoam;

/// <summary>A bar from one milestone to the next. It plays on through every milestone reached and presents the rewards.</summary>
public sealed class UIDailySummaryGoal : Component
{
    /// <summary>Seconds for a small and for a full way of the bar.</summary>
    [Authored]
    float minAnimDuration = 0.4f;

    [Authored]
    float maxAnimDuration = 1.6f;

    const float SecondsForReward = 8;

    [Authored]
    Bar amountSlider = null!;

    [Authored]
    Label amountTxt = null!;

    [Authored]
    SceneObject UnlockGoalPanel = null!;

    [Authored]
    Label UnlockGoalTitle = null!;

    [Authored]
    Label UnlockGoalDesc = null!;

    [Authored]
    Picture UnlockGoalIcon = null!;

    /// <summary>Names the trend where the reward is one.</summary>
    [Authored]
    UICommonTrendingPanelTrend panelTrend = null!;

    List<GoalsMilestones> goals = [];

    /// <summary>The milestones that the player has not reached before.</summary>
    List<GoalsMilestones> ahead = [];
    GoalMilestone goalType;
    Func<int, int, string> formatFunction = static (current, goal) => $"{current} / {goal}";
    int goalPos;
    float prevVal;
    float nextVal;
    float nextAnimVal;
    float prevPercent;
    float nextPercent;

    static GoalsMilestonesUnlockedDAO goalsUnlock => DataManager.get.db.GoalsMilestonesUnlocked;

    int NextGoal => goals.Count == 0 ? (int)nextVal : goals[goalPos].goal;

    /// <summary>A caption for a way that is counted, such as followers. Beyond the last milestone there is nothing to count towards.</summary>
    public static string Amounts(int current, int goal) =>
        current > goal ? LocaleManager.formatNumber(current) : $"{LocaleManager.formatNumber(current)} / {LocaleManager.formatNumber(goal)}";

    /// <summary>A caption for the way up the ranking.</summary>
    public static string Positions(int current, int goal) =>
        string.Join(" / ", new[] { current, goal }.Select(rank => LocaleManager.getLiteral("_ui_ranking_top_position", LocaleManager.formatNumber(rank))));

    /// <summary>Shows where the value stood this morning.</summary>
    public void Init(float value, GoalMilestone kind, Func<int, int, string> caption)
    {
        (goalType, formatFunction, prevVal, nextVal) = (kind, caption, value, value);
        goals = goalsUnlock.GetGoals(kind);
        ahead = goals.FindAll(goal => !goalsUnlock.IsUnlocked(goal));
        goalPos = ahead.Count > 0 ? goals.IndexOf(ahead[0]) : Math.Max(0, goals.Count - 1);
        SetUpValues();
        ShowValues();
    }

    /// <summary>Moves on to where the value stands now.</summary>
    /// <param name="onGoalReached">For every new milestone on the way. Its reward is granted already.</param>
    public void Play(float value, Action onCompleted, Action<GoalsMilestones>? onGoalReached = null)
    {
        nextVal = value;
        Run(Playing(onCompleted, onGoalReached));
    }

    IEnumerator<Wait?> Playing(Action onCompleted, Action<GoalsMilestones>? onGoalReached)
    {
        while (true)
        {
            SetUpValues();
            if (prevVal != nextVal)
                yield return Animate();
            ShowValues();
            if (goals.Count == 0)
                break;
            var goal = goals[goalPos];
            if (!goal.IsReachedBy(nextVal) || goalPos + 1 >= goals.Count)
                break;
            goalPos++;
            if (!ahead.Contains(goal))
                continue;
            onGoalReached?.Invoke(goal);
            if (goal.HasReward)
                yield return Run(PresentReward(goal));
        }
        onCompleted();
    }

    /// <summary>The way of the bar, up to the milestone or to the final value, whichever comes first.</summary>
    void SetUpValues()
    {
        nextAnimVal = goalType == GoalMilestone.RankTrend ? MathF.Max(nextVal, NextGoal) : MathF.Min(nextVal, NextGoal);
        prevPercent = goalsUnlock.GetProgress(goalType, goalPos, prevVal);
        nextPercent = goalsUnlock.GetProgress(goalType, goalPos, nextAnimVal);
    }

    Tween Animate()
    {
        var (fromVal, fromPercent) = (prevVal, prevPercent);
        float seconds = Math.Clamp(maxAnimDuration * MathF.Abs(nextPercent - prevPercent), minAnimDuration, maxAnimDuration);
        float share = 0;
        return Tween
            .Value(
                this,
                () => share,
                now =>
                {
                    share = now;
                    prevVal = float.Lerp(fromVal, nextAnimVal, now);
                    prevPercent = float.Lerp(fromPercent, nextPercent, now);
                    ShowValues();
                },
                1,
                seconds
            )
            .Eased(Ease.OutSine);
    }

    void ShowValues()
    {
        amountSlider.Value = prevPercent;
        amountTxt.Text = formatFunction((int)prevVal, NextGoal);
    }

    IEnumerator<Wait?> PresentReward(GoalsMilestones goal)
    {
        yield return Yielder.Seconds(0.4f);
        goal.GetRewardInfo(
            (name, description, icon) =>
                ShowReward(
                    name,
                    goal.id_item_reward != "" && GoalsMilestonesUnlockedDAO.DaysUntilParcels is > 0 and var wait
                            ? LocaleManager.getLiteral("_ui_daily_summary_parcel", new GameDateTime(TimeManager.get.Time.Value + wait).GetDayOfWeek())
                        : description != "" ? description
                        : LocaleManager.getLiteral("_ui_daily_summary_reached", LocaleManager.formatNumber(goal.goal)),
                    icon
                )
        );
        panelTrend.Object.SetActive(goal.trend_name != TrendName.None);
        if (DataManager.get.db.TrendData.GetByTrend(goal.trend_name) is { } trend)
            panelTrend.SetCustomTrend(trend, goal.trend_popularity);
        UnlockGoalPanel.SetActive(true);
        yield return Run(StandingNews.For(SecondsForReward));
        UnlockGoalPanel.Get<Entrance>()?.Leave();
        yield return Yielder.Seconds(0.4f);
        UnlockGoalPanel.SetActive(false);
    }

    void ShowReward(string name, string description, Sprite? icon)
    {
        UnlockGoalTitle.Text = name;
        UnlockGoalDesc.Text = description;
        UnlockGoalIcon.Sprite = icon;
        UnlockGoalIcon.Object.SetActive(icon != null);
    }
}
