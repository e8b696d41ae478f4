using System.Numerics;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Platform;

namespace Clipcaster.Engine.Input;

public enum InputActionType
{
    /// <summary>Started and performed at each change away from rest.</summary>
    Value,

    /// <summary>Started and performed once per press.</summary>
    Button,

    /// <summary>Performed at every change of any of its controls.</summary>
    PassThrough,
}

public enum InputPhase
{
    Disabled,
    Waiting,
    Started,
    Performed,
    Canceled,
}

/// <summary>What a handler learns: the action, what happened to it, and the control that caused it.</summary>
public readonly record struct InputContext(InputAction Action, InputPhase Phase, InputControl? Control)
{
    public Vector2 Vector => Action.Vector;
    public float Amount => Action.Amount;
    public bool IsPressed => Action.IsPressed;
}

/// <summary>Something the player can do, whatever device it comes from. Live while its map is enabled.</summary>
public sealed class InputAction
{
    InputSource[] sources = [];
    InputControl[] listenedTo = [];
    InputInteraction? interaction;
    Func<Vector2, Vector2>[] changes = [];
    Vector2 raw;
    Vector2 performedValue;
    InputControl? cause;
    double timeout;
    long pressedFrame = -1;

    [Authored]
    public string Name { get; set; } = "";

    [Authored]
    public InputActionType Type { get; set; } = InputActionType.Button;

    /// <summary>How it must be pressed, such as "Tap" or "Hold(duration=2)"; plain without one.</summary>
    [Authored]
    string interactions = "";

    [Authored]
    List<string> processors = [];

    [Authored]
    public List<InputBinding> Bindings { get; set; } = [];

    public InputActionMap Map { get; internal set; } = null!;

    /// <summary>The same in every copy of the set.</summary>
    public string Id => $"{Map.Name}/{Name}";
    public InputPhase Phase { get; private set; }
    public bool Enabled => Phase != InputPhase.Disabled;

    /// <summary>The value now; zero while the map is off.</summary>
    public Vector2 Vector => Enabled ? Change(raw) : Vector2.Zero;
    public float Amount => Vector.X;
    public bool IsPressed => IsActuated(InputControl.PressPoint);

    /// <summary>The frame in which the latest press began.</summary>
    public long PressedFrame => pressedFrame;

    /// <summary>The controls of the present devices that drive it, in the order of the bindings.</summary>
    public IReadOnlyList<InputControl> Controls => Enabled ? listenedTo : ControlsOf(Bindings.SelectMany(binding => binding.Resolve(InputSystem.Current)));

    public event Action<InputContext>? Started;
    public event Action<InputContext>? Performed;
    public event Action<InputContext>? Canceled;

    public double Time => GameHost.Current.Clock.RealTime;

    /// <summary>Whether its strongest control is pushed at least this far.</summary>
    public bool IsActuated(float pressPoint) => Vector.Length() >= pressPoint;

    /// <summary>For interactions: the press began.</summary>
    public void Start()
    {
        pressedFrame = GameHost.Current.Clock.Frame;
        Tell(Started, InputPhase.Started);
    }

    public void Perform() => Tell(Performed, InputPhase.Performed);

    /// <summary>For interactions: back to rest. Silently when the press did what it should.</summary>
    public void Cancel(bool silently = false)
    {
        InputSystem.Current.SetTimed(this, false);
        if (!silently)
            Tell(Canceled, InputPhase.Canceled);
        if (Enabled)
            Phase = InputPhase.Waiting;
    }

    /// <summary>For interactions: ask again after so many seconds.</summary>
    public void WaitFor(float seconds)
    {
        timeout = Time + seconds;
        InputSystem.Current.SetTimed(this, true);
    }

    public override string ToString() => Id;

