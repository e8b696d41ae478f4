using System.Numerics;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Rendering;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Animation;

/// <summary>Turns a hand that points up, on a dial that looks along +Z, to the hour of the day.</summary>
public sealed class ClockHand : Component
{
    /// <summary>Hours of one turn: 12 for the short hand, 1 for the long one.</summary>
    [Authored]
    public float Hours { get; set; } = 12;

    protected override void EachFrame() =>
        Object.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -Host.Get<RenderWorld>().Surroundings.Hour / Hours % 1 * MathF.Tau);
}
