using System.Numerics;
using Clipcaster.Engine.Assets;
using SkiaSharp;

namespace Clipcaster.Engine.Rendering;

/// <summary>The light of one place at one hour: sun, sky, fog and tone. Strengths are in linear light.</summary>
public sealed class EnvironmentLook : DataAsset
{
    [Authored]
    public SKColor Sun { get; set; } = SKColor.Parse("#FFE2B4");

    [Authored]
    public float SunStrength { get; set; } = 2;

    /// <summary>Towards the sun.</summary>
    [Authored]
    public Vector3 SunFrom { get; set; } = new(-0.42f, 0.72f, 0.55f);

    /// <summary>Light from above.</summary>
    [Authored]
    public SKColor Sky { get; set; } = SKColor.Parse("#BFD6FF");

    [Authored]
    public float SkyStrength { get; set; } = 0.95f;

    /// <summary>Light thrown back from below.</summary>
    [Authored]
    public SKColor Ground { get; set; } = SKColor.Parse("#F5C6A6");

    [Authored]
    public float GroundStrength { get; set; } = 0.62f;

    [Authored]
    public SKColor Rim { get; set; } = SKColor.Parse("#FFE9CC");

    [Authored]
    public float RimStrength { get; set; } = 0.6f;

    /// <summary>Colours of the sky overhead and above the horizon.</summary>
    [Authored]
    public SKColor Zenith { get; set; } = SKColor.Parse("#3F9BE8");

    [Authored]
    public SKColor Horizon { get; set; } = SKColor.Parse("#D6EEFB");

    [Authored]
    public float HorizonStrength { get; set; } = 1;

    /// <summary>Colours of the clouds' shade and light; none follow the sky.</summary>
    [Authored]
    public SKColor? CloudShade { get; set; }

    [Authored]
    public SKColor? CloudLight { get; set; }

    /// <summary>Glow of the sky around the sun.</summary>
    [Authored]
    public SKColor SunGlow { get; set; } = SKColor.Parse("#FFE0B0");

    [Authored]
    public float SunGlowStrength { get; set; } = 0.35f;

    /// <summary>Where the sun's disc hangs when it should be seen elsewhere than its light comes from.</summary>
    [Authored]
    public Vector3? SunDisc { get; set; }

    [Authored]
    public SKColor Fog { get; set; } = SKColor.Parse("#CFE4F5");

    [Authored]
    public float FogStrength { get; set; } = 1;

    [Authored]
    public float FogDensity { get; set; } = 0.01f;

    /// <summary>Metres before the fog begins.</summary>
    [Authored]
    public float FogFrom { get; set; } = 10;

    [Authored]
    public float Exposure { get; set; } = 1;

    [Authored]
    public float Stars { get; set; }

    [Authored]
    public bool Clouds { get; set; } = true;

    /// <summary>How much lamps mirror in glossy ground.</summary>
    [Authored]
    public float Wet { get; set; }

    /// <summary>Light characters get from the viewer's side.</summary>
    [Authored]
    public float Fill { get; set; } = 0.22f;

    /// <summary>1 when lamps and lit windows are fully on.</summary>
    [Authored]
    public float Night { get; set; }

    /// <summary>0 when lampshades stay dark all the same.</summary>
    [Authored]
    public float Lamps { get; set; } = 1;
}
