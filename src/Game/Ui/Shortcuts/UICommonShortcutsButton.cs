using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Input;

namespace Clipcaster.Game.Ui;

/// <summary>One hint: a key and what it does. The key and a click on the hint do the same.</summary>
public class UICommonShortcutsButton : Component, IGameEventListener
{
    [Authored]
    Label _text = null!;

    [Authored]
    KeyCap _icon = null!;

    readonly Action<InputContext> onInteract;
    Action? _onClickAction;
    InputAction? _inputAction;

    public UICommonShortcutsButton() => onInteract = OnInteract;

    public InputAction? inputAction => _inputAction;

    public void Init(string label, InputAction action, Action? onClick)
    {
        Unsetup();
        _inputAction = action;
        _onClickAction = onClick;
        ChangeTxt(label);
        ShowKey();
        Object.SetActive(true);
        if (onClick == null)
            return;
        var manager = InputManager.get;
        manager.RegisterInputAction(action, onInteract);
        // Touch-only actions have a stand-in with a key.
        manager.RegisterInputAction(IconsManager.GetStandIn(action), onInteract);
    }

    /// <summary>Sets what a click does, for a hint whose key is handled elsewhere.</summary>
    public void AnswerClicks(Action onClick) => _onClickAction = onClick;

    /// <summary>Forgets what it does; from now on only a new <see cref="Init"/> brings it back to life.</summary>
    public void Unsetup()
    {
        if (_onClickAction != null && InputManager.get.OrNull() is { } manager)
        {
            manager.RemoveInputAction(_inputAction, onInteract);
            manager.RemoveInputAction(IconsManager.GetStandIn(_inputAction), onInteract);
        }
        _onClickAction = null;
    }

    public void ChangeTxt(string txt)
    {
        _text.Text = LocaleManager.getLiteral(txt);
    }

    /// <summary>For the hint's own button.</summary>
    public void OnClick()
    {
        if (Object.GetInParents<UIScreen>() is { IsDoubleClicked: true })
            return;
        if (_onClickAction != null)
            _onClickAction();
        else
            PressForFocus();
    }

    public void OnInteract(InputContext context)
    {
        if (!IsMeantForOthers(context))
            _onClickAction?.Invoke();
    }

    /// <summary>The player has taken up another device, or another control has the focus.</summary>
    public void OnBroadcast(GameEventData data) => ShowKey();

    protected override void WhenEnabled()
    {
        InputManager.get.currentDeviceChanged?.AddListener(this);
        // A text field in focus takes the letters; the hint then names another key.
        UIManager.get.selectedEvent.AddListener(this);
    }

    protected override void WhenDisabled()
    {
        UIManager.get.OrNull()?.selectedEvent.RemoveListener(this);
        InputManager.get.OrNull()?.currentDeviceChanged?.RemoveListener(this);
        Unsetup();
    }

    /// <summary>A hint that only tells what the control in focus does has that control do it.</summary>
    void PressForFocus()
    {
        var ui = InputManager.inputs.UI;
        if (_inputAction == ui.Submit || _inputAction == ui.ButtonsSubmit)
            EventSystem.Current.Submit();
        else if (_inputAction == ui.DpadRight)
            EventSystem.Current.Move(MoveDirection.Right);
    }

    /// <summary>Submit also means the mouse, which confirms what it points at and nothing else; a tap on a button is for that button.</summary>
    bool IsMeantForOthers(InputContext context)
    {
        if (context.Control?.Device is not (Mouse or Touchscreen))
            return false;
        if (context.Action == InputManager.inputs.UI.Submit)
            return true;
        for (var item = UIManager.get.eventSystem?.Hovered.OrNull(); item != null; item = item.Parent)
            if (item.Get<IPointerClick>() != null)
                return true;
        return false;
    }

    void ShowKey()
    {
        _icon.Control = IconsManager.GetControl(_inputAction);
    }
}
