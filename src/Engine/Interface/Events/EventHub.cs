using Clipcaster.Engine.Input;
using Clipcaster.Engine.Platform;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Interface;

/// <summary>Knows which event system is in use: the one enabled last.</summary>
sealed class EventHub : IHostService
{
    readonly List<EventSystem> systems = [];
    GameHost host = null!;

    public EventSystem Current
    {
        get
        {
            if (systems.Count == 0)
            {
                var item = new SceneObject("EventSystem");
                item.MoveTo(host.Scenes.Persistent);
                item.Add<EventSystem>();
            }
            return systems[^1];
        }
    }

    public void Attach(GameHost running)
    {
        host = running;
        // Actions hear an event first, so that a change of device is known when the interface handles it.
        host.Get<InputSystem>().DeviceUsed += Follow;
        host.On(
            FramePhase.Input,
            () =>
            {
                if (systems.Count > 0 || host.Get<InterfaceStage>().HasCanvases)
                    Current.Process();
            }
        );
    }

    public void Add(EventSystem system)
    {
        systems.Add(system);
        Follow(host.Get<InputSystem>().LastUsed);
    }

    public void Remove(EventSystem system) => systems.Remove(system);

    void Follow(InputDevice? device)
    {
        if (systems is [.., var current])
            current.ShowFocus = device is Keyboard or Gamepad;
    }
}
