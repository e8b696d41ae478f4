using System.Numerics;
using Clipcaster.Engine.Navigation;
using Clipcaster.Game.Characters;

namespace Clipcaster.Game.World;

/// <summary>How one comes round a seat, and round others, instead of through it.</summary>
public sealed partial class PositionAnchor
{
    /// <summary>Metres from the middle of a seat to whoever passes beside it, and within which a way leads through it.</summary>
    const float Beside = 0.45f,
        Within = 0.25f;

    /// <summary>Metres from a place beside a seat to the ground that counts as it, and from there to anybody else.</summary>
    const float NearBy = 0.25f,
        ElbowRoom = 0.4f;

    static bool LeadsThrough(Vector3 from, Vector3 to, Vector3 seat)
    {
        var (way, off) = (to - from, seat - from);
        (way.Y, off.Y) = (0, 0);
        float share = Math.Clamp(Vector3.Dot(off, way) / MathF.Max(way.LengthSquared(), 1e-6f), 0, 1);
        return Vector3.Distance(off, way * share) < Within;
    }

    static Quaternion AlongWay(SceneObject body, Vector3 goal) => SceneObject.TurnAlong((goal - body.Position) with { Y = 0 }) ?? body.Rotation;

    /// <summary>The place itself if the way there is free, or else the nearest ground beside or before the seat; none where there is no way.</summary>
    Vector3? WayOut(SceneObject body, Vector3 wish)
    {
        // Whoever waits for the seat comes to this spot from their side, so one leaves it to the other.
        var before = GetPosition() + Vector3.Transform(Vector3.UnitZ, GetRotation()) * BeforeSeat;
        if (successor.OrNull() is { } next && FreeSide(before, GetRotation(), 2 * before - next.Position, body) is { } side)
            return side;
        bool isThrough = LeadsThrough(body.Position, wish, GetPosition());
        // Where they came from, somebody may wait for the seat by now.
        if (!isThrough && !NavigationWorld.IsTaken(wish, ElbowRoom, body))
            return wish;
        return FreeGround(body.Position, BeforeSeat, body) ?? FreeSide(GetPosition(), GetRotation(), wish, body) ?? (isThrough ? null : wish);
    }

    /// <summary>Where a wall or others leave no way round a seat, one dissolves on this side of it and appears on the other.</summary>
    IEnumerable<Wait?> PutAcross(CharacterBase? body, SceneObject occupant, Vector3 position, Quaternion rotation)
    {
        var visibility = body?.playerVisibility.OrNull();
        if (visibility != null)
            yield return fade.Begin(visibility, FadeTime, isHide: true);
        (occupant.Position, occupant.Rotation) = (position, rotation);
        if (visibility != null)
            yield return fade.Begin(visibility, FadeTime, isHide: false);
    }

    /// <summary>The ground beside a seat on which nobody stands, if there is any; on the side of this place if possible.</summary>
    static Vector3? FreeSide(Vector3 seat, Quaternion facing, Vector3 near, SceneObject body)
    {
        var aside = Vector3.Transform(Vector3.UnitX, facing) * Beside;
        if (Vector3.Dot(near - seat, aside) < 0)
            aside = -aside;
        return FreeGround(seat + aside, NearBy, body) ?? FreeGround(seat - aside, NearBy, body);
    }

    static Vector3? FreeGround(Vector3 place, float within, SceneObject body) =>
        NavigationWorld.SamplePosition(place, within, out var ground) && !NavigationWorld.IsTaken(ground.Position, ElbowRoom, body) ? ground.Position : null;
}
