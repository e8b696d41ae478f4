using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>One project of the drone's app, with all that is in it.</summary>
public sealed class UIInfoProject : UIScreen
{
    [Authored]
    UIProjectDetails details = null!;

    [Authored]
    UICommonShortcuts m_shorcuts = null!;

    protected override void WhenStarted()
    {
        details.Show(PublishingStates.DataOf<UIInfoProjectData>(PublishingStates.ProjectInfo).vid);
        m_shorcuts.ShowShortcut(InputManager.inputs.UI.CancelClick, "_ui_shortcuts_back", OnDoCancelAction);
    }
}
