using System.Numerics;
using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.Ui;

/// <summary>How a tab looks while it is chosen, or while it is not.</summary>
public sealed class StateValue
{
    [Authored]
    public Vector3 Scale { get; set; } = Vector3.One;

    [Authored]
    public Sprite? Image { get; set; }
}
