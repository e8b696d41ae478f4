using Clipcaster.Engine.Interface;
using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.FreeRoam;

/// <summary>How far the player has come on each of the long ways up, as things stood this morning.</summary>
public sealed class UIGoals : UIScreen
{
    [Authored]
    UIGoalSlide sliderSubs = null!;

    [Authored]
    UIGoalSlide sliderRank = null!;

    [Authored]
    UIGoalSlide sliderNetwork = null!;

    [Authored]
    UIGoalSlide sliderSetup = null!;

    /// <summary>Tells what is missing on the way in focus, and what waits there.</summary>
    [Authored]
    Label remainMessage = null!;

    [Authored]
    UICommonShortcuts m_shortcuts = null!;

    protected override void WhenStarted()
    {
        Tell(sliderSubs.Remaining);
        SetFirstSelected(sliderSubs.Object, forceSelection_keyboard: true);
    }

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        var goals = DataManager.get.db.GoalsMilestonesUnlocked;
        sliderSubs.Setup(goals.InitDayFollowers, Tell);
        sliderRank.Setup(goals.InitDayRanking, Tell);
        sliderNetwork.Setup(goals.InitDayNetworkW, Tell);
        sliderSetup.Setup(goals.InitDaySetupW, Tell);
        m_shortcuts.ShowShortcut(InputManager.inputs.UI.CancelClick, "_ui_shortcuts_back", OnDoCancelAction);
    }

    protected override void WhenDisabled()
    {
        base.WhenDisabled();
        m_shortcuts.ClearAll();
        foreach (var slide in new[] { sliderSubs, sliderRank, sliderNetwork, sliderSetup })
            slide.Unsetup();
    }

    void Tell(string message)
    {
        remainMessage.Text = message;
    }
}
