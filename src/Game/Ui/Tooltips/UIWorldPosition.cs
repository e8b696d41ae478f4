using System.Numerics;
using Clipcaster.Engine.Cameras;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Characters;
using SkiaSharp;

namespace Clipcaster.Game.Ui;

/// <summary>Keeps an interface object over a point of the world, and inside the window.</summary>
public sealed class UIWorldPosition : Component
{
    /// <summary>Distance it keeps from the window's edge.</summary>
    const float Margin = 12;

    /// <summary>The part of a bubble's lower edge, at either end, that is too round for a tail.</summary>
    const float Corner = 24;

    /// <summary>Metres from the crown of a head to the chin.</summary>
    const float Head = 0.6f;

    static readonly Vector3 playersCrown = new(0, 1.9f, 0);

    Action? reposition;

    /// <summary>Where it stands; none until it is told.</summary>
    public Vector3? PivotWorldPoint { get; set; }

    /// <summary>Goes out of sight once its point has left the picture at a side. It is for what leads nowhere, of which there may be many.</summary>
    [Authored]
    public bool OnlyInView { get; set; }

    /// <summary>Makes way for the HUD, for hints, and for what people say.</summary>
    [Authored]
    bool avoidsHud,
        avoidsHints,
        avoidsSpeech;

    /// <summary>It stands over somebody's head, which it does not cover when it makes way.</summary>
    [Authored]
    public bool IsOverHead { get; set; }

    /// <summary>Rather hangs below its place than stand far from it.</summary>
    [Authored]
    bool mayHang;

    /// <summary>Points to its place, and goes when that is neither below nor above.</summary>
    [Authored]
    Area? tail;

    /// <summary>It has its place for this frame.</summary>
    public event Action? Placed;

    protected override void WhenEnabled() => Host.Get<CameraDirectory>().Moved += reposition ??= Reposition;

    protected override void WhenDisabled() => Host.Get<CameraDirectory>().Moved -= reposition!;

    void Reposition()
    {
        if (PivotWorldPoint is not { } pivot || Camera.Main is not { } camera || Get<Area>() is not { } area || area.Canvas is not { } canvas)
            return;
        var seen = camera.WorldToViewport(pivot);
        if (OnlyInView && (seen.Z < 0 || seen.X is < 0 or > 1))
        {
            area.Position = canvas.Size * 2;
            return;
        }
        // What lies behind the camera comes out mirrored; at the lower edge it tells the player to turn round.
        var point = (seen.Z < 0 ? new Vector2(1 - seen.X, 1) : new Vector2(seen.X, seen.Y)) * canvas.Size;
        var size = area.Extent;
        // Below it, room of its own height stays free.
        var window = new SKRect(Margin, Margin, canvas.Size.X - Margin, canvas.Size.Y - size.Y - Margin);
        var foot = new Vector2(
            Math.Clamp(point.X, window.Left + size.X / 2, MathF.Max(window.Left, window.Right - size.X) + size.X / 2),
            Math.Clamp(point.Y, window.Top + size.Y, MathF.Max(window.Top + size.Y, window.Bottom))
        );
        if (avoidsHud || avoidsHints || avoidsSpeech)
            foot = MakeWay(foot, size, window, camera);
        area.Position = foot - canvas.Size / 2;
        PointTo(point - foot);
        Placed?.Invoke();
    }

    Vector2 MakeWay(Vector2 foot, Vector2 size, SKRect window, Camera camera)
    {
        var room = Host.Get<TakenRoom>();
        room.Clear();
        if (avoidsHud)
            UIManager.get.OrNull()?.uiHUD.OrNull()?.AddTo(room);
        if (avoidsHints && UIShortcutsPopup.Covered is { } hints)
            room.Add(hints);
        if (avoidsSpeech)
            UIManager.get.OrNull()?.WorldTooltips?.AddSpeechTo(room);
        var wanted = SKRect.Create(foot.X - size.X / 2, foot.Y - size.Y, size.X, size.Y);
        if (room.IsFree(wanted))
            return foot;
        if (IsOverHead)
            AddHead(room, camera, PivotWorldPoint!.Value);
        if (PlayerManager.get.OrNull()?.Player.OrNull() is { } player)
            AddHead(room, camera, player.Position + playersCrown);
        return room.FindNear(wanted, window, mayHang) is { } place ? new Vector2(place.MidX, place.Bottom) : foot;
    }

    void AddHead(TakenRoom room, Camera camera, Vector3 crown)
    {
        var (top, chin) = (camera.WorldToViewport(crown), camera.WorldToViewport(crown - Vector3.UnitY * Head));
        if (top.Z < 0)
            return;
        var canvas = Get<Area>()!.Canvas!.Size;
        float height = (chin.Y - top.Y) * canvas.Y;
        room.Add(SKRect.Create(top.X * canvas.X - height / 2, top.Y * canvas.Y, height, height), margin: 0);
    }

    void PointTo(Vector2 way)
    {
        if (tail?.Object.Parent?.Get<Area>() is not { } bubble)
            return;
        float reach = MathF.Max(0, bubble.Width / 2 - Corner);
        bool hangs = way.Y < 1 - bubble.Height;
        tail.Object.SetActive((hangs || way.Y > -1) && MathF.Abs(way.X) < reach + Corner);
        tail.AnchorMin = tail.AnchorMax = new Vector2(0.5f, hangs ? 0 : 1);
        tail.Position = new Vector2(Math.Clamp(way.X, -reach, reach), hangs ? 1 : -1);
        tail.Object.LocalScale = new Vector3(1, hangs ? -1 : 1, 1);
    }
}
