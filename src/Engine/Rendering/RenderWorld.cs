using System.Numerics;
using Clipcaster.Engine.Platform;
using SkiaSharp;

namespace Clipcaster.Engine.Rendering;

/// <summary>Everything that can be seen of a running game's world, whether or not a graphics card draws it.</summary>
public sealed class RenderWorld : IHostService, IDisposable
{
    /// <summary>
    /// Seconds. A new place is built behind its cover in frames that the game's clock still counts in full, so that the work
    /// passes within the door's waits and not on top of them.
    /// </summary>
    const double BuildingInAFrame = 0.12;

    /// <summary>The share of a frame's time after which it leaves slow work to the next.</summary>
    const double SlowWorkInAFrame = 0.15;

    readonly List<MeshInstance> instances = [];
    readonly List<Camera> cameras = [];
    readonly List<Light> lamps = [];
    readonly List<IDrawn> drawn = [];
    readonly List<(Gpu.Frustum View, Vector3 Eye, float Lens, bool IsWindow)> views = [];
    GameHost host = null!;
    int drawnChanges;
    long busyFrame = -1;
    double busySince;
    long drawnFrame;

    /// <summary>Sun, sky, fog and the hour they follow.</summary>
    public Surroundings Surroundings { get; private set; } = null!;
    public IReadOnlyList<MeshInstance> Instances => instances;
    public IReadOnlyList<Light> Lamps => lamps;

    /// <summary>Counts up whenever an instance comes or goes, or a body is dressed.</summary>
    public int Changes { get; internal set; }

    /// <summary>Whether pictures show anything; without a graphics card they are plain.</summary>
    public bool IsDrawn => Painter != null;

    /// <summary>
    /// Something hides the whole window. The world is then drawn only after it has changed, to be ready when it shows.
    /// </summary>
    public bool IsCovered { get; set; }

    /// <summary>How far the window's picture is blurred, as shares of its width and height. The cheapest quality leaves it sharp.</summary>
    public Vector2 Blur { get; set; }

    /// <summary>The camera whose picture fills the window.</summary>
    public Camera? MainCamera
    {
        get
        {
            Camera? best = null;
            foreach (var camera in cameras)
                if (camera.Target == null && (best == null || camera.Order > best.Order))
                    best = camera;
            return best;
        }
    }

    internal List<MeshInstance> AllInstances => instances;
    internal List<Light> AllLamps => lamps;

    /// <summary>Bodies that stay in the picture wherever they stand.</summary>
    internal List<Animation.Skeleton> Solid { get; } = new(4);
    internal IWorldPainter? Painter { get; set; }

    /// <summary>The interface's way to the graphics card, where there is one.</summary>
    internal GRContext? Interface { get; set; }

    void IHostService.Attach(GameHost attached)
    {
        host = attached;
        Surroundings = new Surroundings();
        host.On(FramePhase.Draw, Draw);
    }

    public void Add(MeshInstance instance)
    {
        instances.Add(instance);
        Changes++;
    }

    public void Remove(MeshInstance instance)
    {
        int index = instances.IndexOf(instance);
        if (index < 0)
            return;
        instances[index] = instances[^1];
        instances.RemoveAt(instances.Count - 1);
        Painter?.Forget(instance);
        Changes++;
    }

    /// <summary>The picture of the main camera as it would fill a window of this size, without the interface.</summary>
    public SKBitmap TakePicture(int width, int height, Camera? camera = null)
    {
        camera ??= MainCamera;
        // Twice as large first, for smooth edges.
        var picture = new RenderTexture(width * 2, height * 2) { Samples = width * height > 400 * 400 ? 0 : 4 };
        if (camera != null)
        {
            var before = camera.Target;
            camera.Target = picture;
            Surroundings.Update();
            if (Painter != null)
                Refresh(camera);
            Paint(camera);
            camera.Target = before;
        }
        var pixels = picture.Read(width, height);
        picture.Destroy();
        return pixels;
    }

    /// <summary>The picture for drawing it in the interface, without a copy where the graphics card holds it.</summary>
    public SKImage ImageOf(RenderTexture picture)
    {
        if (picture.Gpu is { } target && Interface != null)
        {
            using var texture = new GRBackendTexture(target.Width, target.Height, false, new GRGlTextureInfo(Gpu.Gl.Texture2D, target.Texture, Gpu.Gl.Rgba8));
            if (SKImage.FromTexture(Interface, texture, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888) is { } image)
                return image;
        }
        using var pixels = picture.Read();
        return SKImage.FromBitmap(pixels);
    }

