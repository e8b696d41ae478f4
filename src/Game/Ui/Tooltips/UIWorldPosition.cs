using System.Numerics;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Rendering;
using SkiaSharp;

namespace Clipcaster.Game.Ui;

/// <summary>Keeps an interface object over a point of the world, and inside the window.</summary>
public sealed class UIWorldPosition : Component
{
    /// <summary>Distance it keeps from the window's edge.</summary>
    const float Margin = 12;

    /// <summary>The part of a bubble's lower edge, at either end, that is too round for a tail.</summary>
    const float Corner = 24;

    /// <summary>Pixels that its point moves in one frame only when it is another point.</summary>
    const float Leap = 40;

    /// <summary>How fast it moves aside: after one second, so many times e is left of the way.</summary>
    const float Briskness = 18;

    const float SecondsToFade = 0.25f;

    /// <summary>How far the object has moved aside, and how far it is going to.</summary>
    Vector2? aside,
        way;

    Vector2 pointBefore;
    float presence = 1;

    /// <summary>The point of the world over which the object stands; null until it is set.</summary>
    public Vector3? PivotWorldPoint { get; set; }

    /// <summary>Goes out of sight once its point has left the picture at a side. It is for what leads nowhere, of which there may be many.</summary>
    [Authored]
    public bool OnlyInView { get; set; }

    /// <summary>Whether the person or thing below it is hidden from the camera.</summary>
    public bool IsVeiled { get; set; }

    /// <summary>What it makes way for, besides the HUD: everything of a lower rank, and what has been there longer.</summary>
    [Authored]
    public SignRank Rank { get; private set; } = SignRank.Apart;

    /// <summary>It stands over somebody's head, which it does not cover when it makes way.</summary>
    [Authored]
    public bool IsOverHead { get; set; }

    /// <summary>Whether it may hang below its place rather than stand far from it.</summary>
    [Authored]
    bool mayHang;

    /// <summary>Pixels from its place at which it rather goes out of sight; 0 for what must be read.</summary>
    [Authored]
    float farthest;

    /// <summary>Points to its place, and goes when that is neither below nor above.</summary>
    [Authored]
    Area? tail;

    /// <summary>Lead on from the tail to its place, however far the object has made way: a line and the dot at its end.</summary>
    [Authored]
    Area? line,
        dot;

    /// <summary>What others rather do not cover, of a sign that makes way for nothing itself.</summary>
    [Authored]
    public Area? KeptClear { get; set; }

    bool IsPointedAt
    {
        get
        {
            var (events, stage) = (EventSystem.Current, Host.Get<InterfaceStage>());
            var pointer = events.PointerPosition / stage.Scale;
            return Rank == SignRank.Hints && !events.ShowFocus && Get<Area>()!.Bounds.Contains(pointer.X, pointer.Y);
        }
    }

    /// <summary>Raised when the place for this frame has been found.</summary>
    public event Action? Placed;

    protected override void WhenEnabled()
    {
        aside = way = null;
        Host.Get<SignLayout>().Add(this);
    }

    protected override void WhenDisabled() => Host.Get<SignLayout>().Remove(this);

    /// <summary>Finds its place for this frame, and takes that room.</summary>
    internal void Place(Camera camera, TakenRoom room)
    {
        if (Get<Area>() is not { } area || area.Canvas is not { } canvas)
            return;
        if (PivotWorldPoint is not { } pivot)
        {
            if (Rank != SignRank.Apart)
                room.Add(area.Bounds, Worth.Sign);
            return;
        }
        var seen = camera.WorldToViewport(pivot);
        if (OnlyInView && (seen.Z < 0 || seen.X is < 0 or > 1 || seen.Y > 1))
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
        if (Vector2.Distance(point, pointBefore) > Leap)
            aside = way = null;
        pointBefore = point;
        bool isHidden = IsVeiled || (IsOverHead && OnlyInView && camera.SeesThrough(pivot));
        if (Rank != SignRank.Apart && !isHidden)
            isHidden = !FindWay(SKRect.Create(foot.X - size.X / 2, foot.Y - size.Y, size.X, size.Y), window, room);
        Fade(isHidden);
        foot += GoAside();
        area.Position = presence > 0 ? foot - canvas.Size / 2 : canvas.Size * 2;
        PointTo(point - foot);
        Placed?.Invoke();
    }

    /// <summary>Takes the best room there is. False when that is too far from its place.</summary>
    bool FindWay(SKRect wanted, SKRect window, TakenRoom room)
    {
        // Whoever is about to click a hint should find it there, though news come in or the camera swings.
        bool stays = way != null && IsPointedAt;
        var place = stays ? Get<Area>()!.Bounds : room.FindNear(wanted, window, way is { } old ? wanted.Location + new SKPoint(old.X, old.Y) : null, mayHang);
        way = new Vector2(place.Left - wanted.Left, place.Top - wanted.Top);
        if (stays)
            aside = way;
        // Once out of sight it waits for more room, lest it flickers.
        if (farthest > 0 && way.Value.Length() > farthest * (presence < 1 ? 0.6f : 1))
            return false;
        room.Add(place, Worth.Sign);
        return true;
    }

    /// <summary>Moves aside smoothly, or at once if it has just appeared.</summary>
    Vector2 GoAside()
    {
        var goal = way ?? Vector2.Zero;
        var now = Vector2.Lerp(aside ?? goal, goal, 1 - MathF.Exp(-Briskness * Host.Clock.RealDelta));
        aside = Vector2.Distance(now, goal) < 1 ? goal : now;
        return aside.Value;
    }

    /// <summary>Fades out and in together with the body below it.</summary>
    void Fade(bool isHidden)
    {
        float before = presence;
        presence = Math.Clamp(presence + (isHidden ? -1 : 1) * Host.Clock.RealDelta / SecondsToFade, 0, 1);
        if (presence != before)
            Object.GetOrAdd<CanvasGroup>().Alpha = presence;
    }

    void PointTo(Vector2 way)
    {
        if (tail?.Object.Parent?.Get<Area>() is not { } bubble)
            return;
        float reach = MathF.Max(0, bubble.Width / 2 - Corner);
        bool hangs = way.Y < 1 - bubble.Height;
        tail.Object.SetActive((hangs || way.Y > -1) && (line != null || MathF.Abs(way.X) < reach + Corner));
        tail.AnchorMin = tail.AnchorMax = new Vector2(0.5f, hangs ? 0 : 1);
        tail.Position = new Vector2(Math.Clamp(way.X, -reach, reach), hangs ? 1 : -1);
        tail.Object.LocalScale = new Vector3(1, hangs ? -1 : 1, 1);
        if (line == null || dot == null)
            return;
        var rest = new Vector2(way.X - tail.Position.X, MathF.Max(0, hangs ? -bubble.Height - way.Y : way.Y));
        // Turned, stretched and shifted as a picture, since another size would have the hints laid out anew in each frame.
        line.Object.LocalScale = new Vector3(1, rest.Length() / line.Size.Y, 1);
        line.Object.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -MathF.Atan2(rest.X, rest.Y));
        dot.Object.LocalPosition = new Vector3(rest, 0);
    }
}
