/*
 * Renders one picture of a RenderWorld through OpenGL, into the window or into a RenderTexture.
 * Draw resets the graphics state, takes a size and a set of shaders from the quality step, gathers
 * still and moving things, fills the shared frame data, draws the shadow map and only then the
 * visible picture, which Finish smooths, blurs and shows. The fields isFast, isBalanced,
 * worldPrograms, frame and shadow hold choices for the picture in progress, so the private methods
 * rely on that order of calls. WarmUp takes a shorter path through the same methods to get shaders
 * compiled ahead of their first real use.
 */
using System.Numerics;
using Clipcaster.Engine.Platform;

namespace Clipcaster.Engine.Rendering.Gpu;

/// <summary>Draws the world with the graphics card: the sun's shadows, then still and moving things, sky and glow.</summary>
sealed unsafe partial class WorldPainter : IWorldPainter
{
    // Low units belong to the interface library.
    public const int PictureUnit = 5,
        ShadowUnit = 6,
        ShadeUnit = 7,
        DrawnUnit = 8;

    /// <summary>The cheapest picture has about so many rows, and is stretched to fill the window.</summary>
    const float FastRows = 480;

    /// <summary>The balanced one has this share of the window's rows and columns.</summary>
    const float BalancedShare = 0.85f;

    static readonly Vector3 highlight = new(1, 0.71f, 0.19f);

    readonly GameHost host;
    readonly PictureSteps steps;
    readonly StillWorld still = new();
    readonly PictureSheets sheets = new();
    readonly GlowBatch glows = new();
    readonly SoftShade softShade = new();
    readonly uint frameBuffer = Gl.NewBuffer();
    /// <summary>
    /// One upload for each MeshData, however many instances share it. Forget and Dispose free the
    /// entries.
    /// </summary>
    readonly Dictionary<MeshData, GpuMesh> meshes = new(256);
    readonly List<(float Distance, StillGroup? Group, MeshInstance? Instance)> visible = new(256);
    readonly List<Ghost> ghosts = new(64);
    readonly InTheWay inTheWay = new();
    /// <summary>
    /// Kept between pictures to spare allocations; CastShadows empties and refills it.
    /// </summary>
    readonly List<MeshInstance> casters = new(128);
    readonly List<(float Distance, Vector4 Place, Vector4 Light)> near = [];

    // Each for still things and for bodies.
    readonly GpuProgram[] finePrograms = Pair("world.frag", "SEA", "GRAIN"),
        balancedPrograms = Pair("world.frag", "BALANCED", "SEA", "GRAIN"),
        fastPrograms = Pair("world.frag", "FAST"),
        fastLampPrograms = Pair("world.frag", "FAST", "LAMPS"),
        fastWetPrograms = Pair("world.frag", "FAST", "LAMPS", "WET"),
        countingPrograms = Pair("world.frag", "COUNTS", "SEA"),
        depthPrograms = Pair("depth.frag", "DEPTH"),
        eyeDepthPrograms = Pair("depth.frag", "DEPTH", "EYE"),
        hullPrograms = Pair("hull.frag", "HULL");
    readonly GpuProgram fineSky = new("sky.vert", "sky.frag"),
        fastSky = new("sky.vert", "sky.frag", "FAST"),
        edges = new("sky.vert", "edges.frag"),
        glow = new("glow.vert", "glow.frag");
    /// <summary>
    /// Has no buffers attached. Triangles that cover the picture are drawn by count alone, but
    /// OpenGL's core profile still wants a vertex array bound.
    /// </summary>
    readonly uint skyArray = Gl.NewVertexArray();
    SunShadow? fastShadow,
        fineShadow;
    /// <summary>
    /// Refers to one of the two maps above. GiveBackMemory may have disposed the map it still
    /// points to, so it has to be set from ShadowMap again before it is used, as Touch and
    /// CastShadows do.
    /// </summary>
    SunShadow shadow = null!;
    GpuTarget? window;

    /// <summary>The window's picture with its edges smoothed; none where samples do that.</summary>
    GpuTarget? smoothed;
    /// <summary>
    /// Built up step by step by Describe, softShade.Describe and CastShadows. Shaders see a change
    /// only after the next Send.
    /// </summary>
    FrameData frame;

