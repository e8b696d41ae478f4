using Clipcaster.Engine.Assets;

namespace Clipcaster.Engine.Input;

/// <summary>Actions that are live together, such as those of walking or those of a menu.</summary>
public sealed class InputActionMap
{
    [Authored]
    public string Name { get; set; } = "";

    [Authored]
    public List<InputAction> Actions { get; set; } = [];

    public bool Enabled { get; private set; }

    /// <summary>The action of this name; a wrong name is an error of the program.</summary>
    public InputAction this[string name] => Find(name) ?? throw new KeyNotFoundException($"{Name} has no action '{name}'.");

    public InputAction? Find(string name) => Actions.Find(action => action.Name == name);

    public void Enable()
    {
        if (Enabled)
            return;
        Enabled = true;
        foreach (var action in Actions)
            action.TurnOn();
    }

    public void Disable()
    {
        if (!Enabled)
            return;
        Enabled = false;
        foreach (var action in Actions)
            action.TurnOff();
    }

    public override string ToString() => Name;
}
