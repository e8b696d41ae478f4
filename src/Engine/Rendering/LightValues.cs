using System.Numerics;
using SkiaSharp;

namespace Clipcaster.Engine.Rendering;

/// <summary>A look in the numbers the shaders work with.</summary>
public record struct LightValues
{
    public Vector3 Sun,
        SunFrom,
        Sky,
        Ground,
        Rim,
        Zenith,
        Horizon,
        CloudShade,
        CloudLight,
        SunGlow,
        SunDisc,
        Fog;
    public float FogDensity,
        FogFrom,
        Exposure,
        Stars,
        Clouds,
        Wet,
        Fill,
        Night,
        Lamps;

    /// <summary>One colour for the whole view, for hosts that draw no world.</summary>
    public readonly SKColor PlainSky
    {
        get
        {
            var colour = (Zenith + Horizon) / 2;
            return new(Byte(colour.X), Byte(colour.Y), Byte(colour.Z));

            static byte Byte(float linear) => (byte)(255 * MathF.Pow(Math.Clamp(linear, 0, 1), 1 / 2.2f));
        }
    }

    public static LightValues Of(EnvironmentLook look)
    {
        var (zenith, horizon) = (look.Zenith.ToLinear(), look.Horizon.ToLinear() * look.HorizonStrength);
        return new()
        {
            Sun = look.Sun.ToLinear() * look.SunStrength,
            SunFrom = Vector3.Normalize(look.SunFrom),
            Sky = look.Sky.ToLinear() * look.SkyStrength,
            Ground = look.Ground.ToLinear() * look.GroundStrength,
            Rim = look.Rim.ToLinear() * look.RimStrength,
            Zenith = zenith,
            Horizon = horizon,
            CloudShade = look.CloudShade?.ToLinear() ?? (horizon * 0.75f + zenith * 0.25f) * (1.4f - 0.4f * look.Night),
            CloudLight = look.CloudLight?.ToLinear() * 1.25f ?? horizon * 0.5f + new Vector3(1.75f, 1.65f, 1.55f) * (1 - look.Night),
            SunGlow = look.SunGlow.ToLinear() * look.SunGlowStrength,
            SunDisc = Vector3.Normalize(look.SunDisc ?? look.SunFrom),
            Fog = look.Fog.ToLinear() * look.FogStrength,
            FogDensity = look.FogDensity,
            FogFrom = look.FogFrom,
            Exposure = look.Exposure,
            Stars = look.Stars,
            Clouds = look.Clouds ? 1 : 0,
            Wet = look.Wet,
            Fill = look.Fill,
            Night = look.Night,
            Lamps = look.Lamps,
        };
    }

    public static LightValues Mix(in LightValues a, in LightValues b, float share) =>
        new()
        {
            Sun = Vector3.Lerp(a.Sun, b.Sun, share),
            SunFrom = Vector3.Normalize(Vector3.Lerp(a.SunFrom, b.SunFrom, share)),
            Sky = Vector3.Lerp(a.Sky, b.Sky, share),
            Ground = Vector3.Lerp(a.Ground, b.Ground, share),
            Rim = Vector3.Lerp(a.Rim, b.Rim, share),
            Zenith = Vector3.Lerp(a.Zenith, b.Zenith, share),
            Horizon = Vector3.Lerp(a.Horizon, b.Horizon, share),
            CloudShade = Vector3.Lerp(a.CloudShade, b.CloudShade, share),
            CloudLight = Vector3.Lerp(a.CloudLight, b.CloudLight, share),
            SunGlow = Vector3.Lerp(a.SunGlow, b.SunGlow, share),
            SunDisc = Vector3.Normalize(Vector3.Lerp(a.SunDisc, b.SunDisc, share)),
            Fog = Vector3.Lerp(a.Fog, b.Fog, share),
            FogDensity = float.Lerp(a.FogDensity, b.FogDensity, share),
            FogFrom = float.Lerp(a.FogFrom, b.FogFrom, share),
            Exposure = float.Lerp(a.Exposure, b.Exposure, share),
            Stars = float.Lerp(a.Stars, b.Stars, share),
            Clouds = float.Lerp(a.Clouds, b.Clouds, share),
            Wet = float.Lerp(a.Wet, b.Wet, share),
            Fill = float.Lerp(a.Fill, b.Fill, share),
            Night = float.Lerp(a.Night, b.Night, share),
            Lamps = float.Lerp(a.Lamps, b.Lamps, share),
        };
}
