using System.Numerics;
using Clipcaster.Engine.Assets;

namespace Clipcaster.Engine.Input;

/// <summary>Where an action's value comes from. Paths name a kind of device and a control on it: "Gamepad/leftStick".</summary>
public abstract class InputBinding : IChecked
{
    /// <summary>All paths, in their order.</summary>
    public abstract IEnumerable<string> Paths { get; }

    internal abstract IEnumerable<InputSource> Resolve(InputSystem system);

    string? IChecked.FindProblem() =>
        Paths.FirstOrDefault(path => path != "" && !InputSystem.Current.CouldResolve(path)) is { } unknown
            ? $"No device has a key or button '{unknown}'."
            : null;
}

/// <summary>One or more controls, each of which drives the action by itself.</summary>
public sealed class Controls : InputBinding
{
    [Authored]
    List<string> paths = [];

    public override IEnumerable<string> Paths => paths;

    internal override IEnumerable<InputSource> Resolve(InputSystem system) =>
        paths.SelectMany(system.Resolve).Select(control => new InputSource([control], () => control.Vector));
}

/// <summary>Four buttons that act as one stick.</summary>
public sealed class FourButtons : InputBinding
{
    [Authored]
    string up = "",
        down = "",
        left = "",
        right = "";

    public override IEnumerable<string> Paths => [up, down, left, right];

    internal override IEnumerable<InputSource> Resolve(InputSystem system)
    {
        InputControl[][] sides = [.. Paths.Select(path => system.Resolve(path).ToArray())];
        yield return new InputSource([.. sides.SelectMany(side => side)], Read);

        Vector2 Read()
        {
            var value = new Vector2(
                InputSource.Strongest(sides[3]) - InputSource.Strongest(sides[2]),
                InputSource.Strongest(sides[0]) - InputSource.Strongest(sides[1])
            );
            return value.LengthSquared() > 1 ? Vector2.Normalize(value) : value;
        }
    }
}

/// <summary>Two buttons that act as one axis.</summary>
public sealed class TwoButtons : InputBinding
{
    [Authored]
    string negative = "",
        positive = "";

    public override IEnumerable<string> Paths => [negative, positive];

    internal override IEnumerable<InputSource> Resolve(InputSystem system)
    {
        InputControl[] less = [.. system.Resolve(negative)];
        InputControl[] more = [.. system.Resolve(positive)];
        yield return new InputSource([.. less, .. more], () => new Vector2(InputSource.Strongest(more) - InputSource.Strongest(less), 0));
    }
}

/// <summary>A binding with the controls it found on the present devices.</summary>
sealed record InputSource(InputControl[] Controls, Func<Vector2> Read)
{
    public static float Strongest(InputControl[] controls)
    {
        float amount = 0;
        foreach (var control in controls)
            amount = MathF.Max(amount, control.Amount);
        return amount;
    }
}
