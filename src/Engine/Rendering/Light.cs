using System.Numerics;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Scenes;
using SkiaSharp;

namespace Clipcaster.Engine.Rendering;

/// <summary>A lamp that lights what is near it.</summary>
public sealed class Light : Component
{
    [Authored]
    public SKColor Colour { get; set; } = new(0xFF, 0xB0, 0x5C);

    [Authored]
    public float Strength { get; set; } = 3;

    /// <summary>Metres its light reaches.</summary>
    [Authored]
    public float Range { get; set; } = 5;

    /// <summary>Share of its strength by day; lamps usually come on with the dark.</summary>
    [Authored]
    public float Daylight { get; set; }

    /// <summary>Radius of the soft disc seen around it; 0 for none.</summary>
    [Authored]
    public float Glow { get; set; }

    /// <summary>Where the bulb sits, seen from the object.</summary>
    [Authored]
    public Vector3 Offset { get; set; }

    public Vector3 Place => Object.ToWorld(Offset);

    protected override void WhenEnabled() => Host.Get<RenderWorld>().Add(this);

    protected override void WhenDisabled() => Host.Get<RenderWorld>().Remove(this);
}
