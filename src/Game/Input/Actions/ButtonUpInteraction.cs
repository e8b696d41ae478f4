using Clipcaster.Engine.Input;

namespace Clipcaster.Game.Input;

/// <summary>Performed when a press is let go, however long it lasted.</summary>
public sealed class ButtonUpInteraction : InputInteraction
{
    bool waitsForRelease;

    public override void Process(InputAction action)
    {
        if (action.IsActuated(InputControl.PressPoint))
        {
            waitsForRelease = true;
            action.Start();
        }
        else if (waitsForRelease)
        {
            waitsForRelease = false;
            action.Perform();
            action.Cancel();
        }
    }

    public override void Reset() => waitsForRelease = false;
}
