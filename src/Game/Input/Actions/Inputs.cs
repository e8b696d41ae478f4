using Clipcaster.Engine.Input;

namespace Clipcaster.Game.Input;

/// <summary>
/// Everything the player can do, by name. Each instance is a set of its own, with all maps off at first; the game
/// shares the one of the input manager.
/// </summary>
public sealed class Inputs : IDisposable
{
    public Inputs()
    {
        var system = InputSystem.Current;
        system.AddProcessor("RotationJoystick", position => InputManager.JoystickDeflection(position, JoystickType.Rotation));
        system.AddProcessor("TranslationJoystick", position => InputManager.JoystickDeflection(position, JoystickType.Translation));
        var authored =
            GameHost.Current.Assets.Load<InputActionAsset>("Settings/Inputs") ?? throw new InvalidOperationException("The content has no Settings/Inputs.");
        asset = (InputActionAsset)authored.Copy();
        Walking = new(asset["Walking"]);
        UI = new(asset["UI"]);
        MinigameDarts = new(asset["MinigameDarts"]);
    }

    public InputActionAsset asset { get; }
    public WalkingActions Walking { get; }
    public UIActions UI { get; }
    public MinigameDartsActions MinigameDarts { get; }

    public void Disable() => asset.Disable();

    public void Dispose() => asset.Destroy();
}
