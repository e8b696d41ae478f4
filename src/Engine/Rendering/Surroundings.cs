using System.Numerics;
using Clipcaster.Engine.Platform;
using SkiaSharp;

namespace Clipcaster.Engine.Rendering;

/// <summary>The light as it is now: the place's looks, blended by the hour.</summary>
public sealed class Surroundings
{
    readonly List<SceneLight> places = [];
    readonly List<LightVeil> veils = [];
    readonly EnvironmentLook standard = new();

    /// <summary>Hour of the day from 0 to 24. Whoever keeps the game's time sets it.</summary>
    public float Hour { get; set; } = 10.5f;

    /// <summary>The place that sets the light; null where none does.</summary>
    public SceneLight? Place => places.Count > 0 ? places[^1] : null;

    public LightValues Now { get; private set; }

    /// <summary>1 in full night.</summary>
    public float Night => Now.Night;

    /// <summary>The same by the hour alone, whatever lies over the light.</summary>
    public float NightByHour { get; private set; }

    public void Add(LightVeil veil) => veils.Add(veil);

    public void Remove(LightVeil veil) => veils.Remove(veil);

    internal void Enter(SceneLight place) => places.Add(place);

    internal void Leave(SceneLight place) => places.Remove(place);

    internal void Update(GameHost host)
    {
        var place = Place;
        if (place?.Cycle is { Moments.Count: > 0 } cycle)
        {
            var (from, to, share) = cycle.At(Hour);
            Now = from == to ? LightValues.Of(to) : LightValues.Mix(LightValues.Of(from), LightValues.Of(to), share);
        }
        else
            Now = LightValues.Of(place?.Look ?? standard);
        NightByHour = Now.Night;
        foreach (var veil in veils)
            if (veil.Share > 0)
                Now = LightValues.Mix(Now, LightValues.Of(veil.Look), Math.Min(1, veil.Share));
    }
}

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
        Night;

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
        };
}
