using Clipcaster.Game.Input;

namespace Clipcaster.Game.Ui;

/// <summary>A control that looks or works differently with a gamepad, and changes over when the player does, seen or not.</summary>
public abstract class UIDeviceFollower : Component, IGameEventListener
{
    protected static bool IsKeyboardMode => !InputManager.get.ControllerActive;

    public void OnBroadcast(GameEventData data)
    {
        if (this.Exists())
            WhenDeviceChanged();
    }

    protected abstract void WhenDeviceChanged();

    protected override void WhenCreated() => InputManager.get.currentDeviceChanged?.AddListener(this);

    protected override void WhenDestroyed() => InputManager.get.OrNull()?.currentDeviceChanged?.RemoveListener(this);
}
