using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Interface.Drawing;
using SkiaSharp;

namespace Clipcaster.Game.Videos;

/// <summary>A rating from 0 to 10 as a ring around its number.</summary>
public sealed class UIScoreRing : Graphic
{
    [Authored]
    Label number = null!;

    [Authored]
    float thickness = 13;

    [Authored]
    SKColor track = Theme.Line;

    float rating;

    public void RunTo(float target, float seconds)
    {
        Tween.KillAll(this);
        Tween.Value(this, () => rating, Show, target, seconds).Eased(Ease.OutCubic);
    }

    public void Show(float shown)
    {
        Set(ref rating, shown);
        number.Text = LocaleManager.formatNumber((int)MathF.Round(shown));
    }

    protected override void Draw(Painter painter)
    {
        var ring = new SKRect(thickness / 2, thickness / 2, painter.Size.X - thickness / 2, painter.Size.Y - thickness / 2);
        painter.Arc(ring, 0, 360, thickness, track);
        if (rating > 0)
            painter.Arc(ring, 0, 360 * rating / Video.TopRating, thickness, Colour ?? Theme.Coral);
    }
}
