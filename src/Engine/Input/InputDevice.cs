using System.Numerics;

namespace Clipcaster.Engine.Input;

public enum DeviceChange
{
    Added,
    Removed,

    /// <summary>Its keys bear other letters, since the player has switched to another layout.</summary>
    Relabelled,
}

public abstract class InputDevice
{
    readonly List<InputControl> controls = [];

    internal InputDevice(InputSystem system, int id, string name, params string[] layouts)
    {
        System = system;
        Id = id;
        Name = name;
        Layouts = layouts;
    }

    public int Id { get; }
    public string Name { get; }

    /// <summary>What bindings may call it, the narrowest kind first.</summary>
    public IReadOnlyList<string> Layouts { get; }
    public IReadOnlyList<InputControl> Controls => controls;
    public bool AnyButtonPressed => controls.Exists(control => control.IsPressed);

    internal InputSystem System { get; }

    public override string ToString() => Name;

    internal abstract void Receive(InputEvent input);

    /// <summary>Motions are those of one frame; they end before the next begins.</summary>
    internal virtual void BeginFrame() { }

    internal void Release()
    {
        foreach (var control in controls)
            if (control.IsButton || control.Path.EndsWith("Stick", StringComparison.Ordinal) || control.Path == "dpad")
                control.Set(Vector2.Zero);
    }

    protected InputControl Add(string path, string label = "", bool button = true, string usage = "")
    {
        var control = new InputControl(this, path, label == "" ? path : label, button, usage);
        controls.Add(control);
        return control;
    }
}
