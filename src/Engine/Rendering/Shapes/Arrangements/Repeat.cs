using System.Numerics;
using Clipcaster.Engine.Assets;

namespace Clipcaster.Engine.Rendering.Shapes;

/// <summary>The same shapes several times: in a row by steps, or around a ring.</summary>
public sealed class Repeat : Shape
{
    [Authored]
    public int Count { get; set; } = 2;

    /// <summary>From one copy to the next.</summary>
    [Authored]
    public Vector3 Step { get; set; }

    /// <summary>The row lies evenly around its place instead of starting there.</summary>
    [Authored]
    public bool Centred { get; set; }

    /// <summary>Radius of a ring on which the copies stand, each looking outwards along +X.</summary>
    [Authored]
    public float? Ring { get; set; }

    /// <summary>Degrees from one copy to the next around the vertical axis; a ring closes without it.</summary>
    [Authored]
    public float? StepTurn { get; set; }

    [Authored]
    public List<Shape> Shapes { get; set; } = [];

    protected internal override void Build(ShapePainter painter)
    {
        float turn = float.DegreesToRadians(StepTurn ?? (Ring == null ? 0 : 360f / Count));
        var start = Centred ? Step * (-(Count - 1) / 2f) : Vector3.Zero;
        for (int i = 0; i < Count; i++)
        {
            painter.Mesh.Push(
                Matrix4x4.CreateTranslation(Ring ?? 0, 0, 0) * Matrix4x4.CreateRotationY(turn * i) * Matrix4x4.CreateTranslation(start + Step * i)
            );
            foreach (var shape in Shapes)
                painter.Add(shape, i);
            painter.Mesh.Pop();
        }
    }
}
