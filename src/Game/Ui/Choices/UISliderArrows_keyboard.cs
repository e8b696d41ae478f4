/*
 * Steps a slider by one for each click on either of two arrow buttons. CheckKeyboard binds the
 * click handlers only in keyboard mode and while the slider exists, and passes null in their place
 * otherwise. Both handlers end in Step, which writes the new value.
 */
namespace Clipcaster.Game.Ui;

/// <summary>Two arrow buttons that step a slider.</summary>
public sealed class UISliderArrows_keyboard : UISettingsOption_keyborard
{
    [Authored]
    UIButtonBase? buttonLeft,
        buttonRight;

    [Authored]
    UISlider? UISlider;

    /// <summary>Only the arrows move it.</summary>
    [Authored]
    bool disableSliderInteractability;

    public override void DisableInteract()
    {
        base.DisableInteract();
        foreach (var button in new[] { buttonLeft, buttonRight })
            if (button.Exists())
                button.Interactable = false;
    }

    public override void CheckKeyboard()
    {
        base.CheckKeyboard();
        UISlider ??= Get<UISlider>();
        bool clickable = IsKeyboardMode && slider.Exists();
        Bind(buttonLeft, clickable ? OnClickLeft : null);
        Bind(buttonRight, clickable ? OnClickRight : null);
    }

    public void OnClickLeft() => Step(-1);

    public void OnClickRight() => Step(1);

    protected override void WhenStarted()
    {
        base.WhenStarted();
        if (disableSliderInteractability && slider.Exists())
            slider.Interactable = false;
    }

    void Step(int by)
    {
        if (!slider.Exists())
            return;
        // Counts from LastSliderValue if there is a UISlider, otherwise from the slider's own
        // value: from 3, the left arrow writes 2.
        slider.Value = (UISlider.OrNull()?.LastSliderValue ?? slider.Value) + by;
        // After a click nothing stays marked.
        UIManager.get.currentScreen.OrNull()?.SetFirstSelected(null);
    }
}
