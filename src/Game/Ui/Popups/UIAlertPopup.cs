using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Input;

namespace Clipcaster.Game.Ui;

/// <summary>
/// A message or a question. While it shows, no other handler hears the player. It calls back once answered; when another
/// takes its place or it is hidden, it never does.
/// </summary>
public class UIAlertPopup : UIPopup
{
    [Authored]
    Label m_text = null!;

    [Authored]
    UIButtonBase m_successButton = null!;

    [Authored]
    UIButtonBase m_cancelButton = null!;

    Action? _onSuccess;
    Action? _onCancel;
    bool _isListening;
    SceneObject? _prevSelectedGO;
    FrameTask? opening;
    FrameTask? selecting;

    /// <summary>A message with one button.</summary>
    public void Init(PopupType type, string message, string label, Action? onClick) => Init(type, message, label, "", onClick, null);

    /// <summary>Texts are locale keys or finished texts. Only a question shows the second button.</summary>
    /// <param name="losesSomething">Agreeing costs the player something for good, so the focus starts on the other answer.</param>
    public void Init(PopupType type, string message, string label_ok, string label_cancel, Action? onSuccess, Action? onCancel, bool losesSomething = false)
    {
        (popupType, _onSuccess, _onCancel) = (type, onSuccess, onCancel);
        var events = UIManager.get.eventSystem;
        if (events?.Selected is not { } selected || !selected.IsWithin(Object))
            _prevSelectedGO = events?.Selected;
        m_text.Text = TextOf(message);
        var (ok, cancel) = (m_successButton, m_cancelButton);
        bool isQuestion = type is PopupType.UIConfirm or PopupType.UIConfirmClosing;
        Show(ok, label_ok, true);
        Show(cancel, label_cancel, isQuestion);
        if (!ok.Exists())
            return;
        ok.Interactable = type != PopupType.UIConfirmDisconection;
        // A lone button leads nowhere, but keys must find it again after a click beside it. And whoever presses on towards an answer stays on it.
        ok.ChangeNavigation(new() { Mode = NavigationMode.Explicit, Left = isQuestion ? cancel : null });
        cancel.OrNull()?.ChangeNavigation(new() { Mode = NavigationMode.Explicit, Right = ok });
        selecting?.Stop();
        selecting = Run(Select(losesSomething && cancel.Exists() ? cancel.Object : ok.Object));
        if (_isListening)
            ListenToCancel();
    }

    /// <summary>Acts as the cancel button, for a screen whose own cancel would close it.</summary>
    public void OnForceCancel() => Answer(_onCancel);

    /// <summary>Acts as the confirm button.</summary>
    public void RegainPopupControl() => Answer(_onSuccess);

    internal static string TextOf(string? text) => string.IsNullOrWhiteSpace(text) ? "" : LocaleManager.getLiteral(text);

    protected override void WhenEnabled()
    {
        opening?.Stop();
        opening = Run(Open());
    }

    protected override void WhenDisabled()
    {
        if (InputManager.get.OrNull() is { } manager)
        {
            manager.RemoveInputAction(InputManager.inputs.UI.Cancel, OnCancelAction);
            manager.UnfreezeInputActions(this);
            manager.TakeKeysFrom(this);
        }
        if (!_isListening)
            return;
        _isListening = false;
        m_successButton.onClick.RemoveListener(RegainPopupControl);
        m_cancelButton.onClick.RemoveListener(OnForceCancel);
    }

    /// <summary>Waits for the frame's end, since only then its caller has said what it asks.</summary>
    IEnumerator<Wait?> Open()
    {
        yield return Wait.EndOfFrame;
        InputManager.get.FreezeInputActions(this);
        ListenToCancel();
        InputManager.get.GiveKeysTo(this);
        if (_isListening)
            yield break;
        _isListening = true;
        m_successButton.onClick.AddListener(RegainPopupControl);
        m_cancelButton.onClick.AddListener(OnForceCancel);
    }

    static void Show(UIButtonBase? button, string text, bool visible)
    {
        if (button.OrNull()?.Get<Caption>() is { } caption)
            caption.Text = text;
        button.OrNull()?.Object.SetActive(visible);
    }

    void ListenToCancel()
    {
        var manager = InputManager.get;
        manager.RemoveInputAction(InputManager.inputs.UI.Cancel, OnCancelAction);
        if (_onCancel != null)
            manager.RegisterInputAction(InputManager.inputs.UI.Cancel, OnCancelAction);
    }

    void OnCancelAction(InputContext context)
    {
        if (!m_successButton.IsUnread)
            OnForceCancel();
    }

    void Answer(Action? callback)
    {
        var before = _prevSelectedGO;
        UIManager.get.popups.HidePopup(popupType);
        if (before.Exists())
            UIManager.get.eventSystem?.Select(before);
        Host.Guard(() => callback?.Invoke(), this);
    }

    static IEnumerator<Wait?> Select(SceneObject target)
    {
        // Until the keys come to it, the press that opened it is still under way.
        do yield return null;
        while (!InputManager.inputs.UI.enabled);
        UIManager.get.eventSystem?.Select(target);
        // Whoever still walks or moves furniture has chosen no answer yet.
        UIManager.get.eventSystem?.SpendHeld();
    }
}
