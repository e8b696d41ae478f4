using System.Numerics;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Interface.Drawing;
using SkiaSharp;

namespace Clipcaster.Engine.Interface;

/// <summary>One curve of a <see cref="LineChart"/>.</summary>
public sealed class ChartLine
{
    /// <summary>From left to right, in the units of the chart.</summary>
    [Authored]
    public List<Vector2> Points { get; set; } = [];

    [Authored]
    public SKColor Colour { get; set; } = Theme.Coral;

    [Authored]
    public float Width { get; set; } = 3;

    /// <summary>Colours the ground below it, too.</summary>
    [Authored]
    public bool Filled { get; set; }
}

/// <summary>Curves over a common range. After a change to their points, call <see cref="Graphic.Redraw"/>.</summary>
public sealed class LineChart : Graphic
{
    [Authored]
    public List<ChartLine> Lines { get; set; } = [];

    /// <summary>The units at the bottom left.</summary>
    [Authored]
    public Vector2 From { get; set; }

    /// <summary>The units at the top right.</summary>
    [Authored]
    public Vector2 To { get; set; } = new(100);

    protected internal override Vector4 Overhang => new(4);

    protected internal override void Draw(Painter painter)
    {
        foreach (var line in Lines)
            if (line.Points.Count > 0)
                Draw(painter, line);
    }

    void Draw(Painter painter, ChartLine line)
    {
        var range = Vector2.Max(To - From, new Vector2(1e-6f));
        using var outline = new SKPathBuilder();
        outline.MoveTo(Place(0));
        for (int i = 1; i < line.Points.Count; i++)
            outline.LineTo(Place(i));
        using var curve = outline.Snapshot();
        if (line.Filled)
        {
            outline.LineTo(Place(line.Points.Count - 1).X, painter.Size.Y);
            outline.LineTo(Place(0).X, painter.Size.Y);
            outline.Close();
            using var ground = outline.Detach();
            painter.Path(ground, line.Colour.WithAlpha((byte)(line.Colour.Alpha / 5)));
        }
        painter.Path(curve, line.Colour, line.Width);
        var end = Place(line.Points.Count - 1);
        painter.Circle(end.X, end.Y, line.Width * 1.4f, line.Colour);

        SKPoint Place(int index)
        {
            var share = Vector2.Clamp((line.Points[index] - From) / range, Vector2.Zero, Vector2.One);
            return new(share.X * painter.Size.X, (1 - share.Y) * painter.Size.Y);
        }
    }
}
