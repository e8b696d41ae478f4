using System.Numerics;
using Clipcaster.Engine.Interface.Drawing;
using Clipcaster.Engine.Platform;
using Clipcaster.Engine.Scenes;
using SkiaSharp;

namespace Clipcaster.Engine.Interface;

/// <summary>
/// All canvases of a running game: lays them out at the end of each frame, finds what the pointer meets, and draws
/// them onto whatever the host hands in, a window or a picture.
/// </summary>
public sealed class InterfaceStage : IHostService, IDisposable
{
    /// <summary>A canvas with an order of its own: the topmost one, or one inside it that lifts its part.</summary>
    readonly record struct Layer(Canvas Root, Canvas Own, Area Top, int Order, int Sequence);

    readonly List<Canvas> canvases = [];
    readonly List<Layer> layers = [];
    readonly List<IAnimated> animated = [];
    readonly HashSet<string> hiddenLayers = [];
    readonly Action<SKCanvas, SKRect> paint;
    GameHost host = null!;
    WarmUp? warmUp;
    Canvas? painted;
    bool layersAreOld = true;

    public InterfaceStage()
    {
        paint = Paint;
        Focus = new FocusMark(this);
    }

    /// <summary>Pixels for one canvas unit. The canvas is never smaller than 1280 by 720 units.</summary>
    public float Scale => ScaleOf(host.Device.Width, host.Device.Height);

    public Vector2 CanvasSize => new(host.Device.Width / Scale, host.Device.Height / Scale);

    /// <summary>The scale in a window of this size.</summary>
    public static float ScaleOf(int width, int height) => MathF.Min(width / Canvas.SmallestSize.X, height / Canvas.SmallestSize.Y);

    /// <summary>Counts up whenever a rectangle moved, came or went.</summary>
    public int Poses { get; private set; }

    internal bool HasCanvases => canvases.Count > 0;
    internal Sheet Screen { get; } = new();
    internal Fonts Fonts { get; } = new();
    internal Painter Painter { get; } = new();
    internal FocusMark Focus { get; }

    /// <summary>Controls that can be selected now, in no order.</summary>
    internal List<Selectable> Selectables { get; } = [];

    void IHostService.Attach(GameHost running)
    {
        host = running;
        host.On(FramePhase.Layout, EndFrame);
        host.Get<EventHub>();
    }

    /// <summary>Draws the interface over what the target shows. Give the graphics card's context for a window.</summary>
    public void Draw(SKCanvas target, GRContext? gpu = null)
    {
        Update();
        PaintSheet(Screen, null, gpu, host.Device.Width, host.Device.Height);
        if (layers.Count > 0)
            target.DrawSurface(Screen.Surface!, 0, 0);
    }

    /// <summary>
    /// Has the graphics card prepare for another kind of drawing. Call it before drawing in the first frames;
    /// false when all is ready.
    /// </summary>
    public bool WarmUp(SKCanvas target, GRContext gpu) => (warmUp ??= new WarmUp(Painter, Fonts)).Step(target, gpu);

    /// <summary>Draws a canvas that has a picture of its own; null while it has none. The number changes with the picture.</summary>
    public (SKSurface Surface, int Version)? DrawPicture(Canvas canvas, GRContext? gpu = null)
    {
        if (!canvas.IsRoot || canvas.PictureSize == default)
            return null;
        Update();
        PaintSheet(canvas.Sheet, canvas, gpu, (int)canvas.Size.X, (int)canvas.Size.Y);
        return (canvas.Sheet.Surface!, canvas.Sheet.Version);
    }

    /// <summary>Forgets what was painted, such as when the graphics card lost it.</summary>
    public void ForgetPictures()
    {
        Screen.Reset();
        foreach (var canvas in canvases)
            canvas.Sheet.Reset();
    }

    /// <summary>Shows or hides every canvas whose object is on this layer.</summary>
    public void ShowLayer(string layer, bool visible)
    {
        if (visible ? !hiddenLayers.Remove(layer) : !hiddenLayers.Add(layer))
            return;
        foreach (var canvas in canvases)
            if (canvas.Object.Layer == layer)
                canvas.Area.Redraw();
    }

