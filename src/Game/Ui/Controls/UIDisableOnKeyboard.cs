using Clipcaster.Game.Input;

namespace Clipcaster.Game.Ui;

/// <summary>Hides its object from players with a keyboard, or from those with a gamepad.</summary>
public sealed class UIDisableOnKeyboard : Component
{
    [Authored]
    bool disableOnKeyboard,
        disableOnGamepad;

    public void CheckDisable()
    {
        if (InputManager.get.OrNull() is { } input && (input.ControllerActive ? disableOnGamepad : disableOnKeyboard))
            Object.SetActive(false);
    }

    protected override void WhenEnabled() => CheckDisable();
}