    // Whether this picture is drawn in the cheapest way or the second, and with what.
    bool isFast,
        isBalanced;
    GpuProgram[] worldPrograms;
    /// <summary>
    /// The quality step for which WarmUp found its whole list ready. A change of quality makes it
    /// differ, and the search starts again.
    /// </summary>
    int warmFor = -1;
    GpuMesh? nothing;

    /// <summary>
    /// A graphics context must be current here, because the field initialisers already ask for a
    /// buffer and a vertex array.
    /// </summary>
    public WorldPainter(GameHost host)
    {
        this.host = host;
        steps = host.Get<PictureSteps>();
        worldPrograms = finePrograms;
    }

    GpuProgram Sky => isFast ? fastSky : fineSky;

    /// <summary>Makes one more shader ready; false when all are.</summary>
    public bool WarmUp()
    {
        // Draw may have left this at false for a fine photo, and Sky, Prepare and ShadowMap all go
        // by it, so it is set anew on each call.
        isFast = steps.Quality == 0;
        if (warmFor == steps.Quality)
            return false;
        // The finest is for photos too, whatever the window shows.
        GpuProgram[][] worlds =
            isFast ? [fastPrograms, fastLampPrograms, fastWetPrograms]
            : steps.Quality == 1 ? [balancedPrograms, finePrograms]
            : [finePrograms];
        // What the window needs for its next picture comes first, the variants for other weather
        // or for photos last. The blur is left out for the cheapest quality because Finish doesn't
        // blur there.
        GpuProgram[] order =
        [
            .. worlds[0],
            Sky,
            edges,
            eyeDepthPrograms[0],
            depthPrograms[0],
            glow,
            depthPrograms[1],
            eyeDepthPrograms[1],
            .. isFast ? (GpuProgram[])[] : [blur],
            .. worlds.Skip(1).SelectMany(pair => pair),
            .. hullPrograms,
        ];
        // Only one program is touched per call, so that the wait is spread over several calls. The
        // caller repeats until it gets false.
        var next = Array.Find(order, program => !program.IsReady);
        if (next == null)
            warmFor = steps.Quality;
        else
            Touch(next);
        return next != null;
    }

    /// <summary>Draws nothing with a shader: many drivers finish compiling only when one is used.</summary>
    void Touch(GpuProgram program)
    {
        TakeOver();
        var picture = Prepare(null);
        sheets.Update(host.Get<PictureAtlas>(), sharp: host.Device.UsualQuality > 0);
        shadow = ShadowMap();
        BindTextures();
        Send();
        // The shadow shaders are drawn into the shadow map and the others into the window's
        // picture, so that each is used with the kind of target it will meet later.
        if (Array.IndexOf(depthPrograms, program) >= 0)
            shadow.Bind();
        else
            picture.Bind();
        program.Use();
        Gl.BindVertexArray(skyArray);
        // These shaders make their corners from the corner number and need no mesh. The rest read
        // vertices, and get a triangle whose three corners are the same point, which covers no
        // pixel.
        if (program == Sky || program == edges || program == glow || program == blur)
            Gl.DrawArrays(Gl.Triangles, 0, 3);
        else
            (nothing ??= new GpuMesh(new MeshVertex[3], [0, 1, 2])).Draw();
        Gl.BindFramebuffer(Gl.Framebuffer, 0);
        Gl.BindVertexArray(0);
        Gl.UseProgram(0);
    }

    /// <summary>
    /// Index 0 is the plain variant for still things, index 1 the same with BONES added. Code that
    /// picks depthPrograms[0] for still groups counts on this order.
    /// </summary>
    static GpuProgram[] Pair(string fragment, params string[] switches) =>
        [new("world.vert", fragment, switches), new("world.vert", fragment, [.. switches, "BONES"])];

    /// <summary>
    /// Makes a map only when it is first wanted. A fine photo in a window of the cheapest quality
    /// therefore brings the large map into being, until GiveBackMemory drops it.
    /// </summary>
    SunShadow ShadowMap() => isFast ? fastShadow ??= new SunShadow(1024, isSoft: false) : fineShadow ??= new SunShadow(2048, isSoft: true);

    /// <summary>A window of the cheapest quality needs the large shadows only for a photo now and then.</summary>
    public void GiveBackMemory()
    {
        if (steps.Quality > 0)
            return;
        fineShadow?.Dispose();
        fineShadow = null;
    }