    /// <summary>Whether the object lies on no hidden layer, nor anything above it.</summary>
    public bool IsOnShownLayer(SceneObject? item) => item == null || (!hiddenLayers.Contains(item.Layer) && IsOnShownLayer(item.Parent));

    /// <summary>The frontmost rectangle that the pointer can hit at this place of the window, in pixels.</summary>
    public Area? Hit(Vector2 pixel)
    {
        Update();
        for (int i = layers.Count - 1; i >= 0; i--)
            if (layers[i].Root.PictureSize == default && IsShown(layers[i]) && Hit(layers[i], pixel / layers[i].Root.Scale) is { } found)
                return found;
        return null;
    }

    /// <summary>The same on a canvas with a picture of its own, in its units.</summary>
    public Area? Hit(Canvas canvas, Vector2 point)
    {
        Update();
        for (int i = layers.Count - 1; i >= 0; i--)
            if (layers[i].Root == canvas && Hit(layers[i], point) is { } found)
                return found;
        return null;
    }

    /// <summary>
    /// The rectangle of what shows this text, or else of the object of this name, or else of what shows it among other
    /// words; for tests and films.
    /// </summary>
    public Area Find(string textOrName) =>
        FindOrNull(textOrName)
        ?? throw new InvalidOperationException(
            $"Nothing here shows or is called '{textOrName}'. There is: {string.Join(", ", host.Scenes.FindAll<Label>().Select(label => label.Text).Distinct().Take(40))}."
        );

    /// <inheritdoc cref="Find"/>
    public Area? FindOrNull(string textOrName)
    {
        Update();
        var labels = host.Scenes.FindAll<Label>();
        return labels.FindLast(label => label.Text == textOrName)?.Area
            ?? host.Scenes.FindObject(item => item.Name == textOrName && item.Get<Area>() != null)?.Get<Area>()
            ?? labels.FindLast(label => label.Text.Contains(textOrName, StringComparison.OrdinalIgnoreCase))?.Area;
    }

    /// <summary>Brings every canvas up to date at once.</summary>
    public void Update()
    {
        for (int i = 0; i < canvases.Count; i++)
            canvases[i].Update();
        if (layersAreOld)
            FindLayers();
    }

    public void Dispose()
    {
        Screen.Dispose();
        Painter.Dispose();
        Fonts.Dispose();
    }

    internal void Add(Canvas canvas)
    {
        canvases.Add(canvas);
        layersAreOld = true;
    }

    internal void Remove(Canvas canvas)
    {
        canvases.Remove(canvas);
        layersAreOld = true;
        Poses++;
    }

    internal void OrderChanged() => layersAreOld = true;

    internal void PosesChanged() => Poses++;

    internal void Damage(Canvas canvas, SKRect rect)
    {
        if (rect.IsEmpty)
            return;
        float scale = canvas.Scale;
        canvas.Sheet.Add(new SKRect(rect.Left * scale, rect.Top * scale, rect.Right * scale, rect.Bottom * scale));
    }

    /// <summary>Has the part step until it says that it is at rest.</summary>
    internal void Animate(IAnimated part)
    {
        if (!animated.Contains(part))
            animated.Add(part);
    }

    void EndFrame()
    {
        for (int i = animated.Count - 1; i >= 0; i--)
            if (!animated[i].Exists() || !animated[i].Animate(host.Clock.RealDelta))
                animated.RemoveAt(i);
        Update();
        Focus.Step(host.Clock.RealDelta);
    }

    void FindLayers()
    {
        layersAreOld = false;
        layers.Clear();
        for (int i = 0; i < canvases.Count; i++)
            foreach (var area in canvases[i].Nodes)
                if (area.parent == null)
                    layers.Add(new(canvases[i], canvases[i], area, canvases[i].Order, layers.Count));
                else if (area.layer is { OwnOrder: true } own)
                    layers.Add(new(canvases[i], own, area, own.Order, layers.Count));
        layers.Sort(static (a, b) => a.Order != b.Order ? a.Order.CompareTo(b.Order) : a.Sequence.CompareTo(b.Sequence));
    }

