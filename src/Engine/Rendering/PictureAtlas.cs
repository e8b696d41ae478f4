using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Platform;
using SkiaSharp;

namespace Clipcaster.Engine.Rendering;

/// <summary>
/// All pictures that lie on things of the world, painted side by side onto a few large sheets, so that whole scenes
/// are drawn without a change of texture. Only the graphics card holds the sheets; here it is noted how each picture is painted.
/// </summary>
public sealed class PictureAtlas : IHostService, IDisposable
{
    public const int Side = 2048;

    // Small copies of the sheet for distant things would otherwise mix neighbours.
    internal const int gap = 8;

    readonly Dictionary<PictureArea, Painting> pictures = [];
    readonly Dictionary<string, PictureArea> named = [];
    readonly HashSet<PictureArea> changed = new(64);
    readonly Dictionary<SKSizeI, Stack<PictureArea>> free = [];
    readonly List<Row> rows = [];
    GameHost host = null!;

    /// <summary>Pictures of about one height, side by side.</summary>
    sealed record Row(int Layer, int Top, int Height)
    {
        public int End { get; set; } = gap;
    }

    /// <param name="Recorded">What <paramref name="Paint"/> plays back, if it does not paint by itself.</param>
    readonly record struct Painting(Action<SKCanvas> Paint, SKPicture? Recorded);

    public int Layers { get; private set; }

    void IHostService.Attach(GameHost attached) => host = attached;

    /// <summary>Paints a picture of this size in pixels and answers its place.</summary>
    public PictureArea Add(int width, int height, Action<SKCanvas> paint)
    {
        var area = FindPlace(width, height);
        using var recorder = new SKPictureRecorder();
        paint(recorder.BeginRecording(SKRect.Create(width, height)));
        var recorded = recorder.EndRecording();
        pictures[area] = new(canvas => canvas.DrawPicture(recorded), recorded);
        Change(area);
        return area;
    }

    /// <summary>For a picture that changes all the time: nothing is noted, and it is asked to paint after each <see cref="Change"/>.</summary>
    internal PictureArea AddChanging(int width, int height, Action<SKCanvas> paint)
    {
        var area = FindPlace(width, height);
        pictures[area] = new(paint, null);
        Change(area);
        return area;
    }

    internal void Change(PictureArea area) => changed.Add(area);

    /// <summary>Leaves the place of a picture to the next one of its size.</summary>
    public void Remove(PictureArea area)
    {
        if (pictures.Remove(area, out var picture))
            picture.Recorded?.Dispose();
        changed.Remove(area);
        var size = PixelsOf(area).Size;
        if (!free.TryGetValue(size, out var places))
            free[size] = places = [];
        places.Push(area);
    }

    /// <summary>The drawing of this name, painted when first asked for.</summary>
    public PictureArea Find(string name)
    {
        if (named.TryGetValue(name, out var area))
            return area;
        var drawing = host.Assets.Load<Drawing>(name);
        if (drawing == null)
            Log.Error($"There is no drawing '{name}'.{ContentError.Suggest(name, host.Assets.Names)}");
        area = drawing == null ? PictureArea.None : Add((int)drawing.Size.X, (int)drawing.Size.Y, drawing.Paint);
        return named[name] = area;
    }

    /// <summary>Hands over each picture painted since the last call, with its layer, its place (the clear gap around it included) and its size.</summary>
    internal void TakeChanges(Action<int, SKRectI, SKSizeI, Action<SKCanvas>> take)
    {
        foreach (var area in changed)
        {
            var place = PixelsOf(area);
            take(area.Layer, SKRectI.Inflate(SKRectI.Create(place.Location, RoomFor(place.Size)), gap, gap), place.Size, pictures[area].Paint);
        }
        changed.Clear();
    }

    /// <summary>Counts everything as new.</summary>
    internal void ChangeAll() => changed.UnionWith(pictures.Keys);

    public void Dispose()
    {
        foreach (var picture in pictures.Values)
            picture.Recorded?.Dispose();
        pictures.Clear();
    }

    PictureArea FindPlace(int width, int height)
    {
        if (width > Side - 2 * gap || height > Side - 2 * gap)
            throw new ArgumentException($"A picture in the world is at most {Side - 2 * gap} pixels wide and high.");
        if (free.GetValueOrDefault(new(width, height))?.TryPop(out var left) == true)
            return left;
        var room = RoomFor(new(width, height));
        var row = RowFor(room);
        var (x, y) = (row.End, row.Top);
        row.End += room.Width + gap;
        return new PictureArea(row.Layer, (x + 0.5f) / Side, (y + 0.5f) / Side, (x + width - 0.5f) / Side, (y + height - 0.5f) / Side);
    }

    /// <summary>The lowest row that has room and is not much too high, or else a new one on the first sheet that has room for that.</summary>
    Row RowFor(SKSizeI room)
    {
        var fitting = rows.Where(row => row.Height >= room.Height && row.Height <= room.Height * 3 / 2 && row.End + room.Width + gap <= Side);
        if (fitting.MinBy(row => row.Height) is { } found)
            return found;
        for (int layer = 0; ; layer++)
        {
            int top = gap + rows.Where(row => row.Layer == layer).Sum(row => row.Height + gap);
            if (top + room.Height + gap > Side)
                continue;
            Layers = Math.Max(Layers, layer + 1);
            rows.Add(new Row(layer, top, room.Height));
            return rows[^1];
        }
    }

    /// <summary>Pictures begin and end on whole dots of the smallest copy, so that each can be replaced without its neighbours.</summary>
    static SKSizeI RoomFor(SKSizeI size) => new((size.Width + gap - 1) / gap * gap, (size.Height + gap - 1) / gap * gap);

    static SKRectI PixelsOf(PictureArea area) =>
        new((int)(area.Left * Side), (int)(area.Top * Side), (int)MathF.Ceiling(area.Right * Side), (int)MathF.Ceiling(area.Bottom * Side));
}
