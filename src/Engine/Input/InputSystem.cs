using System.Numerics;
using Clipcaster.Engine.Platform;

namespace Clipcaster.Engine.Input;

/// <summary>
/// Turns what the host feeds in into devices, their controls and the actions bound to them. Events are played in
/// their order, so a press and its release within one frame both count.
/// </summary>
public sealed class InputSystem : IHostService
{
    /// <summary>A press this short, in seconds, is a tap.</summary>
    public const float TapTime = 0.2f;

    /// <summary>A press this long, in seconds, is a hold.</summary>
    public const float HoldTime = 0.4f;

    /// <summary>Pixels that a mouse has to move to count as taken up.</summary>
    const float LeastMotion = 8;

    readonly List<InputDevice> devices = [];
    readonly List<InputAction> timed = [];
    readonly List<InputAction> fresh = [];
    readonly List<InputAction> enabled = [];
    readonly Dictionary<string, Func<Vector2, Vector2>> processors = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, Func<InputInteraction>> interactions = new(StringComparer.OrdinalIgnoreCase);
    GameHost host = null!;
    int nextId = 1;

    /// <summary>Where the mouse lay when another device was used last.</summary>
    Vector2 restingPlace;

    /// <summary>Of the game this thread plays.</summary>
    public static InputSystem Current => GameHost.Current.Get<InputSystem>();

    public Keyboard Keyboard { get; private set; } = null!;
    public Mouse Mouse { get; private set; } = null!;
    public Touchscreen Touchscreen { get; private set; } = null!;

    /// <summary>The gamepad used last, or none when no gamepad is connected.</summary>
    public Gamepad? Gamepad { get; private set; }
    public IReadOnlyList<Touch> Touches => Touchscreen.Touches;

    /// <summary>What the player used last, or none.</summary>
    public InputDevice? LastUsed { get; private set; }

    /// <summary>
    /// While something owns the keyboard (a text field being edited), pressed keys reach no action. Whoever sets it clears it.
    /// </summary>
    public object? KeyboardOwner { get; set; }

    /// <summary>
    /// While a text waits to be typed (its field is in focus), the keys that write something reach no action either. Whoever sets
    /// it clears it.
    /// </summary>
    public object? LetterOwner { get; set; }

    public event Action<InputDevice, DeviceChange>? DeviceChanged;

    /// <summary>The player pressed or pushed something on this device.</summary>
    public event Action<InputDevice>? DeviceUsed;

    internal long Frame => host.Clock.Frame;
    internal double Time => host.Clock.RealTime;

    void IHostService.Attach(GameHost host)
    {
        this.host = host;
        AddProcessor("StickDeadzone", StickDeadzone);
        AddInteraction("Tap", static () => new TapInteraction());
        AddInteraction("Hold", static () => new HoldInteraction());
        devices.Add(Keyboard = new Keyboard(this, nextId++));
        devices.Add(Mouse = new Mouse(this, nextId++));
        devices.Add(Touchscreen = new Touchscreen(this, nextId++));
        host.On(FramePhase.Input, Update);
    }

    /// <summary>Makes a change of values known by name; actions apply it each time they are read.</summary>
    public void AddProcessor(string name, Func<Vector2, Vector2> process) => processors[name] = process;

    /// <summary>Makes a way of pressing known by name.</summary>
    public void AddInteraction(string name, Func<InputInteraction> make) => interactions[name] = make;

    /// <summary>The controls of the present devices that a path such as "Gamepad/leftStick/up" or "*/{Submit}" means.</summary>
    public List<InputControl> Resolve(string path) => Resolve(path, devices);

    /// <summary>Whether the path would mean something if a gamepad of each make were plugged in.</summary>
    internal bool CouldResolve(string path) => Resolve(path, [.. devices, .. Gamepad.OneOfEachMake(this)]).Count > 0;

    static List<InputControl> Resolve(string path, List<InputDevice> devices)
    {
        int slash = path.IndexOf('/');
        if (slash < 0)
            return [];
        string layout = path[..slash];
        string control = path[(slash + 1)..];
        return
        [
            .. devices
                .Where(device => layout == "*" || device.Layouts.Contains(layout, StringComparer.OrdinalIgnoreCase))
                .SelectMany(device => device.Controls)
                .Where(found => Matches(found, control)),
        ];
    }

    internal Func<Vector2, Vector2>? Processor(string name) => processors.GetValueOrDefault(name);

    internal InputInteraction? Interaction(string name) => interactions.GetValueOrDefault(name)?.Invoke();

    internal Vector2 FromBottom(Vector2 place) => new(place.X, host.Device.Height - place.Y);

    internal void Announce(InputDevice device, DeviceChange change) => host.Guard(() => DeviceChanged?.Invoke(device, change));

    internal void Watch(InputAction action)
    {
        enabled.Add(action);
        if (action.Type == InputActionType.Value)
            fresh.Add(action);
    }

