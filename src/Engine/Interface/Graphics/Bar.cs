using System.Numerics;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Interface.Drawing;
using SkiaSharp;

namespace Clipcaster.Engine.Interface;

/// <summary>A value between empty and full, drawn like the scrubber of a video: full has no playhead unless told to.</summary>
public sealed class Bar : Graphic
{
    float value;
    float preview;
    SKColor? track;
    bool head = true;
    bool headWhenFull;

    [Authored]
    public float Value
    {
        get => value;
        set => Set(ref this.value, Math.Clamp(value, 0, 1));
    }

    /// <summary>A gain that is only announced, in the same colour at half its strength.</summary>
    [Authored]
    public float Preview
    {
        get => preview;
        set => Set(ref preview, Math.Clamp(value, 0, 1));
    }

    [Authored]
    public SKColor? Track
    {
        get => track;
        set => Set(ref track, value);
    }

    [Authored]
    public bool HasHead
    {
        get => head;
        set => Set(ref head, value);
    }

    /// <summary>For what can be dragged: there must always be something to take hold of.</summary>
    [Authored]
    public bool HasHeadWhenFull
    {
        get => headWhenFull;
        set => Set(ref headWhenFull, value);
    }

    protected internal override Vector4 Overhang => new(4, 6, 4, 6);

    protected internal override void Draw(Painter painter)
    {
        var (width, height) = (painter.Size.X, painter.Size.Y);
        float round = height / 2;
        var colour = Colour ?? Theme.Coral;
        painter.Box(new SKRect(0, 0, width, height), track ?? (painter.Ground.IsLight ? Theme.Track : Theme.GlassTrack), round, round);
        float filled = value > 0 ? MathF.Max(height, width * value) : 0;
        if (preview > 0)
            painter.Box(
                new SKRect(0, 0, MathF.Min(width, MathF.Max(height, width * (value + preview))), height),
                colour.WithAlpha((byte)(colour.Alpha / 2)),
                round,
                round
            );
        if (filled > 0)
            painter.Box(new SKRect(0, 0, filled, height), colour, round, round);
        if (!head || value >= 0.999f && !headWhenFull)
            return;
        var playhead = new SKRect(filled - 3, -4, filled + 2, height + 4);
        painter.Box(playhead, SKColors.White, 2.5f, 2.5f);
        playhead.Inflate(0.75f, 0.75f);
        painter.Rim(playhead, colour, 3.2f, 1.5f, 3.2f);
    }
}
