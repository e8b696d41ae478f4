using Clipcaster.Game.Core;
using Clipcaster.Game.Input;

namespace Clipcaster.Game.Ui;

/// <summary>Owns what the interface consists of, with one current screen at most.</summary>
public sealed class UIManager : ManagerSingleton<UIManager>
{
    public UIScreen? currentScreen { get; private set; }

    public void EnableMouse()
    {
        Host.Device.CursorVisible = true;
        InputManager.get?.SetKeyboard(true);
    }

    public void DisableMouse()
    {
        Host.Device.CursorVisible = false;
        InputManager.get?.SetKeyboard(false);
    }

    public void RefreshEventSystemInputs() { }

    public void SetNavigationEvents(bool send) { }
}