    internal void TurnOn()
    {
        if (Enabled)
            return;
        var system = InputSystem.Current;
        Phase = InputPhase.Waiting;
        interaction ??= InputInteraction.Parse(interactions, system);
        changes = [.. processors.Select(name => system.Processor(name) ?? throw new InvalidOperationException($"There is no processor '{name}'."))];
        raw = Vector2.Zero;
        Resolve();
        system.Watch(this);
    }

    internal void TurnOff()
    {
        if (!Enabled)
            return;
        bool running = Phase != InputPhase.Waiting;
        Unlisten();
        InputSystem.Current.Forget(this);
        interaction?.Reset();
        if (running)
            Cancel();
        Phase = InputPhase.Disabled;
        raw = Vector2.Zero;
    }

    internal void Resolve()
    {
        Unlisten();
        var system = InputSystem.Current;
        sources = [.. Bindings.SelectMany(binding => binding.Resolve(system))];
        listenedTo = ControlsOf(sources);
        foreach (var control in listenedTo)
            control.Listen(this);
    }

    /// <summary>Takes over a lean that began before the map was on.</summary>
    internal void CheckNow()
    {
        Read();
        if (Enabled && Phase == InputPhase.Waiting && raw != Vector2.Zero)
            Evaluate();
    }

    internal void CheckTime()
    {
        if (Time < timeout)
            return;
        InputSystem.Current.SetTimed(this, false);
        interaction?.Process(this);
    }

    internal void WhenControlChanged(InputControl control)
    {
        if (!Enabled)
            return;
        cause = control;
        if (Type == InputActionType.PassThrough)
        {
            raw = ReadSourceOf(control);
            Perform();
            return;
        }
        Read();
        // Letting one button go while another is still held is no new press.
        if (Type == InputActionType.Button && Phase == InputPhase.Waiting && control.Vector == Vector2.Zero && raw != Vector2.Zero)
            return;
        Evaluate();
    }

    Vector2 ReadSourceOf(InputControl control)
    {
        foreach (var source in sources)
            if (source.Controls.Contains(control))
                return source.Read();
        return Vector2.Zero;
    }

    void Evaluate()
    {
        if (interaction != null)
        {
            interaction.Process(this);
            return;
        }
        float length = Vector.Length();
        if (Type == InputActionType.Button)
        {
            if (Phase == InputPhase.Waiting && length >= InputControl.PressPoint)
            {
                Start();
                if (Enabled)
                    Perform();
            }
            // Released below three quarters of the press point, so that a trigger held near it does not flicker.
            else if (Phase != InputPhase.Waiting && length < InputControl.PressPoint * 0.75f)
                Cancel();
            return;
        }
        if (length == 0)
        {
            if (Phase != InputPhase.Waiting)
                Cancel();
            return;
        }
        bool first = Phase == InputPhase.Waiting;
        if (first)
            Start();
        if (Enabled && (first || Vector != performedValue))
        {
            performedValue = Vector;
            Perform();
        }
    }

    void Read()
    {
        raw = Vector2.Zero;
        foreach (var source in sources)
        {
            var value = source.Read();
            if (value.LengthSquared() > raw.LengthSquared())
                raw = value;
        }
    }

    Vector2 Change(Vector2 value)
    {
        foreach (var change in changes)
            value = change(value);
        return value;
    }

    void Unlisten()
    {
        foreach (var control in listenedTo)
            control.Ignore(this);
        (sources, listenedTo) = ([], []);
    }

    /// <summary>Several bindings may mean the same button; it still counts once.</summary>
    static InputControl[] ControlsOf(IEnumerable<InputSource> sources) => [.. sources.SelectMany(source => source.Controls).Distinct()];

    void Tell(Action<InputContext>? handlers, InputPhase phase)
    {
        if (!Enabled)
            return;
        Phase = phase;
        if (handlers == null)
            return;
        var context = new InputContext(this, phase, cause);
        foreach (var handler in Delegate.EnumerateInvocationList(handlers))
            GameHost.Current.Guard(handler, context, handler.Target);
    }
}
