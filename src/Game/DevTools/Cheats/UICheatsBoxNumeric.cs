/*
 * Turns typed text into a number and hands it to one of two callbacks, which the creator of the
 * box supplies through InitCheat.
 */
using System.Globalization;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.DevTools;

/// <summary>A figure to set, or to add to.</summary>
public sealed class UICheatsBoxNumeric : UICheatsBoxBase
{
    [Authored]
    TextField inputField = null!;

    /// <summary>Sets the typed value.</summary>
    [Authored]
    UIButtonBase leftButton = null!;

    Action<float>? leftCallback;
    Action<float>? rightCallback;

    public void InitCheat(CheatTemplate template, string title, Action<float>? change, Action<float>? add)
    {
        // This is the base overload, which only writes the title.
        InitCheat(title);
        (leftCallback, rightCallback) = (template.showChangeButton ? change : null, add);
        leftButton.Object.SetActive(template.showChangeButton);
    }

    public void LeftAction() => Call(leftCallback);

    public void RightAction() => Call(rightCallback);

    void Call(Action<float>? callback)
    {
        // The invariant culture reads "1.5" alike on all machines. TryParse also accepts "NaN" and
        // "Infinity", so the finite check keeps those out of the game's figures. Unreadable text
        // does nothing.
        if (float.TryParse(inputField.Text, CultureInfo.InvariantCulture, out float value) && float.IsFinite(value))
            callback?.Invoke(value);
    }
}