    /// <summary>Draws anew what only the graphics card held.</summary>
    public void ForgetPictures()
    {
        fastShadow?.Forget();
        fineShadow?.Forget();
    }

    public void Draw(RenderWorld world, Camera? camera, RenderTexture? target)
    {
        TakeOver();
        // A fine target lifts both savings, whatever the window's quality. Both flags must be set
        // before Prepare, which derives the window's size from them.
        isFast = steps.Quality == 0 && target is not { Fine: true };
        isBalanced = steps.Quality == 1 && target is not { Fine: true };
        var picture = Prepare(target);
        if (camera == null)
        {
            // Without a camera there is nothing to look from, so the picture is one plain colour,
            // but it still goes through Finish to be shown and unbound.
            picture.Begin(new(0.165f, 0.094f, 0.2f, 1));
            Finish(picture, target);
            return;
        }
        // Must come before the soft shade and the shadows: both read the groups gathered here, and
        // CastShadows compares still.Version to see whether the kept shadows still hold.
        still.Update(world.AllInstances);
        // A camera with a look of its own shows no shade of the place, and need not wait for it.
        if (camera.Look == null)
            softShade.Update(world.Surroundings.Place, still, world.IsCovered, isPhoto: target != null);
        sheets.Update(host.Get<PictureAtlas>(), sharp: host.Device.UsualQuality > 0);
        var light = camera.Look is { } own ? LightValues.Of(own) : world.Surroundings.Now;
        // Null for a camera with its own look, which then also gets the default shadow width of 20
        // and an area that follows the camera.
        var place = camera.Look == null ? world.Surroundings.Place : null;
        Describe(world, camera, light, picture);
        softShade.Describe(place, ref frame);
        bool counts = target is { Counts: true };
        // The first match wins. Of the cheapest programs the wet one is tested first because it
        // has the lamps as well: Wet 0.2 with Night 1 takes fastWetPrograms, Wet 0 with Night 1
        // takes fastLampPrograms. The test reads frame, so it stands after Describe.
        worldPrograms =
            counts ? countingPrograms
            : isBalanced ? balancedPrograms
            : !isFast ? finePrograms
            : light.Wet > 0 ? fastWetPrograms
            : light.Night > 0 || frame.Picture.Z > 0 ? fastLampPrograms
            : fastPrograms;
        CastShadows(camera, light, place);
        Send();
        BindTextures();

        if (counts)
        {
            // Starts from zero and adds up whatever each drawn fragment puts out, so a pixel ends
            // with the sum over the surfaces drawn there. Sky, ghosts and glows would spoil that
            // sum and are left out.
            picture.Begin(default);
            Gl.Enable(Gl.Blend);
            Gl.BlendEquation(Gl.AddColours);
            Gl.BlendFunc(Gl.One, Gl.One);
            DrawThings(camera, light);
            Gl.Disable(Gl.Blend);
            Finish(picture, target);
            return;
        }
        var background = camera.Background is { } colour ? new Vector4(colour.Red, colour.Green, colour.Blue, colour.Alpha) / 255 : Vector4.Zero;
        // Colour is multiplied by its alpha: red 255 with alpha 128 clears to about 0.5 red and
        // 0.5 alpha. Without a background the clear is fully transparent, and the sky is drawn
        // instead.
        picture.Begin(new Vector4(new Vector3(background.X, background.Y, background.Z) * background.W, background.W));
        DrawThings(camera, light);
        if (camera.Background == null)
            CoverPicture(Sky);
        DrawGhosts();
        DrawGlows(light);
        Finish(picture, target);
    }

    /// <summary>
    /// Call it when an instance leaves for good.
    /// </summary>
    public void Forget(MeshInstance instance)
    {
        still.Forget(instance);
        // Shared meshes are uploaded again where others still use them.
        if (meshes.Remove(instance.Mesh, out var mesh))
            mesh.Dispose();
    }

