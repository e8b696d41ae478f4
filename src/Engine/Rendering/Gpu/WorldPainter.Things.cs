using System.Numerics;
using System.Runtime.InteropServices;

namespace Clipcaster.Engine.Rendering.Gpu;

/// <summary>Draws what a viewer sees: solid things, the sky, what is seen through, and the glow of lamps.</summary>
sealed partial class WorldPainter
{
    // Metres, through a usual lens, from which coarse shapes will do.
    const float Far = 16,
        FarWhenFast = 9;

    /// <summary>Metres within which leaves show; beyond they are only a few pixels wide, and such triangles cost most.</summary>
    const float LeavesUntil = 24;

    void DrawThings(Camera camera, in LightValues light)
    {
        var eye = camera.Object.Position;
        float seconds = camera.Target == null ? host.Clock.RealDelta : 0;
        var viewer = new Viewer(
            new Frustum(frame.ViewProjection),
            eye,
            (isFast ? FarWhenFast : Far) / camera.Lens,
            isFast ? 0 : LeavesUntil / camera.Lens,
            camera.Focus,
            camera.Foreground,
            seconds,
            inTheWay
        );
        if (seconds > 0)
            inTheWay.BeginPicture();
        uint layers = camera.Layers.Bits;
        visible.Clear();
        ghosts.Clear();
        glows.Clear();
        foreach (var group in still.Groups)
        {
            group.Look(eye, seconds);
            if (group.Shadow == ShadowMode.Only || group.Mesh == null || group.Vanish >= 1 || (group.Layer & layers) == 0 || !viewer.Sees(group.Bounds))
                continue;
            group.Choose(viewer, ghosts);
            visible.Add((viewer.Distance(group.Bounds), group, null));
            foreach (ref readonly var disc in CollectionsMarshal.AsSpan(group.Glows))
                glows.Add(disc, light.Night);
        }
        foreach (var instance in still.Moving)
        {
            var room = instance.Bounds;
            if (
                instance.Shadow == ShadowMode.Only
                || (instance.LayerBit & layers) == 0
                || instance.Vanish >= 1
                || (instance.Cutaway && Vector4.Dot(instance.Front, new(eye, 1)) < 0)
                || !viewer.Sees(room)
            )
                continue;
            float presence = (1 - instance.Vanish) * viewer.Presence(instance, room);
            if (presence <= 0)
                continue;
            if (presence < 1)
                ghosts.Add(new(presence, null, default, instance));
            else
                visible.Add((viewer.Distance(room), null, instance));
            foreach (var disc in instance.Mesh.Glows)
                glows.Add(disc with { Centre = Vector3.Transform(disc.Centre, instance.World) }, light.Night);
        }
        // Nearest first, so that hidden parts are not painted.
        visible.Sort(static (a, b) => a.Distance.CompareTo(b.Distance));
        // Depths are quick and light is slow: find first what is seen at all, or streets are painted three times over. For a processor that
        // draws, far groups hide too little to repay it.
        Gl.ColourMask(0, 0, 0, 0);
        foreach (var (distance, group, _) in visible)
            if (group != null && (!isFast || distance < FarWhenFast))
                Draw(group, eyeDepthPrograms[0]);
        Gl.ColourMask(1, 1, 1, 1);
        foreach (var (_, group, instance) in visible)
            if (group != null)
                Draw(group, worldPrograms[0]);
            else
                Draw(instance!, worldPrograms);
        Gl.Cull(Gl.Front);
        foreach (var (_, _, instance) in visible)
            if (instance is { Highlighted: true })
                Draw(instance, hullPrograms);
        Gl.Cull(Gl.Back);
    }

