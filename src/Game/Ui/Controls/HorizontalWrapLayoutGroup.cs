using System.Numerics;
using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.Ui;

/// <summary>Places its children like words in a paragraph, and is as high as all lines together. Aligned to Top, each line is centred.</summary>
public sealed class HorizontalWrapLayoutGroup : LayoutGroup
{
    Vector2 _spacing;

    /// <summary>Between neighbours, and between lines.</summary>
    [Authored]
    public Vector2 spacing
    {
        get => _spacing;
        set => Set(ref _spacing, value);
    }

    /// <summary>Has the layout done at the end of this frame.</summary>
    public void Recalc() => Area.LayoutChanged();

    protected override void Measure(int axis)
    {
        if (axis == 0)
        {
            float wanted = 0;
            float widest = 0;
            foreach (var item in Items)
            {
                wanted += Wanted(item, 0) + (wanted > 0 ? spacing.X : 0);
                widest = MathF.Max(widest, Wanted(item, 0));
            }
            Ask(0, widest, wanted);
            return;
        }
        float height = 0;
        foreach (var (item, place) in Lines())
            height = MathF.Max(height, place.Y + Wanted(item, 1));
        Ask(1, height, height);
    }

    protected override void Arrange(int axis)
    {
        foreach (var line in Lines().GroupBy(word => word.Place.Y))
        {
            float spare = Inside.X - line.Max(word => word.Place.X + Wanted(word.Item, 0));
            float indent = axis == 0 && Align == Anchor.Top ? spare / 2 : 0;
            foreach (var (item, place) in line)
                Place(item, axis, place[axis] + indent, Wanted(item, axis));
        }
    }

    IEnumerable<(Area Item, Vector2 Place)> Lines()
    {
        float room = Inside.X;
        var at = Vector2.Zero;
        float line = 0;
        foreach (var item in Items)
        {
            float width = Wanted(item, 0);
            if (at.X > 0 && at.X + width > room + 0.01f)
            {
                at = new Vector2(0, at.Y + line + spacing.Y);
                line = 0;
            }
            yield return (item, at);
            line = MathF.Max(line, Wanted(item, 1));
            at.X += width + spacing.X;
        }
    }
}
