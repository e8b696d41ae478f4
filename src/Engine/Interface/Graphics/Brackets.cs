/*
 * Draws one corner shape four times, mirrored towards each corner of the rectangle. Distance and
 * thickness feed the overhang, so changing them updates the covered area, while a new leg length
 * only asks for a redraw.
 */
using System.Numerics;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Interface.Drawing;

namespace Clipcaster.Engine.Interface;

/// <summary>The four corners of a viewfinder around the rectangle.</summary>
public sealed class Brackets : Graphic
{
    float apart = 6;
    float leg = 15;
    float thickness = 4;

    /// <summary>Distance from the rectangle; below 0 they stand inside.</summary>
    [Authored]
    public float Apart
    {
        get => apart;
        set => SetCovering(ref apart, value);
    }

    [Authored]
    public float Leg
    {
        get => leg;
        set => Set(ref leg, value);
    }

    [Authored]
    public float Thickness
    {
        get => thickness;
        set => SetCovering(ref thickness, value);
    }

    [Authored]
    public override bool HitTarget { get; set; }

    /// <summary>
    /// With the defaults 6 and 4 this gives 10 on each side; a negative distance counts as 0 and
    /// leaves the thickness alone.
    /// </summary>
    protected internal override Vector4 Overhang => new(MathF.Max(0, apart) + thickness);

    protected internal override void Draw(Painter painter)
    {
        var colour = Colour ?? (painter.Ground.IsLight ? Theme.SunDeep : Theme.Sun);
        var size = painter.Size;
        for (int i = 0; i < 4; i++)
        {
            // Bit by bit, 0 to 3 are top left, top right, bottom left and bottom right.
            bool right = i % 2 == 1;
            bool bottom = i >= 2;
            painter.Canvas.Save();
            painter.Canvas.Translate(right ? size.X + apart : -apart, bottom ? size.Y + apart : -apart);
            painter.Canvas.Scale(right ? -1 : 1, bottom ? -1 : 1);
            painter.Bracket(leg, thickness, colour);
            painter.Canvas.Restore();
        }
    }
}
