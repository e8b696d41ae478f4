using System.Numerics;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Rendering;
using SkiaSharp;

namespace Clipcaster.Engine.Particles;

/// <summary>What a particle looks like in the interface.</summary>
public enum ParticleShape
{
    Dot,
    Star,
    Paper,
    Ring,
}

/// <summary>
/// Many small things that fly and fade: sparks, confetti, dust. Lengths are metres in the world and interface units in
/// the interface; up is +Y in both.
/// </summary>
public sealed class ParticleEffect : DataAsset
{
    /// <summary>How many appear at once in the beginning.</summary>
    [Authored]
    public int Burst { get; set; }

    /// <summary>How many more appear each second.</summary>
    [Authored]
    public float Rate { get; set; }

    /// <summary>Seconds during which new ones come; 0 for ever.</summary>
    [Authored]
    public float Duration { get; set; }

    /// <summary>Seconds each of them lasts, from and to.</summary>
    [Authored]
    public Vector2 Life { get; set; } = new(0.6f, 1);

    [Authored]
    public Vector2 Speed { get; set; } = new(1, 2);

    [Authored]
    public Vector3 Direction { get; set; } = Vector3.UnitY;

    /// <summary>Degrees by which they leave the direction; 180 is everywhere.</summary>
    [Authored]
    public float Spread { get; set; } = 30;

    [Authored]
    public Vector3 Gravity { get; set; }

    /// <summary>Share of the speed lost in a second.</summary>
    [Authored]
    public float Drag { get; set; }

    /// <summary>Size of the box in which they appear.</summary>
    [Authored]
    public Vector3 Area { get; set; }

    [Authored]
    public Vector2 Size { get; set; } = new(0.05f, 0.1f);

    /// <summary>Size at the end of their life, as a share of the first.</summary>
    [Authored]
    public float EndSize { get; set; }

    /// <summary>Most degrees they turn in a second.</summary>
    [Authored]
    public float Spin { get; set; } = 180;

    [Authored]
    public List<SKColor> Colours { get; set; } = [SKColors.White];

    /// <summary>One particle of a size of one metre, for the world.</summary>
    [Authored]
    public Model? Model { get; set; }

    [Authored]
    public ParticleShape Shape { get; set; }
}
