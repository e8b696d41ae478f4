using Clipcaster.Engine.Input;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Input;

public sealed partial class InputManager
{
    FrameTask? refreshingScreen;

    /// <summary>Another pad may have other signs on its buttons.</summary>
    InputDevice? padInHand;

    /// <summary>Keyboard and mouse, or the gamepad. All devices stay live, so the next press on another one switches back.</summary>
    public void SetKeyboard(bool enabled)
    {
        ControllerActive = !enabled;
        UIManager.get.RefreshEventSystemInputs();
    }

    /// <summary>The mode to begin with: the gamepad only for who used it last.</summary>
    public void CheckEnableController() => EnableController(Host.Get<InputSystem>() is { Gamepad: not null, LastUsed: Gamepad });

    void EnableController(bool enableController)
    {
        if (enableController)
            UIManager.get.DisableMouse();
        else
            UIManager.get.EnableMouse();
    }

    void WhenDeviceUsed(InputDevice device)
    {
        bool gamepad = device is Gamepad;
        if (gamepad == ControllerActive && (!gamepad || device == padInHand))
            return;
        padInHand = gamepad ? device : null;
        EnableController(gamepad);
        currentDeviceChanged?.Broadcast(new GameEventData());
        refreshingScreen?.Stop();
        refreshingScreen = Run(RefreshScreen());
    }

    /// <summary>The screen shows its hints for the new device. Not before the press that changed it has had its effect.</summary>
    static IEnumerator<Wait?> RefreshScreen()
    {
        yield return Wait.EndOfFrame;
        if (UIManager.get.currentScreen.OrNull() is not { Enabled: true } screen)
            yield break;
        screen.Enabled = false;
        screen.Enabled = true;
    }

    void WhenDeviceChanged(InputDevice device, DeviceChange change)
    {
        Log.Info($"{device.Name} {change}");
        if (change == DeviceChange.Relabelled)
        {
            currentDeviceChanged?.Broadcast(new GameEventData());
            return;
        }
        if (change == DeviceChange.Added)
        {
            deviceRegainedEvent?.Broadcast(new GameEventData());
            return;
        }
        deviceLostEvent?.Broadcast(new GameEventData());
        // Without this gamepad the player goes on with another one, or else with the keyboard.
        if (ControllerActive && device is Gamepad)
            WhenDeviceUsed(Host.Get<InputSystem>().Gamepad ?? (InputDevice)Host.Get<InputSystem>().Keyboard);
    }
}
