/*
 * Turns an EnvironmentLook into linear colours, already multiplied by their strengths, and blends
 * two such sets. Of makes the values, Mix fades between them number by number, and PlainSky leads
 * back to one ordinary colour. Mix treats the struct as a row of floats, so each field has to stay
 * a float or be made up of floats.
 */
using System.Numerics;
using System.Runtime.InteropServices;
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
            // Averages in linear light, then applies the 1 / 2.2 power for the screen: 0.2 above
            // and 0.8 at the horizon give 0.5, which becomes 186. Clamping first keeps strong
            // horizons from overflowing the byte.
            var colour = (Zenith + Horizon) / 2;
            return new(Byte(colour.X), Byte(colour.Y), Byte(colour.Z));

            static byte Byte(float linear) => (byte)(255 * MathF.Pow(Math.Clamp(linear, 0, 1), 1 / 2.2f));
        }
    }

    public static LightValues Of(EnvironmentLook look)
    {
        var (zenith, horizon) = (look.Zenith.ToLinear(), look.Horizon.ToLinear() * look.HorizonStrength);
        // Clouds without colours of their own take them from the sky: their shade is 1.4 times a
        // mix of three parts horizon and one part zenith by day, 1 time at Night 1, and their
        // white light fades out with Night. The factor 1.25 touches only a given CloudLight.
        // SunFrom must not be zero, as it can't be normalised.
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

    /// <summary>
    /// Both arguments are copies, so writing into a leaves the caller's value alone. Blending
    /// shortens directions, (1, 0, 0) and (0, 1, 0) at 0.5 to length 0.71, hence the normalising
    /// afterwards.
    /// </summary>
    public static LightValues Mix(LightValues a, LightValues b, float share)
    {
        // The struct holds only floats, so both can be mixed number by number.
        var mixed = MemoryMarshal.Cast<LightValues, float>(new Span<LightValues>(ref a));
        var others = MemoryMarshal.Cast<LightValues, float>(new Span<LightValues>(ref b));
        for (int i = 0; i < mixed.Length; i++)
            mixed[i] = float.Lerp(mixed[i], others[i], share);
        (a.SunFrom, a.SunDisc) = (Vector3.Normalize(a.SunFrom), Vector3.Normalize(a.SunDisc));
        return a;
    }
}