    public void Dispose()
    {
        still.Dispose();
        sheets.Dispose();
        glows.Dispose();
        softShade.Dispose();
        fastShadow?.Dispose();
        fineShadow?.Dispose();
        window?.Dispose();
        smoothed?.Dispose();
        ForgetBlur();
        nothing?.Dispose();
        foreach (var mesh in meshes.Values)
            mesh.Dispose();
        // Each program made in a field has to be listed here too. A GpuTarget that Prepare stored
        // in a RenderTexture stays with that texture and isn't freed here.
        foreach (
            var program in (GpuProgram[])
                [
                    .. finePrograms,
                    .. balancedPrograms,
                    .. countingPrograms,
                    .. fastPrograms,
                    .. fastLampPrograms,
                    .. fastWetPrograms,
                    .. depthPrograms,
                    .. hullPrograms,
                    .. eyeDepthPrograms,
                    fineSky,
                    fastSky,
                    edges,
                    glow,
                    blur,
                ]
        )
            program.Dispose();
        Gl.DeleteBuffer(frameBuffer);
        Gl.DeleteVertexArray(skyArray);
    }

    /// <summary>Sets all state this drawing relies on, whatever the interface left behind.</summary>
    static void TakeOver()
    {
        Gl.Disable(Gl.StencilTest);
        Gl.Disable(Gl.ScissorTest);
        Gl.Disable(Gl.Blend);
        Gl.Enable(Gl.DepthTest);
        Gl.Enable(Gl.CullFace);
        Gl.Enable(Gl.Multisample);
        Gl.Cull(Gl.Back);
        Gl.FrontFace(Gl.CounterClockwise);
        Gl.DepthFunc(Gl.LessOrEqual);
        Gl.DepthMask(1);
        // The masks count for clearing too: with one left off, the next clear would leave old
        // depth or colour behind.
        Gl.ColourMask(1, 1, 1, 1);
        // A sampler object bound to a unit overrides the texture's own filtering, so those the
        // interface may have left are taken off.
        foreach (uint unit in (ReadOnlySpan<uint>)[PictureUnit, ShadowUnit, ShadeUnit, DrawnUnit])
            Gl.BindSampler(unit, 0);
    }

    /// <summary>
    /// Returns the target's own picture, made on first use, or the window's, which is made again
    /// whenever its size or samples change.
    /// </summary>
    GpuTarget Prepare(RenderTexture? target)
    {
        int samples = steps.Quality >= 2 ? 4 : 0;
        if (target != null)
            return target.Gpu ??= new GpuTarget(target.Width, target.Height, target.Counts ? 0 : target.Samples);
        // A window 720 rows high gets 480 / 720, so 480 rows; at 1080 the share would be 0.44 and
        // is lifted to 0.5, so 540 rows. Math.Clamp throws if its upper bound is below the lower,
        // so steps.Share must not be under 0.5 here.
        float share =
            isFast ? Math.Clamp(FastRows / host.Device.Height, 0.5f, steps.Share)
            : isBalanced ? BalancedShare * steps.Share
            : steps.Share;
        int width = Math.Max(1, (int)(host.Device.Width * share)),
            height = Math.Max(1, (int)(host.Device.Height * share));
        if (window == null || window.Width != width || window.Height != height || window.Samples != samples)
        {
            window?.Dispose();
            smoothed?.Dispose();
            window = new GpuTarget(width, height, samples);
            // Made only where the window's picture has no samples, and replaced together with it,
            // since both must have the same size.
            smoothed = window.IsSmooth ? null : new GpuTarget(width, height, 0);
        }
        return window;
    }

    void Finish(GpuTarget picture, RenderTexture? target)
    {
        picture.End();
        if (target == null)
        {
            // Edges are smoothed before blurring, and only for the window. A RenderTexture keeps
            // its picture as End leaves it.
            var shown = smoothed == null ? picture : SmoothEdges(picture, smoothed);
            // The cheapest picture is for machines that have nothing to spare.
            if (!isFast && host.Get<RenderWorld>().Blur is var reach && reach != Vector2.Zero)
                shown = Blur(shown, reach);
            shown.Show(host.Device.Width, host.Device.Height);
        }
        // The interface draws next with the same context, so no frame buffer, vertex array or
        // program of this class stays bound.
        Gl.BindFramebuffer(Gl.Framebuffer, 0);
        Gl.BindVertexArray(0);
        Gl.UseProgram(0);
    }

    /// <summary>Far cheaper than samples where the processor draws.</summary>
    GpuTarget SmoothEdges(GpuTarget picture, GpuTarget into)
    {
        // The two targets must differ, because OpenGL can't reliably read a texture while drawing
        // into it.
        into.Bind();
        Gl.ActiveTexture(Gl.Texture0 + DrawnUnit);
        Gl.BindTexture(Gl.Texture2D, picture.Texture);
        Gl.ActiveTexture(Gl.Texture0);
        Gl.Disable(Gl.DepthTest);
        CoverPicture(edges);
        Gl.Enable(Gl.DepthTest);
        return into;
    }

