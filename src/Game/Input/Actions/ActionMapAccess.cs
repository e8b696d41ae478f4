using Clipcaster.Engine.Input;

namespace Clipcaster.Game.Input;

/// <summary>One action map with its actions as properties. Stands for the map wherever one is asked for.</summary>
public abstract class ActionMapAccess(InputActionMap map)
{
    public bool enabled => map.Enabled;

    public InputActionMap Get() => map;

    public void Enable() => map.Enable();

    public void Disable() => map.Disable();

    public static implicit operator InputActionMap(ActionMapAccess access) => access.Get();
}
