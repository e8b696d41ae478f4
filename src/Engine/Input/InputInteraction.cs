using System.Globalization;

namespace Clipcaster.Engine.Input;

/// <summary>
/// A way of pressing: decides from a control's state when an action is started, performed and canceled.
/// Asked at every change of the control, and when a wait it asked for is over.
/// </summary>
public abstract class InputInteraction
{
    public abstract void Process(InputAction action);

    public virtual void Reset() { }

    /// <summary>Values written in brackets behind the name, such as "Hold(duration=2)".</summary>
    protected internal virtual void Configure(IReadOnlyDictionary<string, float> values) { }

    internal static InputInteraction? Parse(string text, InputSystem system)
    {
        if (text == "")
            return null;
        int open = text.IndexOf('(');
        string name = open < 0 ? text : text[..open];
        var made = system.Interaction(name) ?? throw new InvalidOperationException($"There is no interaction '{name}'.");
        if (open >= 0)
            made.Configure(
                text[(open + 1)..]
                    .TrimEnd(')')
                    .Split(',')
                    .Select(part => part.Split('='))
                    .ToDictionary(part => part[0].Trim(), part => float.Parse(part[1], CultureInfo.InvariantCulture))
            );
        return made;
    }
}

/// <summary>Performed when a press is let go soon.</summary>
sealed class TapInteraction : InputInteraction
{
    float duration = InputSystem.TapTime;
    float pressPoint = InputControl.PressPoint;

    /// <summary>When the press began; none between two.</summary>
    double? pressed;
    bool isTooLong;

    protected internal override void Configure(IReadOnlyDictionary<string, float> values)
    {
        duration = values.GetValueOrDefault("duration", duration);
        pressPoint = values.GetValueOrDefault("pressPoint", pressPoint);
    }

    public override void Process(InputAction action)
    {
        bool down = action.IsActuated(pressPoint);
        if (pressed is not { } since)
        {
            if (!down || action.Phase != InputPhase.Waiting)
                return;
            pressed = action.Time;
            action.Start();
            action.WaitFor(duration);
            return;
        }
        if (!isTooLong && action.Time - since > duration)
        {
            isTooLong = true;
            action.Cancel();
        }
        if (down)
            return;
        bool isTap = !isTooLong;
        Reset();
        if (isTap)
        {
            action.Perform();
            action.Cancel(silently: true);
        }
    }

    public override void Reset() => (pressed, isTooLong) = (null, false);
}

/// <summary>Performed when a press lasts.</summary>
sealed class HoldInteraction : InputInteraction
{
    float duration = InputSystem.HoldTime;
    double pressed = -1;

    protected internal override void Configure(IReadOnlyDictionary<string, float> values) => duration = values.GetValueOrDefault("duration", duration);

    public override void Process(InputAction action)
    {
        bool down = action.IsActuated(InputControl.PressPoint);
        if (pressed < 0 && down)
        {
            pressed = action.Time;
            action.Start();
            action.WaitFor(duration);
        }
        else if (!down && pressed >= 0)
        {
            pressed = -1;
            action.Cancel();
        }
        else if (down && action.Phase == InputPhase.Started && action.Time - pressed >= duration)
            action.Perform();
    }

    public override void Reset() => pressed = -1;
}
