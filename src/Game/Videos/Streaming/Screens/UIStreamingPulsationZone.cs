using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Particles;
using SkiaSharp;

namespace Clipcaster.Game.Videos;

/// <summary>The place at the top of a lane where a line is answered. It flashes with the answer.</summary>
public sealed class UIStreamingPulsationZone : Component
{
    [Authored]
    Panel zoneImage = null!;

    [Authored]
    AreaParticles goodFx = null!;

    /// <summary>Seconds of a flash.</summary>
    [Authored]
    float delay = 0.35f;

    SKColor baseColour;

    public void ShowCorrect()
    {
        Flash(Theme.Teal);
        goodFx.Play();
    }

    public void ShowIncorrect()
    {
        Flash(Theme.CoralDeep);
        Object.ShakeRotation(delay, new Vector3(0, 0, 12));
    }

    protected override void WhenCreated() => baseColour = zoneImage.Colour!.Value;

    void Flash(SKColor colour)
    {
        Tween.KillAll(this);
        zoneImage.Colour = colour;
        Tween.Value(this, () => colour, value => zoneImage.Colour = value, baseColour, delay).Eased(Ease.InCubic);
    }
}
