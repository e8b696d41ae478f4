using System.Numerics;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Ui;
using Material.Icons;
using SkiaSharp;

namespace Clipcaster.Game.House;

/// <summary>An arrow above the marker or its piece. The marker lies on the floor, where any bed or cupboard hides it; the arrow is always seen.</summary>
public sealed class UIHousingPin : Component
{
    /// <summary>Metres above what it points at.</summary>
    const float Clearance = 0.25f;

    [Authored]
    Panel disc = null!;

    [Authored]
    SKColor focusColor,
        objectColor,
        objectColorBadPos;

    HouseEditor? editor;

    public void PointAtMarker(HouseEditor home)
    {
        editor = home;
        disc.Colour =
            home.SelectItem == null ? focusColor
            : home.Hand.Fits ? objectColor
            : objectColorBadPos;
        // For players who can't tell the red from the green.
        bool isRefused = home.SelectItem != null && !home.Hand.Fits && home.Hand.MakingWay == null;
        disc.Get<Icon>()!.Glyph = isRefused ? MaterialIconKind.CloseThick : MaterialIconKind.ArrowDownBold;
    }

    /// <summary>A piece in hand is still rising or gliding after the marker has moved.</summary>
    protected override void EachFrame()
    {
        if (editor == null)
            return;
        var point = editor.Object.Position + HouseEditorGrid.GetMiddleOf(editor.Hand.Area);
        foreach (var renderer in editor.FocusItem?.Object.GetAllInChildren<ModelRenderer>() ?? [])
            point.Y = MathF.Max(point.Y, renderer.Bounds.Max.Y);
        Get<UIWorldPosition>()!.PivotWorldPoint = point + Vector3.UnitY * Clearance;
    }
}
