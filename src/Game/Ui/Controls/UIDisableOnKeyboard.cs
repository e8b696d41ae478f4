using Clipcaster.Game.Input;

namespace Clipcaster.Game.Ui;

/// <summary>Hides its object from players with a keyboard, or from those with a gamepad.</summary>
public sealed class UIDisableOnKeyboard : UIDeviceFollower
{
    [Authored]
    bool disableOnKeyboard,
        disableOnGamepad;

    bool hasHidden;

    public void CheckDisable()
    {
        hasHidden = IsKeyboardMode ? disableOnKeyboard : disableOnGamepad;
        if (hasHidden)
            Object.SetActive(false);
    }

    protected override void WhenEnabled() => CheckDisable();

    protected override void WhenDeviceChanged()
    {
        // Shown again only if this component has hidden it.
        if (hasHidden)
            Object.SetActive(true);
        else if (IsActive)
            CheckDisable();
    }
}
