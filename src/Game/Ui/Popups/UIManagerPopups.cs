using Clipcaster.Game.Input;

namespace Clipcaster.Game.Ui;

/// <summary>The popups by kind: one of each at most, made when first shown, then only hidden and shown again.</summary>
public sealed class UIManagerPopups
{
    readonly Dictionary<PopupType, UIPopup> popupsInstances = [];

    [Authored]
    Dictionary<PopupType, Template> popupsList = [];

    /// <summary>What takes the place of a popup while the player uses no gamepad.</summary>
    [Authored]
    Dictionary<PopupType, Template> popupsListOverwriteForKeyboard = [];

    /// <summary>Shows the popup of this kind; none when there is no template for it.</summary>
    public UIPopup? ShowPopup(PopupType popupType)
    {
        if (GetPopup(popupType) is { } known)
        {
            known.Object.SetActive(true);
            return known;
        }
        if (!popupsList.TryGetValue(popupType, out var template))
            return null;
        if (InputManager.get is not { ControllerActive: true })
            template = popupsListOverwriteForKeyboard.GetValueOrDefault(popupType, template);
        var popup = template.Instantiate<UIPopup>();
        if (popup == null)
            return null;
        popup.Init(popupType);
        return popupsInstances[popupType] = popup;
    }

    /// <summary>Asks a question of yes or no, of which only the yes does anything.</summary>
    public void Confirm(string question, Action onYes, bool losesSomething = false) =>
        Ask(question, "_common_yes", "_common_no", onYes, static () => { }, losesSomething);

    /// <summary>Asks a question with two answers. Texts are locale keys or finished texts.</summary>
    /// <param name="onNo">Also what the cancel key does.</param>
    /// <param name="losesSomething">Agreeing costs the player something for good, so the focus starts on the other answer.</param>
    public void Ask(string question, string yes, string no, Action? onYes, Action onNo, bool losesSomething = false, PopupType type = PopupType.UIConfirm) =>
        ((UIAlertPopup)ShowPopup(type)!).Init(type, question, yes, no, onYes, onNo, losesSomething);

    /// <summary>The popup of this kind if it was ever shown; it may be hidden.</summary>
    public UIPopup? GetPopup(PopupType popupType) => popupsInstances.GetValueOrDefault(popupType).OrNull();

    public void HidePopup(PopupType popupType) => GetPopup(popupType)?.Object.SetActive(false);

    public void HideAllPopups()
    {
        foreach (var type in popupsInstances.Keys.ToArray())
            if (GetPopup(type) is { OutlastsScreens: false })
                HidePopup(type);
    }

    public bool IsPopupActive(PopupType type) => GetPopup(type) is { Object.ActiveSelf: true };

    /// <summary>Whether a message waits to be read or a question to be answered.</summary>
    public bool IsAsking
    {
        get
        {
            // The clock asks in every frame, so this makes no garbage.
            foreach (var popup in popupsInstances.Values)
                if (popup.Exists() && popup is UIAlertPopup or UIAlertInputTextPopup && popup.Object.ActiveSelf)
                    return true;
            return false;
        }
    }

    public bool IsAnyPopupActive() => popupsInstances.Values.Any(popup => popup.Exists() && popup is { Object.ActiveSelf: true, OutlastsScreens: false });

    /// <summary>Forgets a popup, and destroys it unless it outlives scenes.</summary>
    public void RemovePopup(PopupType popupType)
    {
        if (GetPopup(popupType) is { IsPersistent: false } popup)
            popup.Object.Destroy();
        popupsInstances.Remove(popupType);
    }

    public void RemoveAllPopups()
    {
        foreach (var popup in popupsInstances.Values)
            popup.OrNull()?.Object.Destroy();
        popupsInstances.Clear();
    }
}