    /// <summary>
    /// Sets shadow and the sun's part of frame, and fills the map. It leaves the map's frame buffer
    /// bound, so Draw calls picture.Begin only afterwards.
    /// </summary>
    void CastShadows(Camera camera, in LightValues light, SceneLight? place)
    {
        shadow = ShadowMap();
        float width = place?.ShadowWidth ?? 20;
        var centre = place?.ShadowCentre ?? Vector3.Zero;
        var eye = camera.Object.Position;
        // Far from the place's own centre, or without one, the area follows the camera.
        if (place?.ShadowCentre == null || (eye - centre).Length() > width * 2)
        {
            var ahead = camera.Object.Forward with { Y = 0 };
            // Most of the area should lie before the eye. When the camera looks almost straight up
            // or down there is no direction ahead, and the centre stays at the eye.
            centre = eye + (ahead.LengthSquared() > 0.01f ? Vector3.Normalize(ahead) : Vector3.Zero) * (width * 0.42f);
            // Rounded to steps of 2, 4 and 2 so that small movements keep the same centre and the
            // still shadows need no redrawing. With width 20, an eye at (3, 1.6, 5.5) looking
            // along +X gives (11.4, 1.6, 5.5), rounded to (12, 0, 6).
            centre = new(MathF.Round(centre.X / 2) * 2, MathF.Round(centre.Y / 4) * 4, MathF.Round(centre.Z / 2) * 2);
        }
        bool redraw = shadow.Aim(centre, light.SunFrom, width, still.Version);
        frame.SunView = shadow.View;
        frame.Eye.W = shadow.Texel;
        // Only the sun's view is needed yet; the rest is sent again with the final numbers.
        Send();
        // Both faces of a surface cast shadows, so thin sheets do so from either side. Culling
        // comes back on at the end for the visible picture.
        Gl.Disable(Gl.CullFace);
        var area = shadow.Area;
        if (redraw)
        {
            shadow.BeginStill();
            depthPrograms[0].Use();
            depthPrograms[0].Set("world", Matrix4x4.Identity);
            foreach (var group in still.Groups)
                if (group.Shadow != ShadowMode.None && group.Mesh != null && area.Sees(group.Bounds))
                    group.Mesh.Value.Draw(group.Fine);
        }
        // The cheapest way leaves the list empty, so moving things cast no shadow from this map
        // there.
        casters.Clear();
        if (!isFast)
            foreach (var instance in still.Moving)
                if (
                    instance.Shadow != ShadowMode.None
                    && instance.Vanish < 0.5f
                    && !(instance.IsCharacter && instance.Veil > 0.5f)
                    && (instance.LayerBit & camera.Layers.Bits) != 0
                    && area.Sees(instance.Bounds)
                )
                    casters.Add(instance);
        // Still shadows are kept from picture to picture and moving ones added on top, so a scene
        // at rest costs no shadow drawing at all.
        if (casters.Count == 0)
            shadow.UseStillOnly();
        else
            shadow.BeginMoving();
        foreach (var instance in casters)
            Draw(instance, depthPrograms);
        Gl.Enable(Gl.CullFace);
    }

    /// <summary>
    /// Comes after the shadow map is chosen, since it reads shadow.Texture. Unit 0 is made active
    /// again so that later binds don't replace the shadow by mistake.
    /// </summary>
    void BindTextures()
    {
        Gl.ActiveTexture(Gl.Texture0 + ShadowUnit);
        Gl.BindTexture(Gl.Texture2D, shadow.Texture);
        softShade.Bind();
        Gl.ActiveTexture(Gl.Texture0);
    }

    /// <summary>
    /// Copies the whole struct to uniform binding 0, so the layout of FrameData has to match the
    /// block that the shaders declare there, padding included.
    /// </summary>
    void Send()
    {
        Gl.BindBuffer(Gl.UniformBuffer, frameBuffer);
        fixed (FrameData* pointer = &frame)
            Gl.BufferData(Gl.UniformBuffer, sizeof(FrameData), pointer, Gl.StreamDraw);
        Gl.BindBufferBase(Gl.UniformBuffer, 0, frameBuffer);
    }
}
