/*
 * Plays a particle effect as part of the interface, drawn by shape instead of by model. Play fills
 * the swarm, EachFrame moves it on and asks for a redraw, and Draw paints what is alive, with the
 * origin in the middle of the rectangle. Stop ends only the supply, while disabling also removes
 * the living. Without an Effect these steps do nothing.
 */
using System.Numerics;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Interface.Drawing;
using SkiaSharp;

namespace Clipcaster.Engine.Particles;

/// <summary>Lets a particle effect fly from the middle of its rectangle over the interface.</summary>
public sealed class AreaParticles : Graphic
{
    /// <summary>
    /// Of radius 1 and shared by all instances, so Draw scales the canvas and not the path.
    /// </summary>
    static readonly SKPath star = Star();

    readonly Swarm swarm = new();

    [Authored]
    public ParticleEffect? Effect { get; set; }

    [Authored]
    public bool PlayOnEnable { get; set; } = true;

    /// <summary>How far they may fly beyond the rectangle and still be seen.</summary>
    [Authored]
    public float Room { get; set; } = 250;

    [Authored]
    public override bool HitTarget { get; set; }

    public bool IsPlaying => !swarm.IsOver;

    protected internal override Vector4 Overhang => new(Room);

    public void Play()
    {
        if (Effect != null)
            swarm.Play(Effect, Host.Random);
    }

    public void Stop() => swarm.Stop();

    public void Clear()
    {
        // EachFrame may be idle by now, so the emptied picture needs its own redraw. A running
        // supply goes on.
        swarm.Clear();
        Redraw();
    }

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        if (PlayOnEnable)
            Play();
    }

    protected override void WhenDisabled()
    {
        // Both are needed to make IsPlaying false: Stop ends the supply, Clear takes the living.
        swarm.Stop();
        swarm.Clear();
        base.WhenDisabled();
    }

    protected override void EachFrame()
    {
        if (Effect == null || !IsPlaying)
            return;
        // In real time, since the game is paused behind most screens.
        swarm.Advance(Effect, Host.Random, Host.Clock.RealDelta);
        // Also reached in the frame in which the last particle dies, which wipes it from the
        // picture.
        Redraw();
    }

    protected internal override void Draw(Painter painter)
    {
        if (Effect == null)
            return;
        var canvas = painter.Canvas;
        for (int i = 0; i < swarm.Count; i++)
        {
            var one = swarm[i];
            float size = Swarm.SizeOf(one, Effect);
            // Full until the last quarter of its life, then down to nothing: at 90 percent of its
            // life 0.4 of the alpha is left.
            float fade = Math.Clamp((1 - one.Age / one.Life) * 4, 0, 1);
            var colour = one.Colour.WithAlpha((byte)(one.Colour.Alpha * fade));
            canvas.Save();
            // Up is +Y for particles but -Y on the canvas, hence the minus.
            canvas.Translate(painter.Size.X / 2 + one.Position.X, painter.Size.Y / 2 - one.Position.Y);
            canvas.RotateDegrees(one.Angle);
            if (Effect.Shape == ParticleShape.Dot)
                painter.Circle(0, 0, size / 2, colour);
            else if (Effect.Shape == ParticleShape.Ring)
                painter.Arc(new SKRect(-size / 2, -size / 2, size / 2, size / 2), 0, 360, size / 8, colour);
            else if (Effect.Shape == ParticleShape.Paper)
                // A turning piece of paper shows its narrow side now and then.
                painter.Box(
                    new SKRect(-size / 2, -size / 3 * MathF.Cos(one.Age * 7 + i), size / 2, size / 3 * MathF.Cos(one.Age * 7 + i)).Standardized,
                    colour,
                    size / 10
                );
            else
            {
                canvas.Scale(size / 2);
                painter.Path(star, colour);
            }
            canvas.Restore();
        }
    }

    static SKPath Star()
    {
        using var outline = new SKPathBuilder();
        for (int i = 0; i < 10; i++)
        {
            // Even steps are tips and odd ones the notches between them; step 0 points up.
            float reach = i % 2 == 0 ? 1 : 0.48f;
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 10);
            if (i == 0)
                outline.MoveTo(sin * reach, -cos * reach);
            else
                outline.LineTo(sin * reach, -cos * reach);
        }
        outline.Close();
        return outline.Detach();
    }
}
