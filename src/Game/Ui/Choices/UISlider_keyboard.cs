using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.Ui;

/// <summary>Lets a click on what is written along a slider choose that position.</summary>
public sealed class UISlider_keyboard : UISettingsOption_keyborard
{
    /// <summary>One rectangle for each position.</summary>
    [Authored]
    Area[] options = [];

    /// <summary>Lies over the slider and takes the clicks.</summary>
    [Authored]
    UIButtonBase? button;

    public override void DisableInteract()
    {
        base.DisableInteract();
        if (button.Exists())
            button.Interactable = false;
    }

    public override void CheckKeyboard()
    {
        base.CheckKeyboard();
        bool clickable = IsKeyboardMode && slider.Exists();
        Bind(button, clickable ? OnClick : null);
        button.OrNull()?.Object.SetActive(clickable);
    }

    public void OnClick()
    {
        if (!IsKeyboardMode || !slider.Exists())
            return;
        var pointer = EventSystem.Current.PointerPosition;
        for (int i = 0; i < options.Length; i++)
            if (options[i].OrNull() is { Canvas: { } canvas } option && option.Contains(pointer / canvas.Scale))
                slider.Value = i;
    }
}
