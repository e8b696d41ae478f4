using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Platform;
using SkiaSharp;

namespace Clipcaster.Engine.Rendering;

/// <summary>
/// All pictures that lie on things of the world, painted side by side onto a few large sheets, so that whole scenes
/// are drawn without a change of texture.
/// </summary>
public sealed class PictureAtlas : IHostService, IDisposable
{
    public const int Side = 2048;

    // Small copies of the sheet for distant things would otherwise mix neighbours.
    internal const int gap = 8;

    readonly List<SKBitmap> sheets = [];
    readonly Dictionary<string, PictureArea> named = [];
    readonly HashSet<(int Layer, SKRectI Place)> changed = [];
    readonly Dictionary<SKSizeI, Stack<PictureArea>> free = [];
    GameHost host = null!;
    int x = gap,
        y = gap,
        rowHeight;

    public int Layers => sheets.Count;

    void IHostService.Attach(GameHost attached) => host = attached;

    /// <summary>Paints a picture of this size in pixels and answers its place.</summary>
    public PictureArea Add(int width, int height, Action<SKCanvas> paint)
    {
        if (width > Side - 2 * gap || height > Side - 2 * gap)
            throw new ArgumentException($"A picture in the world is at most {Side - 2 * gap} pixels wide and high.");
        if (free.GetValueOrDefault(new(width, height))?.TryPop(out var left) == true)
        {
            Repaint(left, paint);
            return left;
        }
        if (x + width + gap > Side)
            (x, y, rowHeight) = (gap, y + rowHeight + gap, 0);
        if (sheets.Count == 0 || y + height + gap > Side)
        {
            sheets.Add(new SKBitmap(new SKImageInfo(Side, Side, SKColorType.Rgba8888, SKAlphaType.Premul)));
            (x, y, rowHeight) = (gap, gap, 0);
        }
        int layer = sheets.Count - 1;
        Paint(layer, new SKRectI(x, y, x + width, y + height), paint);
        var area = new PictureArea(layer, (x + 0.5f) / Side, (y + 0.5f) / Side, (x + width - 0.5f) / Side, (y + height - 0.5f) / Side);
        x += width + gap;
        rowHeight = Math.Max(rowHeight, height);
        return area;
    }

    /// <summary>Paints over a picture, such as a screen that shows something else now.</summary>
    public void Repaint(PictureArea area, Action<SKCanvas> paint) => Paint(area.Layer, PixelsOf(area), paint);

    /// <summary>Leaves the place of a picture to the next one of its size.</summary>
    public void Remove(PictureArea area)
    {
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

    /// <summary>Hands over what was painted since the last call: layer, sheet and each part that differs.</summary>
    internal void TakeChanges(Action<int, SKBitmap, SKRectI> take)
    {
        foreach (var (layer, place) in changed)
            take(layer, sheets[layer], place);
        changed.Clear();
    }

    /// <summary>Counts everything as new. The last sheet is empty below its last row.</summary>
    internal void ChangeAll()
    {
        changed.Clear();
        for (int layer = 0; layer < sheets.Count; layer++)
            changed.Add((layer, new SKRectI(0, 0, Side, layer == sheets.Count - 1 ? y + rowHeight : Side)));
    }

    public void Dispose()
    {
        foreach (var sheet in sheets)
            sheet.Dispose();
        sheets.Clear();
    }

    static SKRectI PixelsOf(PictureArea area) =>
        new((int)(area.Left * Side), (int)(area.Top * Side), (int)MathF.Ceiling(area.Right * Side), (int)MathF.Ceiling(area.Bottom * Side));

    void Paint(int layer, SKRectI place, Action<SKCanvas> paint)
    {
        using var canvas = new SKCanvas(sheets[layer]);
        canvas.ClipRect(place);
        canvas.Clear();
        canvas.Translate(place.Left, place.Top);
        paint(canvas);
        changed.Add((layer, place));
    }
}