    /// <summary>Draws what is seen through over the finished picture: first where it is, then as much of it as shows.</summary>
    void DrawGhosts()
    {
        if (ghosts.Count == 0)
            return;
        Gl.ColourMask(0, 0, 0, 0);
        foreach (var ghost in ghosts)
            Draw(ghost, eyeDepthPrograms);
        Gl.ColourMask(1, 1, 1, 1);
        Gl.Enable(Gl.Blend);
        Gl.BlendEquation(Gl.AddColours);
        Gl.BlendFunc(Gl.FixedAlpha, Gl.OneMinusFixedAlpha);
        foreach (var ghost in ghosts)
        {
            Gl.BlendColour(0, 0, 0, ghost.Presence);
            Draw(ghost, worldPrograms);
        }
        Gl.Disable(Gl.Blend);
    }

    void Draw(in Ghost ghost, GpuProgram[] programs)
    {
        if (ghost.Thing != null)
        {
            Draw(ghost.Thing, programs);
            return;
        }
        UseForStill(programs[0]);
        ghost.Group!.Mesh!.Value.Draw(ghost.Run);
    }

    /// <summary>Draws what the viewer sees of a group.</summary>
    static void Draw(StillGroup group, GpuProgram program)
    {
        UseForStill(program);
        foreach (var run in group.Runs)
            group.Mesh!.Value.Draw(run);
    }

    static void UseForStill(GpuProgram program)
    {
        program.Use();
        program.Set("world", Matrix4x4.Identity);
        program.Set("tint", Vector4.One);
        program.Set("nature", Vector4.Zero);
    }

    void Draw(MeshInstance instance, GpuProgram[] programs)
    {
        var program = programs[instance.Bones != null ? 1 : 0];
        program.Use();
        program.Set("world", instance.World);
        // A mirrored thing shows its triangles the other way around.
        Gl.FrontFace(instance.World.GetDeterminant() < 0 ? Gl.Clockwise : Gl.CounterClockwise);
        if (instance.Bones != null)
        {
            program.Set("bones", instance.Bones);
            var own = instance.Picture;
            program.Set("ownPicture", new Vector4(own.Left, own.Top, own.Right - own.Left, own.Bottom - own.Top));
            program.Set("ownSheet", new Vector4(own.Layer));
        }
        if (programs == worldPrograms)
        {
            var tint = instance.Tint;
            program.Set("tint", new Vector4(tint.Red, tint.Green, tint.Blue, 255) / 255);
            program.Set("nature", new Vector4(instance.IsCharacter ? 1 : 0, instance.IsFlat ? 1 : 0, 0, 0));
        }
        else if (programs == hullPrograms)
            program.Set("hull", new Vector4(frame.Picture.Y / 720 * 2, highlight.X, highlight.Y, highlight.Z));
        var shape = programs == depthPrograms ? instance.ShadowMesh ?? instance.Mesh : instance.Mesh;
        if (!meshes.TryGetValue(shape, out var mesh))
            meshes[shape] = mesh = new GpuMesh(shape);
        mesh.Draw();
        Gl.FrontFace(Gl.CounterClockwise);
    }

    void CoverPicture(GpuProgram program)
    {
        program.Use();
        Gl.Disable(Gl.CullFace);
        Gl.BindVertexArray(skyArray);
        Gl.DrawArrays(Gl.Triangles, 0, 3);
        Gl.Enable(Gl.CullFace);
    }

    void DrawGlows(in LightValues light)
    {
        foreach (var lamp in host.Get<RenderWorld>().AllLamps)
            if (lamp.Glow > 0)
                glows.Add(new GlowDisc(lamp.Place, lamp.Glow, lamp.Colour.ToLinear() * (0.12f * lamp.Strength), NightOnly: lamp.Daylight == 0), light.Night);
        if (glows.Count == 0)
            return;
        Gl.DepthMask(0);
        Gl.Enable(Gl.Blend);
        Gl.BlendEquation(Gl.AddColours);
        Gl.BlendFunc(Gl.One, Gl.One);
        Gl.Disable(Gl.CullFace);
        glow.Use();
        glows.Draw();
        Gl.Enable(Gl.CullFace);
        Gl.Disable(Gl.Blend);
        Gl.DepthMask(1);
    }
}