    internal void Forget(InputAction action)
    {
        enabled.Remove(action);
        fresh.Remove(action);
        timed.Remove(action);
    }

    internal void SetTimed(InputAction action, bool waiting)
    {
        if (!waiting)
            timed.Remove(action);
        else if (!timed.Contains(action))
            timed.Add(action);
    }

    void Update()
    {
        foreach (var device in devices)
            device.BeginFrame();
        // What is already held when a map is switched on counts as a lean, not as a press.
        if (fresh.Count > 0)
        {
            InputAction[] checks = [.. fresh];
            fresh.Clear();
            foreach (var action in checks)
                action.CheckNow();
        }
        var events = host.Input.Events;
        for (int i = 0; i < events.Count; i++)
            Receive(events[i]);
        for (int i = timed.Count - 1; i >= 0; i--)
            if (i < timed.Count)
                timed[i].CheckTime();
    }

    void Receive(InputEvent input)
    {
        switch (input.Kind)
        {
            case InputEventKind.KeyDown or InputEventKind.KeyUp or InputEventKind.Text:
                Send(Keyboard, input, input.Kind == InputEventKind.KeyDown);
                break;
            case InputEventKind.MouseMove or InputEventKind.MouseDown or InputEventKind.MouseUp or InputEventKind.Wheel:
                // A mouse that trembles on the desk is not in use.
                Send(
                    Mouse,
                    input,
                    input.Kind != InputEventKind.MouseMove
                        || (Mouse.Position != Vector2.Zero && Vector2.Distance(restingPlace, FromBottom(input.Position)) > LeastMotion)
                );
                if (input.Kind != InputEventKind.Wheel && !host.Device.HasTouchscreen)
                    Send(Touchscreen, input, false);
                break;
            case InputEventKind.GamepadConnected:
                Connect(input.Device);
                break;
            case InputEventKind.GamepadRemoved:
                if (Find(input.Device) is { } removed)
                    Remove(removed);
                break;
            default:
                var gamepad = Find(input.Device) ?? Connect(input.Device);
                // A worn stick trembles; only a real push counts as use.
                bool used =
                    input.Kind == InputEventKind.GamepadButton
                        ? input.Value > 0
                        : (GamepadAxis)input.Code < GamepadAxis.LeftTrigger && MathF.Abs(input.Value) > InputControl.PressPoint;
                if (used)
                    Gamepad = gamepad;
                Send(gamepad, input, used);
                break;
        }
    }

    void Send(InputDevice device, InputEvent input, bool used)
    {
        if (used && device != Mouse)
            restingPlace = Mouse.Position;
        if (used)
        {
            LastUsed = device;
            if (DeviceUsed != null)
                host.Guard(DeviceUsed, device, null);
        }
        device.Receive(input);
    }

    Gamepad? Find(int slot) => devices.OfType<Gamepad>().FirstOrDefault(gamepad => gamepad.Slot == slot);

    Gamepad Connect(int slot)
    {
        if (Find(slot) is { } known)
            return known;
        var gamepad = new Gamepad(this, nextId++, host.Input.GamepadNames.GetValueOrDefault(slot, ""), slot);
        devices.Add(gamepad);
        Gamepad ??= gamepad;
        ResolveAll();
        Announce(gamepad, DeviceChange.Added);
        return gamepad;
    }

    void Remove(Gamepad gamepad)
    {
        gamepad.Release();
        devices.Remove(gamepad);
        if (Gamepad == gamepad)
            Gamepad = devices.OfType<Gamepad>().LastOrDefault();
        ResolveAll();
        Announce(gamepad, DeviceChange.Removed);
    }

    void ResolveAll()
    {
        foreach (var action in enabled.ToArray())
            action.Resolve();
    }

    static bool Matches(InputControl control, string path)
    {
        if (path.StartsWith('{'))
            return control.Usage != "" && path.AsSpan(1, path.Length - 2).Equals(control.Usage, StringComparison.OrdinalIgnoreCase);
        int star = path.IndexOf('*');
        if (star < 0)
            return control.Path.Equals(path, StringComparison.OrdinalIgnoreCase);
        // Only the first finger can be bound. It is called "primaryTouch".
        return path.StartsWith("touch*", StringComparison.OrdinalIgnoreCase)
            && control.Path.Equals("primaryTouch" + path[(star + 1)..], StringComparison.OrdinalIgnoreCase);
    }

    /// <summary>Small deflections read as 0 and large ones as full; in between the value rises evenly, the same in all directions.</summary>
    static Vector2 StickDeadzone(Vector2 value)
    {
        const float Inner = 0.125f;
        const float Outer = 0.925f;
        float length = value.Length();
        return length < Inner ? Vector2.Zero : value / length * MathF.Min((length - Inner) / (Outer - Inner), 1);
    }
}
