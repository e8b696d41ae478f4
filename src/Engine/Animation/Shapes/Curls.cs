using System.Numerics;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Rendering.Shapes;

namespace Clipcaster.Engine.Animation.Shapes;

/// <summary>Curls all over the head down to the hairline. Belongs into <see cref="OnHead"/>.</summary>
public sealed class Curls : Shape
{
    /// <summary>Degrees from the face to behind the ears, where the hairline ends. A curl before them would stick out from under a hat.</summary>
    const float BehindEars = 100;

    [Authored]
    public int Count { get; set; } = 70;

    [Authored]
    public Vector2 Radius { get; set; } = new(0.034f, 0.044f);

    [Authored]
    public float Lift { get; set; } = 0.03f;

    /// <summary>Degrees over the ears down to which curls grow at the back.</summary>
    [Authored]
    public float Down { get; set; } = -35;

    /// <summary>The same at the face.</summary>
    [Authored]
    public float Forehead { get; set; } = 46;

    protected internal override void Build(ShapePainter painter)
    {
        var random = new Random(3);
        for (int i = 0; i < Count; i++)
        {
            // The golden angle spreads them evenly.
            float angle = i * 137.508f % 360,
                up = 90 - (i + 0.5f) / Count * (90 - Down);
            float fromFace = MathF.Abs(angle > 180 ? angle - 360 : angle);
            float line = fromFace > BehindEars ? Down : Forehead + (Math.Min(Down, 0) - Forehead) * MathF.Pow(fromFace / BehindEars, 3);
            float radius = Radius.X + (Radius.Y - Radius.X) * random.NextSingle();
            if (up >= line)
                painter.Mesh.Ball(HeadForm.Surface(angle, up, Lift), radius, 9, 6);
        }
    }
}
