using System.Numerics;
using Clipcaster.Engine.Rendering;
using SkiaSharp;

namespace Clipcaster.Game.House;

/// <summary>A ring where the player points, and a frame around the piece there whose colour says whether it fits.</summary>
public sealed class HouseEditorMarker : Component
{
    const float Margin = 0.03f;

    [Authored]
    SceneObject ring = null!;

    /// <summary>The lines over the floor of one room.</summary>
    [Authored]
    SceneObject grid = null!;

    /// <summary>Bars of a metre's length: back, front, left, right.</summary>
    [Authored]
    List<ModelRenderer> sides = [];

    [Authored]
    SKColor focusColor,
        objectColor,
        objectColorBadPos;

    public void ShowRoom(Vector3 corner) => grid.Position = corner;

    /// <param name="pointed">The cells of the ring; null to show only the frame.</param>
    /// <param name="height">Metres above the floor of what the framed cells are on.</param>
    public void UpdateMarker(GridArea? pointed, GridArea framed, float height, bool isCarrying, bool valid)
    {
        ring.SetActive(pointed != null);
        ring.LocalPosition = HouseEditorGrid.GetMiddleOf(pointed ?? framed) + Vector3.UnitY * height;
        var middle = HouseEditorGrid.GetMiddleOf(framed) + Vector3.UnitY * height;
        var half = new Vector3(framed.width, 0, framed.height) * (HouseEditorGrid.cellSize / 2) + new Vector3(Margin, 0, Margin);
        for (int i = 0; i < sides.Count; i++)
        {
            bool isAcross = i < 2;
            sides[i].Object.LocalPosition = middle + half * (isAcross ? Vector3.UnitZ : Vector3.UnitX) * (i % 2 * 2 - 1);
            sides[i].Object.LocalScale = new Vector3(2 * (isAcross ? half.X : half.Z) + Margin, 1, 1);
            sides[i].Tint =
                !isCarrying ? focusColor
                : valid ? objectColor
                : objectColorBadPos;
        }
    }
}
