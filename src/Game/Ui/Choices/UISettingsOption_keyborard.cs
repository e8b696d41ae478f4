using Clipcaster.Engine.Interface;
using Clipcaster.Game.Input;

namespace Clipcaster.Game.Ui;

/// <summary>Adapts the slider of a settings row to keyboard and mouse.</summary>
public abstract class UISettingsOption_keyborard : UIDeviceFollower
{
    [Authored]
    protected Slider? slider;

    /// <summary>Take the place of the slider's own.</summary>
    [Authored]
    Area? handleRect,
        fillRect;

    /// <summary>Switches the row off for the player.</summary>
    public virtual void DisableInteract()
    {
        if (slider.Exists())
            slider.Interactable = false;
    }

    public virtual void CheckKeyboard()
    {
        if (!slider.Exists())
            return;
        slider.Handle = handleRect ?? slider.Handle;
        slider.Fill = fillRect ?? slider.Fill;
    }

    protected override void WhenStarted() => CheckKeyboard();

    protected override void WhenDeviceChanged() => CheckKeyboard();

    protected static void Bind(UIButtonBase? button, Action? click)
    {
        if (!button.Exists())
            return;
        button.onClick.RemoveAllListeners();
        if (click != null)
            button.onClick.AddListener(click);
        button.Enabled = click != null;
    }
}
