using System.Numerics;

namespace Clipcaster.Engine.Rendering.Gpu;

/// <summary>Tells the shaders of the light in a picture.</summary>
sealed partial class WorldPainter
{
    void Describe(RenderWorld world, Camera camera, in LightValues light, GpuTarget picture)
    {
        var view = camera.View * camera.Projection * SunShadow.DepthFromMinusOne;
        Matrix4x4.Invert(view, out var back);
        var eye = camera.Object.Position;
        var outdoors = world.Surroundings.Outdoors;
        frame = new FrameData
        {
            ViewProjection = view,
            FromClip = back,
            Eye = new(eye, 0),
            SunFrom = new(light.SunFrom, light.Night),
            Sun = new(light.Sun, light.Exposure),
            Sky = new(light.Sky, light.Wet),
            Ground = new(light.Ground, 0),
            Rim = new(light.Rim, light.FogDensity),
            Fog = new(light.Fog, light.FogFrom),
            SunGlow = new(light.SunGlow, light.Clouds),
            Zenith = new(light.Zenith, light.Stars),
            Horizon = new(light.Horizon, light.Fill),
            CloudShade = new(light.CloudShade, (float)(host.Clock.RealTime * 0.004 % 1000)),
            CloudLight = new(light.CloudLight, light.Lamps),
            SunDisc = new(light.SunDisc, 0),
            SkyAbove = new(outdoors.Zenith * (outdoors.Exposure / light.Exposure), 0),
            SkyBelow = new(outdoors.Horizon * (outdoors.Exposure / light.Exposure), 0),
        };
        int lamps = ChooseLamps(world, eye, camera.Object.Forward, light.Night);
        int blobs = ChooseBlobs(world, eye);
        frame.Picture = new(picture.Width, picture.Height, lamps, blobs);
    }

    int ChooseLamps(RenderWorld world, Vector3 eye, Vector3 forward, float night)
    {
        near.Clear();
        foreach (var lamp in world.AllLamps)
        {
            float strength = lamp.Strength * float.Lerp(lamp.Daylight, 1, night);
            if (strength < 0.01f)
                continue;
            // What lies ahead matters more than what is behind.
            var place = lamp.Place;
            float distance = (place - eye - forward * 4).Length();
            near.Add((distance, new(place, 1 / (lamp.Range * lamp.Range)), new(lamp.Colour.ToLinear() * strength, 0)));
        }
        near.Sort(static (a, b) => a.Distance.CompareTo(b.Distance));
        int most =
            isFast ? 8
            : isBalanced ? 10
            : 16;
        int count = Math.Min(near.Count, most);
        for (int i = 0; i < count; i++)
        {
            frame.Lamps[i] = near[i].Place;
            // The last ones fade, so that none appears or goes with a jump.
            float fade = near.Count > most ? Math.Clamp((near[most].Distance - near[i].Distance) / 3, 0, 1) : 1;
            frame.LampLight[i] = near[i].Light * fade;
        }
        return count;
    }

    int ChooseBlobs(RenderWorld world, Vector3 eye)
    {
        near.Clear();
        foreach (var instance in world.AllInstances)
            if (instance.BlobRadius > 0 && instance.Visible && instance.Vanish < 0.5f && instance.Veil < 0.5f)
                near.Add(
                    (
                        (instance.World.Translation - eye).LengthSquared(),
                        new(instance.World.Translation, 1 / (instance.BlobRadius * instance.BlobRadius)),
                        default
                    )
                );
        near.Sort(static (a, b) => a.Distance.CompareTo(b.Distance));
        int count = Math.Min(near.Count, 16);
        for (int i = 0; i < count; i++)
            frame.Blobs[i] = near[i].Place;
        return count;
    }
}
