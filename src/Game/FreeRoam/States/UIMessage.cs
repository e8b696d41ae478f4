using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.FreeRoam;

/// <summary>Something to read: a letter, a note in a parcel. What it says stands in the data of its state.</summary>
public sealed class UIMessage : UIScreen
{
    [Authored]
    Label title = null!;

    [Authored]
    Label message = null!;

    /// <summary>What it is about; its frame goes without one.</summary>
    [Authored]
    Picture subject = null!;

    [Authored]
    UICommonShortcuts shorcuts = null!;

    Action? endUpAction;

    /// <summary>The texts that whoever opens the message writes first.</summary>
    public static UIMessageData? Data => GameStateManager.get.GetGameState<GameStateUIGeneric>(FreeRoamStates.Note)?.GetData<UIMessageData>();

    /// <summary>Shows a text and goes back to the present state when it is read.</summary>
    public static void Show(LocaleKey title, LocaleKey message, Action? afterClosing = null, Sprite? picture = null)
    {
        if (Data is not { } data)
            return;
        (data.title, data.message, data.afterClosing, data.picture) = (title, message, afterClosing, picture);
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
        shorcuts.ShowShortcut(InputManager.inputs.UI.TouchTap, "_ui_shortcuts_accept", OnClick);
    }

    protected override void OnCancel(InputContext context)
    {
        if (context.IsPressed)
            OnClick();
    }

    protected override void WhenDisabled()
    {
        base.WhenDisabled();
        shorcuts.HideShortcut(InputManager.inputs.UI.TouchTap);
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
        title.Text = data.title.locale;
        message.Text = data.message.locale;
        subject.Sprite = data.picture;
        subject.Object.Parent!.SetActive(data.picture != null);
        endUpAction = data.afterClosing;
    }
}
