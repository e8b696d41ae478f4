using System.Numerics;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.Input;

/// <summary>Keeps an interface object under the finger until it is let go.</summary>
public sealed class FollowTouchController : Component
{
    Action? onDropObject;

    public void SetDropCallback(Action? callback) => onDropObject = callback;

    protected override void EachFrame()
    {
        if (Host.Get<InputSystem>().Touches is not [var touch, ..] || Get<Area>() is not { Canvas: { } canvas } area)
            return;
        var place = touch.Position / canvas.Scale;
        // Anchored to the top left like most things, whatever its parent.
        area.Position =
            (
                Object.Parent?.Get<Area>() is { } parent && Matrix3x2.Invert(parent.Matrix, out var inverse)
                    ? Vector2.Transform(place with { Y = canvas.Size.Y - place.Y }, inverse)
                    : place
            )
            - area.AnchorMin * (Object.Parent?.Get<Area>()?.Extent ?? Vector2.Zero);
        if (!touch.IsDown)
            onDropObject?.Invoke();
    }
}
