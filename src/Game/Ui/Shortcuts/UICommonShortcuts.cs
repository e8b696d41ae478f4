using Clipcaster.Engine.Input;
using Clipcaster.Game.Input;

namespace Clipcaster.Game.Ui;

/// <summary>
/// The bar in which a screen tells what can be done and with which key. Every hint is a button, too. With four places
/// given, it stands around a thing of the world instead.
/// </summary>
public sealed class UICommonShortcuts : Component
{
    readonly Dictionary<InputAction, UICommonShortcutsButton?> _buttons = [];

    [Authored]
    Template buttonPrefab = null!;

    /// <summary>The hint for places on the left, which grows to the other side.</summary>
    [Authored]
    Template? buttonPrefabLeft;

    /// <summary>The four places around a thing: south, east, north and west.</summary>
    [Authored]
    List<SceneObject> anchors = [];

    bool HasAnchors => anchors.Count == 4;

    /// <summary>Shows what an action does here. Pressing it calls <paramref name="onClick"/>, as a click does.</summary>
    public void ShowShortcut(InputAction inputAction, string text, Action? onClick, bool updateButtonOrder = true)
    {
        if (!_buttons.TryGetValue(inputAction, out var button))
            _buttons[inputAction] = button = Make(inputAction);
        button?.Init(text, inputAction, onClick);
        if (updateButtonOrder)
            UpdateButtonOrder();
    }

    /// <summary>Names what confirming the selected control does. That control hears the key itself, so only a click on the hint calls back.</summary>
    public void ShowSubmitHint(string text, Action onClick)
    {
        var submit = InputManager.inputs.UI.Submit;
        ShowShortcut(submit, text, null);
        Find(submit)?.AnswerClicks(onClick);
    }

    public void HideShortcut(InputAction inputAction) => Find(inputAction)?.Object.SetActive(false);

    public void ClearAll()
    {
        foreach (var action in _buttons.Keys)
            HideShortcut(action);
    }

    public void ChangeShortcutTxt(InputAction inputAction, string text) => Find(inputAction)?.ChangeTxt(text);

    /// <summary>Moves a hint to the beginning of the bar. Where the bar grows to that side, no other shifts when it comes and goes.</summary>
    public void PutFirst(InputAction inputAction) => Find(inputAction)?.Object.SiblingIndex = 0;

    public SceneObject? GetExistingShortcutButton(InputAction inputAction) => Find(inputAction)?.Object;

    protected override void WhenDestroyed()
    {
        foreach (var button in _buttons.Values)
            button.OrNull()?.Object.Destroy();
        _buttons.Clear();
    }

    UICommonShortcutsButton? Find(InputAction action) => _buttons.GetValueOrDefault(action).OrNull();

    UICommonShortcutsButton? Make(InputAction action)
    {
        var (template, parent) = (buttonPrefab, Object);
        if (HasAnchors)
        {
            var walking = InputManager.inputs.Walking;
            int place = Array.IndexOf([walking.InteractionSouth, walking.InteractionEast, walking.InteractionNorth, walking.InteractionWest], action);
            if (place < 0)
                return null;
            (template, parent) = (place < 2 ? buttonPrefab : buttonPrefabLeft ?? buttonPrefab, anchors[place]);
        }
        var button = template?.Instantiate<UICommonShortcutsButton>(parent);
        button?.Object.SetActive(false);
        return button;
    }

    /// <summary>Cancel stands last, what confirms before it, then the other two and the shoulder buttons; all else comes first.</summary>
    void UpdateButtonOrder()
    {
        if (HasAnchors)
            return;
        var ui = InputManager.inputs.UI;
        InputAction[][] places =
        [
            [ui.Cancel, ui.CancelClick],
            [ui.Click, ui.TapClick, ui.Submit, ui.ButtonsSubmit, ui.TouchTap],
            [ui.AlternateButton1],
            [ui.AlternateButton2],
            [ui.RightShoulder],
            [ui.LeftShoulder],
        ];
        var shown = _buttons.Values.Where(button => button.Exists() && button.Object.ActiveSelf).Select(button => button!).ToList();
        var last = places.Select(actions => shown.Find(button => actions.Contains(button.inputAction))).Where(button => button != null).Reverse().ToList();
        foreach (var button in last)
            button!.Object.SiblingIndex = Object.Children.Count - 1;
    }
}