    internal void Add(Camera camera) => cameras.Add(camera);

    internal void Remove(Camera camera) => cameras.Remove(camera);

    internal void Add(IDrawn thing) => drawn.Add(thing);

    internal void Remove(IDrawn thing) => drawn.Remove(thing);

    /// <summary>
    /// How near the closest camera is that draws now and may see this room, or a shadow out of it; infinite when none
    /// does. A long lens brings things nearer. Holds during a refresh.
    /// </summary>
    internal float NearestView(in Bounds room)
    {
        var wider = room.Grown(1.5f);
        float nearest = float.PositiveInfinity;
        foreach (var (view, eye, lens, _) in views)
            if (view.Sees(wider))
                nearest = MathF.Min(nearest, Vector3.Distance(eye, room.Centre) * lens);
        return nearest;
    }

    /// <summary>
    /// Whether another piece of slow work for what stands in this room may be done now. The window gets at least one in a
    /// frame; any other picture may be the only one of its kind, and gets all it shows. Holds during a refresh.
    /// </summary>
    internal bool HasTimeFor(in Bounds room)
    {
        // A film leaves out most frames; the first one after a gap has to catch up.
        bool catchesUp = drawnFrame < host.Clock.Frame - 1;
        foreach (var (view, _, _, isWindow) in views)
            if ((catchesUp || !isWindow) && view.Sees(room))
                return true;
        double now = host.Clock.Stopwatch();
        bool isFirst = busyFrame != host.Clock.Frame;
        if (isFirst)
            (busyFrame, busySince) = (host.Clock.Frame, now);
        return isFirst || now - busySince < host.Clock.RealDelta * SlowWorkInAFrame;
    }

    internal void Add(Light lamp) => lamps.Add(lamp);

    internal void Remove(Light lamp) => lamps.Remove(lamp);

    void Draw()
    {
        Surroundings.Update();
        bool isHidden = IsCovered && drawnChanges == Changes;
        bool isUnseen = IsCovered && cameras.TrueForAll(static camera => camera.Target == null);
        // Once for all cameras: what one of them does not see may stand before another.
        if (Painter != null && !(isHidden && isUnseen) && !Refresh(seconds: isUnseen ? BuildingInAFrame : double.PositiveInfinity))
            return;
        drawnFrame = host.Clock.Frame;
        foreach (var camera in cameras)
            Paint(camera);
        if (isHidden)
            return;
        drawnChanges = Changes;
        Painter?.Draw(this, MainCamera, null);
    }

    void Paint(Camera camera)
    {
        if (camera.Target is not { IsDestroyed: false } target)
            return;
        if (Painter == null)
            target.Plain = camera.Background ?? Surroundings.Now.PlainSky;
        else
            Painter.Draw(this, camera, target);
        target.Version++;
    }

    /// <summary>False when the time ran out; the next call passes quickly over what is done.</summary>
    bool Refresh(Camera? only = null, double seconds = double.PositiveInfinity)
    {
        double end = host.Clock.Stopwatch() + seconds;
        views.Clear();
        if (only != null)
            AddView(only);
        foreach (var camera in cameras)
            if (only == null && (camera.Target != null || camera == MainCamera))
                AddView(camera);
        for (int i = 0; i < drawn.Count; i++)
        {
            drawn[i].Refresh(this);
            if (double.IsFinite(end) && host.Clock.Stopwatch() > end)
                return false;
        }
        return true;

        void AddView(Camera camera) =>
            views.Add((new Gpu.Frustum(camera.View * camera.Projection), camera.Object.Position, camera.Lens, camera.Target == null));
    }

    public void Dispose() => Painter?.Dispose();
}

/// <summary>A component that keeps its <see cref="MeshInstance"/> up to date.</summary>
interface IDrawn
{
    /// <summary>Takes over what changed since the last picture. Only called where the world is drawn.</summary>
    void Refresh(RenderWorld world);
}

/// <summary>Draws the world; only a host with a window has one.</summary>
interface IWorldPainter : IDisposable
{
    /// <summary>Draws into the target, or into the window without one.</summary>
    void Draw(RenderWorld world, Camera? camera, RenderTexture? target);

    void Forget(MeshInstance instance);
}
