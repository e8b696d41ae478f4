using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.FreeRoam;

/// <summary>Something to read: a letter, a note in a parcel. What it says stands in the data of its state.</summary>
public sealed class UIMessage : UIScreen
{
    [Authored]
    Label? title;

    [Authored]
    Label? message;

    [Authored]
    UICommonShortcuts? shorcuts;

    Action? endUpAction;

    /// <summary>The texts that whoever opens the message writes first.</summary>
    public static UIMessageData? Data => GameStateManager.get.GetGameState<GameStateUIGeneric>(FreeRoamStates.Note)?.GetData<UIMessageData>();

    /// <summary>Shows a text and goes back to the present state when it is read.</summary>
    public static void Show(LocaleKey title, LocaleKey message, Action? afterClosing = null)
    {
        if (Data is not { } data)
            return;
        (data.title, data.message, data.afterClosing) = (title, message, afterClosing);
        GameStateManager.get.ChangeGameState(FreeRoamStates.Note);
    }

    public void OnClick()
    {
        InputManager.get.RestoreInputs();
        GameStateManager.get.ChangeGameState(GameStateManager.get.previousState?.Name ?? FreeRoamStates.Idle);
    }

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        Init();
        shorcuts.OrNull()?.ShowShortcut(InputManager.inputs.UI.TouchTap, "_ui_shortcuts_accept", OnClick);
    }

    protected override void OnCancel(InputContext context)
    {
        if (context.IsPressed)
            OnClick();
    }

    protected override void WhenDisabled()
    {
        base.WhenDisabled();
        shorcuts.OrNull()?.HideShortcut(InputManager.inputs.UI.TouchTap);
    }

    protected override void WhenDestroyed()
    {
        base.WhenDestroyed();
        var callback = endUpAction;
        endUpAction = null;
        callback?.Invoke();
    }

    void Init()
    {
        if (Data is not { } data)
            return;
        if (title.Exists())
            title.Text = data.title.locale;
        if (message.Exists())
            message.Text = data.message.locale;
        endUpAction = data.afterClosing;
    }
}
