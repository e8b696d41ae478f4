using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>The video app while hackers have it.</summary>
public sealed class UIFreshvidBroken : UIScreen
{
    [Authored]
    UICommonShortcuts shortcuts = null!;

    protected override void WhenStarted() => shortcuts.ShowShortcut(InputManager.inputs.UI.CancelClick, "_ui_shortcuts_back", OnDoCancelAction);
}
