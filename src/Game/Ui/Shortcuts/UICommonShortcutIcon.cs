using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Input;

namespace Clipcaster.Game.Ui;

/// <summary>Shows on the key cap beside it which key or button does something, whatever device the player holds.</summary>
public sealed class UICommonShortcutIcon : Component, IGameEventListener
{
    [Authored]
    InputActionKey? action;

    InputAction? shown;
    bool letterIsTaken;

    public void SetShortcutImage(InputAction? action)
    {
        shown = action;
        Refresh();
    }

    public void OnBroadcast(GameEventData data) => Refresh();

    protected override void WhenEnabled()
    {
        InputManager.get.currentDeviceChanged?.AddListener(this);
        Refresh();
    }

    protected override void WhenDisabled() => InputManager.get.OrNull()?.currentDeviceChanged?.RemoveListener(this);

    protected override void EachFrame()
    {
        // While a text field is in focus letters are typed, and another key does it.
        if (letterIsTaken != (Host.Get<InputSystem>().LetterOwner is not null))
            Refresh();
    }

    void Refresh()
    {
        letterIsTaken = Host.Get<InputSystem>().LetterOwner is not null;
        Object.GetOrAdd<KeyCap>().Control = IconsManager.GetControl(shown ?? InputManager.GetInputAction(action));
    }
}
