using System.Numerics;
using Clipcaster.Engine.Interface.Drawing;
using Clipcaster.Engine.Scenes;
using SkiaSharp;

namespace Clipcaster.Engine.Interface;

/// <summary>Shows how far down a scroll view stands and lets the player drag it; hidden while everything fits.</summary>
public sealed class Scrollbar : Graphic, IDrag, IPointerDown
{
    const float ShortestKnob = 28;

    ScrollView? view;
    float start;
    float length = 1;

    /// <summary>Share of the way scrolled.</summary>
    public float Value
    {
        get => length < 1 ? start / (1 - length) : 0;
        set
        {
            if (view.Exists())
                view.Offset = view.Offset with { Y = value * view.Range.Y };
        }
    }

    public override bool HitTarget => length < 1;

    public void PointerPressed(PointerEvent pointer) => Follow(pointer);

    public void DragStarted(PointerEvent pointer) => Follow(pointer);

    public void Dragged(PointerEvent pointer) => Follow(pointer);

    public void DragEnded(PointerEvent pointer) { }

    internal void Attach(ScrollView owner) => view = owner;

    internal void Show(float offset, float seen, float range)
    {
        Set(ref length, range > 0 && seen > 0 ? seen / (seen + range) : 1);
        Set(ref start, range > 0 ? Math.Clamp(offset / range, 0, 1) * (1 - length) : 0);
    }

    protected internal override void Draw(Painter painter)
    {
        if (length >= 1)
            return;
        var size = painter.Size;
        float knob = KnobOf(size.Y);
        float round = MathF.Min(size.X, size.Y) / 2;
        painter.Box(SKRect.Create(0, Value * (size.Y - knob), size.X, knob), Colour ?? painter.Ground.Quiet.WithAlpha(110), round, round);
    }

    float KnobOf(float room) => MathF.Max(ShortestKnob, room * length);

    void Follow(PointerEvent pointer)
    {
        if (Area.Canvas is not { } canvas || !Matrix3x2.Invert(Area.Matrix, out var inverse))
            return;
        float room = Area.Extent.Y;
        float knob = KnobOf(room);
        float at = Vector2.Transform(pointer.Position / canvas.Scale, inverse).Y;
        Value = Math.Clamp((at - knob / 2) / MathF.Max(1, room - knob), 0, 1);
    }
}