    bool IsShown(in Layer layer) =>
        hiddenLayers.Count == 0 || !(hiddenLayers.Contains(layer.Root.Object.Layer) || hiddenLayers.Contains(layer.Own.Object.Layer));

    static bool IsApart(Area area) => area.layer is { OwnOrder: true };

    static Area? Hit(in Layer layer, Vector2 point)
    {
        var nodes = layer.Root.Nodes;
        Area? found = null;
        // The last one drawn lies in front.
        for (int i = layer.Top.index; i < layer.Top.end; i++)
        {
            var area = nodes[i];
            if ((area != layer.Top && IsApart(area)) || area.fade is { BlocksPointer: false } or { Alpha: 0 })
                i = area.end - 1;
            else if (
                CanHit(area)
                && point.X >= area.clip.Left
                && point.X < area.clip.Right
                && point.Y >= area.clip.Top
                && point.Y < area.clip.Bottom
                && area.ContainsNow(point)
            )
                found = area;
        }
        return found;
    }

    static bool CanHit(Area area)
    {
        foreach (var graphic in area.graphics)
            if (graphic.HitTarget)
                return true;
        return false;
    }

    void PaintSheet(Sheet sheet, Canvas? only, GRContext? gpu, int width, int height)
    {
        painted = only;
        sheet.Paint(gpu, width, height, paint);
    }

    void Paint(SKCanvas canvas, SKRect part)
    {
        for (int i = 0; i < layers.Count; i++)
        {
            var layer = layers[i];
            var root = layer.Root;
            if ((painted == null ? root.PictureSize != default : root != painted) || !IsShown(layer))
                continue;
            float scale = root.Scale;
            var dirty = new SKRect(part.Left / scale, part.Top / scale, part.Right / scale, part.Bottom / scale);
            Painter.Begin(canvas, scale);
            float alpha = 1;
            Ground? ground = null;
            for (var above = layer.Top.parent; above != null; above = above.parent)
            {
                alpha *= above.fade?.Alpha ?? 1;
                ground ??= above.ground;
            }
            Painter.Ground = ground ?? Theme.OnGlass;
            if (alpha <= 0)
                continue;
            if (alpha < 1)
                Painter.BeginFade(alpha);
            Paint(layer.Top, layer.Top, dirty);
            if (alpha < 1)
                canvas.Restore();
            Focus.Draw(Painter, layer.Top, dirty);
        }
    }

    void Paint(Area area, Area top, SKRect dirty)
    {
        if (!Geometry.Touch(area.coveredWithin, dirty) || (area != top && IsApart(area)))
            return;
        float alpha = area.fade?.Alpha ?? 1;
        if (alpha <= 0)
            return;
        var canvas = Painter.Canvas;
        if (alpha < 1)
            Painter.BeginFade(alpha);
        var before = Painter.Ground;
        if (area.ground is { } ground)
            Painter.Ground = ground;
        else if (area.invertsGround)
            Painter.Ground = before.IsLight ? Theme.OnInk : Theme.OnPaper;
        if (Geometry.Touch(area.covered, dirty))
        {
            Painter.Enter(area.matrix, area.extent);
            foreach (var graphic in area.graphics)
                Draw(graphic);
        }
        bool masked = area.mask != null;
        if (masked)
        {
            canvas.Save();
            Painter.Enter(area.matrix, area.extent);
            Painter.Clip(new SKRect(0, 0, area.extent.X, area.extent.Y), area.mask!.Radius);
        }
        foreach (var child in area.children)
            Paint(child, top, dirty);
        if (masked)
            canvas.Restore();
        Painter.Ground = before;
        if (alpha < 1)
            canvas.Restore();
    }

    void Draw(Graphic graphic)
    {
        try
        {
            graphic.Draw(Painter);
        }
        catch (Exception exception)
        {
            Log.Exception(exception, graphic);
        }
    }
}

/// <summary>A part that changes by itself for a while.</summary>
interface IAnimated : IDestroyable
{
    /// <summary>Goes on by so many real seconds; false when it has come to rest.</summary>
    bool Animate(float seconds);
}
