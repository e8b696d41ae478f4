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

    void Refresh() => Object.GetOrAdd<KeyCap>().Control = IconsManager.GetControl(shown ?? InputManager.GetInputAction(action));
}
