using Clipcaster.Engine.Interface;
using Clipcaster.Game.Channels;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>The player's level, and the ways to their next milestones, as they stood this morning.</summary>
public sealed class UIProfileRanking : Component
{
    [Authored]
    Picture currentTier = null!,
        nextTier = null!;

    [Authored]
    Label _textTier = null!;

    /// <summary>Underlines the level in its colour.</summary>
    [Authored]
    Panel _barTier = null!;

    [Authored]
    UIDailySummaryGoal subs = null!,
        ranking = null!,
        setupWorth = null!;

    public void Init()
    {
        var morning = DataManager.get.db.GoalsMilestonesUnlocked;
        var level = Channel.GetClipcasterLevel(morning.InitDayFollowers);
        _textTier.Text = LocaleManager.getLiteral("_ui_clipcastertier_" + level.ToString().ToLowerInvariant());
        _barTier.Colour = UIManager.get.GetTierColor(level);
        Show(currentTier, level);
        Show(nextTier, level + 1);
        subs.Init(morning.InitDayFollowers, GoalMilestone.Subs, UIDailySummaryGoal.Amounts);
        ranking.Init(morning.InitDayRanking, GoalMilestone.RankTrend, UIDailySummaryGoal.Positions);
        setupWorth.Init(morning.InitDaySetupW, GoalMilestone.SetupWorth, UIDailySummaryGoal.Amounts);
    }

    static void Show(Picture picture, ClipcasterLevel level) =>
        picture.ShowOrHide(level <= ClipcasterLevel.BlueDiamond ? IconsManager.get.GetClipcasterLevelIcon(level, big: true) : null);
}
