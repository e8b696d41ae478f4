using System.Globalization;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.FreeRoam;

/// <summary>One way up: a bar with a mark for every milestone, at equal distances.</summary>
public sealed class UIGoalSlide : Component
{
    [Authored]
    GoalMilestone goalType;

    [Authored]
    Label value = null!;

    /// <summary>Takes the number at {0}.</summary>
    [Authored]
    string valueFormat = "{0}";

    /// <summary>Says how much is missing.</summary>
    [Authored]
    LocaleKey messageLocaleKey = new();

    [Authored]
    Bar slide = null!;

    /// <summary>Has a part "Reached", one "Ahead" and a text.</summary>
    [Authored]
    Template marker = null!;

    Action? tell;

    /// <summary>What is missing to the next milestone, and what waits there.</summary>
    public string Remaining { get; private set; } = "";

    /// <param name="onFocus">Hears what is missing, whenever the player turns to this way.</param>
    public void Setup(float current, Action<string> onFocus)
    {
        var milestones = DataManager.get.db.GoalsMilestonesUnlocked;
        var goals = milestones.GetGoals(goalType);
        int next = goals.FindIndex(goal => !milestones.IsUnlocked(goal));
        if (next < 0)
            next = goals.Count;
        value.Text = Number((int)current);
        ShowMarkers(goals, next);
        slide.Value = next == goals.Count ? 1 : (next + milestones.GetProgress(goalType, next, current)) / goals.Count;
        Remaining = next == goals.Count ? LocaleManager.getLiteral("_ui_goal_complete") : Describe(goals[next], current);
        Unsetup();
        tell = () => onFocus(Remaining);
        Get<UIButtonBase>()?.onEnter.AddListener(tell);
    }

    public void Unsetup()
    {
        if (tell != null)
            Get<UIButtonBase>()?.onEnter.RemoveListener(tell);
        tell = null;
    }

    void ShowMarkers(List<GoalsMilestones> goals, int next)
    {
        foreach (var old in slide.Object.Children.ToArray())
            old.Destroy();
        for (int i = 0; i < goals.Count; i++)
        {
            if (marker.Instantiate<Area>(slide.Object) is not { } mark)
                return;
            float place = (i + 1f) / goals.Count;
            (mark.AnchorMin, mark.AnchorMax) = (new(place, 0.5f), new(place, 0.5f));
            mark.Object.Find("Reached")?.SetActive(i < next);
            mark.Object.Find("Ahead")?.SetActive(i >= next);
            if (mark.Object.GetInChildren<Label>() is { } label)
                label.Text = Number(goals[i].goal);
        }
    }

    string Describe(GoalsMilestones goal, float current)
    {
        string missing = LocaleManager.getLiteral(messageLocaleKey.key, Number((int)MathF.Abs(goal.goal - current)));
        if (!goal.HasReward)
            return missing;
        string reward = "";
        goal.GetRewardInfo((name, _, _) => reward = name);
        return $"{missing} {LocaleManager.getLiteral("_ui_goal_reward", reward)}";
    }

    string Number(int number) => string.Format(CultureInfo.InvariantCulture, valueFormat, LocaleManager.formatNumber(number));
}
