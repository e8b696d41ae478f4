using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>The screen of the drone's workshop.</summary>
/// <remarks>Not built yet: its sections for modules and skins wait for the workshop.</remarks>
public class UIDronStore : UIScreen
{
    [Authored]
    protected UICommonShortcuts shortcuts = null!;

    protected override void WhenStarted() => Init();

    protected virtual void Init() => shortcuts.ShowShortcut(InputManager.inputs.UI.CancelClick, "_ui_shortcuts_back", OnDoCancelAction);
}
