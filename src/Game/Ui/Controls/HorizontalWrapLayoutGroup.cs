using System.Numerics;
using System.Runtime.InteropServices;
using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.Ui;

/// <summary>Places its children like words in a paragraph, and is as high as all lines together. Aligned to Top, each line is centred.</summary>
public sealed class HorizontalWrapLayoutGroup : LayoutGroup
{
    readonly List<(Area Item, Vector2 Place)> words = [];
    Vector2 _spacing;

    /// <summary>The space between neighbours and between lines.</summary>
    [Authored]
    public Vector2 spacing
    {
        get => _spacing;
        set => Set(ref _spacing, value);
    }

    /// <summary>What would be wider asks only for the room of lines that are about equally long; 0 for no limit.</summary>
    [Authored]
    float mostWidth;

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
            Ask(0, widest, mostWidth > 0 && wanted > mostWidth ? EvenWidth((int)MathF.Ceiling(wanted / mostWidth)) : wanted);
            return;
        }
        float height = 0;
        foreach (var (item, place) in Lines())
            height = MathF.Max(height, place.Y + Wanted(item, 1));
        Ask(1, height, height);
    }

    protected override void Arrange(int axis)
    {
        var rest = CollectionsMarshal.AsSpan(Lines());
        while (rest.Length > 0)
        {
            int count = 1;
            while (count < rest.Length && rest[count].Place.Y == rest[0].Place.Y)
                count++;
            float spare = Inside.X - rest[count - 1].Place.X - Wanted(rest[count - 1].Item, 0);
            float indent = axis == 0 && Align == Anchor.Top ? spare / 2 : 0;
            foreach (var (item, place) in rest[..count])
                Place(item, axis, place[axis] + indent, Wanted(item, axis));
            rest = rest[count..];
        }
    }

    /// <summary>The width at which as many items stand in each line.</summary>
    float EvenWidth(int lines)
    {
        int each = (Items.Count + lines - 1) / lines;
        float longest = 0;
        for (int first = 0; first < Items.Count; first += each)
        {
            float line = -spacing.X;
            for (int i = first; i < Math.Min(first + each, Items.Count); i++)
                line += Wanted(Items[i], 0) + spacing.X;
            longest = MathF.Max(longest, line);
        }
        return longest;
    }

    List<(Area Item, Vector2 Place)> Lines()
    {
        words.Clear();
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
            words.Add((item, at));
            line = MathF.Max(line, Wanted(item, 1));
            at.X += width + spacing.X;
        }
        return words;
    }
}
