using Clipcaster.Engine.Assets;

namespace Clipcaster.Engine.Input;

/// <summary>All the game's actions in one file. Copies are independent of each other, with equal ids.</summary>
public sealed class InputActionAsset : DataAsset
{
    [Authored]
    public List<InputActionMap> Maps { get; set; } = [];

    /// <summary>The map of this name; a wrong name is an error of the program.</summary>
    public InputActionMap this[string name] => Maps.Find(map => map.Name == name) ?? throw new KeyNotFoundException($"{Name} has no map '{name}'.");

    public IEnumerable<InputAction> Actions => Maps.SelectMany(map => map.Actions);

    public void Disable() => Maps.ForEach(map => map.Disable());

    protected internal override void WhenLoaded()
    {
        foreach (var map in Maps)
        foreach (var action in map.Actions)
            action.Map = map;
    }

    protected override void WhenDestroyed() => Disable();
}
