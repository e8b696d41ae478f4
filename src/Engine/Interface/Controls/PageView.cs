using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Interface;

/// <summary>Pages side by side, of which one fills the view. The page changes at once; the picture glides after it.</summary>
public sealed class PageView : AreaPart, IDrag, IAnimated
{
    readonly List<Area> pages = [];
    int index;
    float shown;
    bool dragging;

    /// <summary>What the pages hang on; this object if not said.</summary>
    [Authored]
    public Area? Content { get; set; }

    /// <summary>Whether the player may drag from page to page.</summary>
    [Authored]
    public bool CanDrag { get; set; } = true;

    public IReadOnlyList<Area> Pages => pages;

    public int Index
    {
        get => index;
        set => GoTo(value);
    }

    public Area? Page => index < pages.Count ? pages[index] : null;

    Area Inner => Content.OrNull() ?? Area;

    /// <summary>Puts an object behind the last page, and below the content if it is not there yet.</summary>
    public void Add(SceneObject page)
    {
        if (page.Parent != Inner.Object)
            page.SetParent(Inner.Object, keepWorldPose: false);
        pages.Add(AreaOf(page));
        Place();
    }

    /// <summary>Forgets the pages and destroys them.</summary>
    public void Clear()
    {
        foreach (var page in pages)
            if (page.Exists())
                page.Object.Destroy();
        pages.Clear();
        (index, shown) = (0, 0);
    }

    public void Next() => GoTo(index + 1);

    public void Previous() => GoTo(index - 1);

    /// <summary>Shows a page; the nearest one there is if the number is too small or too large.</summary>
    public void GoTo(int page, bool glide = true)
    {
        index = Math.Clamp(page, 0, Math.Max(0, pages.Count - 1));
        if (!glide)
            shown = index;
        Place();
        Host.Get<InterfaceStage>().Animate(this);
    }

    public void DragStarted(PointerEvent pointer) => dragging = CanDrag;

    public void Dragged(PointerEvent pointer)
    {
        if (!dragging || Area.Canvas is not { } canvas)
            return;
        shown = Math.Clamp(shown - pointer.Delta.X / canvas.Scale / MathF.Max(1, Area.Width), index - 1, index + 1);
        Place();
    }

    public void DragEnded(PointerEvent pointer)
    {
        if (!dragging)
            return;
        dragging = false;
        // A fifth of the way is meant as a turn of the page.
        GoTo(
            shown > index + 0.2f ? index + 1
            : shown < index - 0.2f ? index - 1
            : index
        );
    }

    protected override void WhenStarted()
    {
        if (pages.Count > 0)
            return;
        foreach (var child in Inner.Object.Children)
            if (child.ActiveSelf && !child.IsDestroyed)
                pages.Add(AreaOf(child));
        Place();
    }

    bool IAnimated.Animate(float seconds)
    {
        if (dragging)
            return false;
        float left = index - shown;
        shown = MathF.Abs(left) < 0.002f ? index : shown + left * (1 - MathF.Exp(-seconds * 14));
        Place();
        return shown != index;
    }

    void Place()
    {
        for (int i = 0; i < pages.Count; i++)
        {
            if (!pages[i].Exists())
                continue;
            pages[i].Anchor = Anchor.Fill;
            (pages[i].AnchorMin, pages[i].AnchorMax) = (new(i - shown, 0), new(i - shown + 1, 1));
        }
    }
}
