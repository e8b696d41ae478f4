using System.Numerics;
using Clipcaster.Engine.Cameras;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Characters;
using SkiaSharp;

namespace Clipcaster.Game.Ui;

/// <summary>What floats over the world, those first that make way for nothing behind them.</summary>
public enum SignRank
{
    Hints,
    Speech,
    Marker,
    Trend,

    /// <summary>Stays exactly at its place, and others don't make way for it.</summary>
    Apart,
}

/// <summary>
/// Gives everything that floats over the world its place, anew in each frame: clear of the HUD and of each other, and as
/// far as possible of faces and bodies.
/// </summary>
sealed class SignLayout : IHostService
{
    /// <summary>Metres, from where signs stand over a head to the chin and to the feet, and across a face and a body.</summary>
    const float Chin = 0.8f,
        Face = 0.6f,
        Height = 1.9f,
        Width = 0.5f;

    /// <summary>Pixels for each metre from which on a face can be made out.</summary>
    const float Clear = 60;

    readonly TakenRoom room = new();

    /// <summary>The signs, sorted by rank and then by age.</summary>
    readonly List<UIWorldPosition> signs = new(32);

    void IHostService.Attach(GameHost host) => host.Get<CameraDirectory>().Moved += PlaceAll;

    public void Add(UIWorldPosition sign)
    {
        int at = signs.Count;
        while (at > 0 && signs[at - 1].Rank > sign.Rank)
            at--;
        signs.Insert(at, sign);
    }

    public void Remove(UIWorldPosition sign) => signs.Remove(sign);

    void PlaceAll()
    {
        if (signs.Count == 0 || Camera.Main is not { } camera || signs[0].Get<Area>()?.Canvas is not { Size: var window })
            return;
        room.Clear();
        UIManager.get.uiHUD.OrNull()?.AddTo(room);
        if (PlayerManager.get.CharacterBase.OrNull() is { IsHiding: false } player)
            AddPerson(player.Crown);
        using var present = new Snapshot<UIWorldPosition>(signs);
        foreach (var sign in present)
        {
            if (sign is { IsOverHead: true, PivotWorldPoint: { } crown })
                AddPerson(crown);
            if (sign.KeptClear is { IsActive: true } picture)
                room.Add(picture.Bounds, Worth.Arrow, margin: 4);
        }
        foreach (var sign in present)
            if (sign.IsActive)
                sign.Place(camera, room);

        void AddPerson(Vector3 crown)
        {
            var (top, feet) = (camera.WorldToViewport(crown), camera.WorldToViewport(crown - Vector3.UnitY * Height));
            if (top.Z < 0 || feet.Z < 0)
                return;
            float metre = (feet.Y - top.Y) * window.Y / Height;
            var (x, y) = (top.X * window.X, top.Y * window.Y);
            // Far away, a face is not to be made out.
            room.Add(SKRect.Create(x - metre * Face / 2, y, metre * Face, metre * Chin), Worth.Face * MathF.Min(1, metre / Clear), margin: 0);
            room.AddByShare(SKRect.Create(x - metre * Width / 2, y + metre * Chin, metre * Width, metre * (Height - Chin)), Worth.Body);
        }
    }
}
