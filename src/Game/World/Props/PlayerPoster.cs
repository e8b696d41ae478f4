using System.Numerics;
using Clipcaster.Engine.Interface;
using SkiaSharp;

namespace Clipcaster.Game.World;

/// <summary>Puts the player's portrait into the disc of a poster, which shows a sign of its own until there is one.</summary>
public sealed class PlayerPoster : Component
{
    /// <summary>The disc, in pixels of the picture beside it.</summary>
    [Authored]
    Vector2 middle;

    [Authored]
    float radius;

    protected override void WhenStarted() =>
        SaveGamedataManager.get.LoadPortrait(
            GameManager.GameId,
            portrait =>
            {
                if (portrait != null && this.Exists())
                    Get<WorldPicture>()!.Paint(canvas => Paint(canvas, portrait));
            }
        );

    void Paint(SKCanvas canvas, SKImage portrait)
    {
        using var disc = new SKPathBuilder();
        disc.AddCircle(middle.X, middle.Y, radius);
        canvas.ClipPath(disc.Detach(), antialias: true);
        float scale = 2 * radius / Math.Min(portrait.Width, portrait.Height);
        var room = SKRect.Create(
            middle.X - portrait.Width * scale / 2,
            middle.Y - portrait.Height * scale / 2,
            portrait.Width * scale,
            portrait.Height * scale
        );
        canvas.DrawImage(portrait, room, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
    }
}
