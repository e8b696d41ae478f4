using Clipcaster.Engine.Interface;
using Clipcaster.Game.Channels;
using Clipcaster.Game.Input;
using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Ui;

/// <summary>Asks for a name. There is no way out but to give one.</summary>
public class UIAlertInputTextPopup : UIPopup
{
    /// <summary>Seconds. A click on the hint ends the typing, and must still find the hint there.</summary>
    const float ClickTakes = 0.4f;

    /// <summary>What the hint for confirming says.</summary>
    string lable_confirm = "";

    [Authored]
    Picture? m_iconImage;

    [Authored]
    Label? m_text;

    [Authored]
    UIButtonBase? _randomButton;

    [Authored]
    UICommonShortcuts? _shortcuts;

    [Authored]
    TextField? _inputField;

    Action<string>? _onSuccess;
    bool canConfirmWhenInputTextIsFocused;

    /// <summary>While the player types, the usual key would write its letter.</summary>
    bool offersEnter;
    double enterUntil;

    public void Init(string message, string label, Action<string>? onClick, bool canConfirmWhenInputTextIsFocused) =>
        Init(message, label, "", label, onClick, null, canConfirmWhenInputTextIsFocused, "");

    /// <param name="canConfirmWhenInputTextIsFocused">Whether the name can be confirmed while it is being typed. At a keyboard one types at once then, and Enter confirms.</param>
    public virtual void Init(
        string message,
        string label_ok,
        string label_cancel,
        string lable_confirm,
        Action<string>? onSuccess,
        Action? onCancel,
        bool canConfirmWhenInputTextIsFocused,
        string initialTextName
    )
    {
        popupType = PopupType.UIAlertInputText;
        (this.lable_confirm, _onSuccess, this.canConfirmWhenInputTextIsFocused) = (lable_confirm, onSuccess, canConfirmWhenInputTextIsFocused);
        if (m_text.Exists())
            m_text.Text = UIAlertPopup.TextOf(message);
        if (!_inputField.Exists())
            return;
        _inputField.Text = initialTextName;
        CheckInput();
        Run(Select());
    }

    /// <summary>Confirms, if there is a name to confirm.</summary>
    public void OnConfirm()
    {
        if (!_inputField.Exists() || string.IsNullOrWhiteSpace(_inputField.Text))
            return;
        if (_inputField.IsEditing)
        {
            if (!canConfirmWhenInputTextIsFocused)
                return;
            _inputField.EndEdit();
        }
        _shortcuts.OrNull()?.HideShortcut(InputManager.inputs.UI.AlternateButton1);
        UIManager.get.popups.HidePopup(PopupType.UIAlertInputText);
        string text = _inputField.Text.Trim(' ');
        Host.Guard(() => _onSuccess?.Invoke(text), this);
    }

    protected override void WhenCreated()
    {
        if (m_iconImage.Exists())
            IconsManager.get.GetClipcasterIcon(ClipcasterID.Drone, m_iconImage);
        _randomButton.OrNull()?.onClick.AddListener(FillRandomName);
        _inputField.OrNull()?.OnEndEdit.AddListener(EndEdit);
        _inputField
            .OrNull()
            ?.Entered += () =>
            {
                if (canConfirmWhenInputTextIsFocused)
                    OnConfirm();
            };
        _inputField.OrNull()?.OnChanged.AddListener(_ => CheckInput());
    }

    protected override void EachFrame()
    {
        bool isTyping = canConfirmWhenInputTextIsFocused && _inputField is { IsEditing: true } && !InputManager.get.ControllerActive;
        if (isTyping || (offersEnter && InputManager.inputs.UI.Click.IsPressed))
            enterUntil = Host.Clock.RealTime + ClickTakes;
        if (offersEnter == Host.Clock.RealTime < enterUntil)
            return;
        offersEnter = !offersEnter;
        CheckInput();
    }

    protected override void WhenEnabled() => TakeKeys();

    protected override void WhenDisabled()
    {
        _shortcuts.OrNull()?.HideShortcut(InputManager.inputs.UI.AlternateButton1);
        ReturnKeys();
    }

    void EndEdit(string text)
    {
        _inputField!.Text = text.Trim(' ');
        if (IsActive && _randomButton.Exists())
            UIManager.get.OrNull()?.eventSystem?.Select(_randomButton.Object);
    }

    void CheckInput()
    {
        if (!_shortcuts.Exists() || !IsActive || (!canConfirmWhenInputTextIsFocused && string.IsNullOrWhiteSpace(_inputField!.Text)))
            return;
        var keys = InputManager.inputs.UI;
        _shortcuts.HideShortcut(offersEnter ? keys.AlternateButton1 : keys.Submit);
        if (offersEnter)
            _shortcuts.ShowSubmitHint(lable_confirm, OnConfirm);
        else
            _shortcuts.ShowShortcut(keys.AlternateButton1, lable_confirm, OnConfirm, true);
    }

    void FillRandomName()
    {
        if (_inputField.Exists())
            _inputField.Text = DataManager.get.db.RandomNameGenerator.GetRandomName(GeneratedNameType.DroneName, 1);
    }

    IEnumerator<Wait?> Select()
    {
        yield return null;
        UIManager.get.eventSystem?.Select(_inputField!.Object);
        if (canConfirmWhenInputTextIsFocused && InputManager.get is { ControllerActive: false })
            _inputField!.StartEdit();
    }
}
