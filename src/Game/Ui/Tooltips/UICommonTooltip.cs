using System.Numerics;
using Clipcaster.Engine.Interface;
using SkiaSharp;

namespace Clipcaster.Game.Ui;

/// <summary>A box with a few words about something, beside it and never beyond the window's edge.</summary>
public class UICommonTooltip : Component
{
    [Authored]
    protected Label? m_title,
        m_description,
        m_price;

    /// <summary>What the player can pay, and what not.</summary>
    [Authored]
    SKColor normalColor = Theme.Ink;

    [Authored]
    SKColor redColor = Theme.CoralDeep;

    Area Box => Object.GetOrAdd<Area>();

    /// <summary>Places the box beside a point of the canvas: to its right, or to its left where there is no room.</summary>
    public void SetPosition(Vector2 position, Vector2 offset)
    {
        SetPositionRight(position, offset);
        if (CheckOverflowing())
            SetPositionLeft(position, offset);
    }

    public void SetPositionRight(Vector2 position, Vector2 offset) => Place(position + offset, new Vector2(0, 0));

    public void SetPositionLeft(Vector2 position, Vector2 offset) => Place(position + offset with { X = -offset.X }, new Vector2(1, 0));

    /// <summary>Whether a part of the box lies outside of the window.</summary>
    public bool CheckOverflowing()
    {
        if (Box.Canvas is not { } canvas)
            return false;
        var bounds = Box.Bounds;
        return bounds.Left < 0 || bounds.Top < 0 || bounds.Right > canvas.Size.X || bounds.Bottom > canvas.Size.Y;
    }

    protected static void Show(Label? label, string text)
    {
        if (label.Exists())
            label.Text = text;
    }

    protected void ShowPrice(int price, bool affordable)
    {
        Show(m_price, LocaleManager.formatNumber(price));
        if (m_price.Exists())
            m_price.Colour = affordable ? normalColor : redColor;
    }

    void Place(Vector2 corner, Vector2 pivot)
    {
        var box = Box;
        var parent = box.Object.Parent?.Get<Area>();
        if (parent != null && Matrix3x2.Invert(parent.Matrix, out var inverse))
            corner = Vector2.Transform(corner, inverse);
        (box.AnchorMin, box.AnchorMax, box.Pivot, box.Position) = (Vector2.Zero, Vector2.Zero, pivot, corner);
        // At the window's lower edge it is pushed up; changing sides would not help there.
        if (box.Canvas is { } canvas)
            box.Position -= new Vector2(0, Math.Clamp(box.Bounds.Bottom - canvas.Size.Y, 0, Math.Max(0, box.Bounds.Top)));
    }
}
