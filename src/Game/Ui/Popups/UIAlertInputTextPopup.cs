using Clipcaster.Engine.Interface;
using Clipcaster.Game.Channels;
using Clipcaster.Game.Input;
using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Ui;

/// <summary>Asks for a name. There is no way out but to give one.</summary>
public class UIAlertInputTextPopup : UIPopup
{
    /// <summary>Seconds for which the hint stays after the typing has ended, since a click on it ends the typing first.</summary>
    const float ClickTakes = 0.4f;

    /// <summary>What the hint for confirming says.</summary>
    string lable_confirm = "";

    [Authored]
    Picture m_iconImage = null!;

    [Authored]
    Label m_text = null!;

    [Authored]
    UIButtonBase _randomButton = null!;

    [Authored]
    UICommonShortcuts _shortcuts = null!;

    [Authored]
    TextField _inputField = null!;

    /// <summary>The remark that there is no name yet.</summary>
    [Authored]
    SceneObject _missing = null!;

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
        m_text.Text = UIAlertPopup.TextOf(message);
        _inputField.Text = initialTextName;
        CheckInput();
        Run(Select());
    }

    /// <summary>Confirms, if there is a name to confirm.</summary>
    public void OnConfirm()
    {
        if (string.IsNullOrWhiteSpace(_inputField.Text))
        {
            _missing.SetActive(true);
            Run(Select());
            return;
        }
        if (_inputField.IsEditing)
        {
            if (!canConfirmWhenInputTextIsFocused)
                return;
            _inputField.EndEdit();
        }
        _shortcuts.HideShortcut(InputManager.inputs.UI.AlternateButton1);
        UIManager.get.popups.HidePopup(PopupType.UIAlertInputText);
        string text = _inputField.Text.Trim(' ');
        Host.Guard(() => _onSuccess?.Invoke(text), this);
    }

    protected override void WhenCreated()
    {
        IconsManager.get.GetClipcasterIcon(ClipcasterID.Drone, m_iconImage);
        _randomButton.onClick.AddListener(FillRandomName);
        _inputField.OnEndEdit.AddListener(EndEdit);
        _inputField.Entered += () =>
        {
            if (canConfirmWhenInputTextIsFocused)
                OnConfirm();
        };
        _inputField.OnChanged.AddListener(_ =>
        {
            _missing.SetActive(false);
            CheckInput();
        });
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

    protected override void WhenEnabled() => InputManager.get.GiveKeysTo(this);

    protected override void WhenDisabled()
    {
        _shortcuts.HideShortcut(InputManager.inputs.UI.AlternateButton1);
        InputManager.get.OrNull()?.TakeKeysFrom(this);
    }

    void EndEdit(string text)
    {
        _inputField.Text = text.Trim(' ');
        if (!IsActive)
            return;
        // A click beside everything, such as one too many on the talk before, keeps nobody from typing.
        if (EventSystem.Current.Selected == null)
            Run(Select());
        else
            UIManager.get.eventSystem?.Select(_randomButton.Object);
    }

    void CheckInput()
    {
        if (!IsActive || (!canConfirmWhenInputTextIsFocused && string.IsNullOrWhiteSpace(_inputField.Text)))
            return;
        var keys = InputManager.inputs.UI;
        _shortcuts.HideShortcut(offersEnter ? keys.AlternateButton1 : keys.Submit);
        if (offersEnter)
            _shortcuts.ShowSubmitHint(lable_confirm, OnConfirm);
        else
            _shortcuts.ShowShortcut(keys.AlternateButton1, lable_confirm, OnConfirm, true);
    }

    void FillRandomName() => _inputField.Text = DataManager.get.db.RandomNameGenerator.GetRandomName(GeneratedNameType.DroneName, 1);

    IEnumerator<Wait?> Select()
    {
        yield return null;
        // A pad can't type, but it can throw the dice.
        bool hasPad = InputManager.get is { ControllerActive: true };
        UIManager.get.eventSystem?.Select(hasPad ? _randomButton.Object : _inputField.Object);
        if (!canConfirmWhenInputTextIsFocused || hasPad)
            yield break;
        _inputField.StartEdit();
        // Whoever typed something before goes on behind it.
        _inputField.Caret = _inputField.Text.Length;
    }
}
