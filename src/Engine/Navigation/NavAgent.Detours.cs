using System.Numerics;

namespace Clipcaster.Engine.Navigation;

/// <summary>How whoever is steered by hand comes past what stands in the way.</summary>
public sealed partial class NavAgent
{
    /// <summary>Metres of a step that is tried: no more than a fast screen shows at once, since a longer step leads out of corners that hold a short one.</summary>
    const float Step = 0.01f;

    /// <summary>Metres to the far side of what one goes around by oneself. Whatever is larger is a wall.</summary>
    const float FarSide = 3.6f;

    /// <summary>How much longer than straight on the way may be, at once and for who has kept pushing. Most who run up to a stall want to buy something.</summary>
    const float ShortDetour = 1.2f,
        LongDetour = 3.8f;

    /// <summary>Seconds of pushing that show that somebody wants to get past.</summary>
    const float Insistence = 0.8f;

    /// <summary>Seconds that a detour takes at most, and until another is looked for.</summary>
    const float DetourTime = 4,
        DetourPause = 0.3f;

    /// <summary>Seconds of a detour for which one makes way for others.</summary>
    const float PoliteTime = 1.2f;

    /// <summary>Metres from the middle of a seat to the knees of whoever sits there, and the room around these.</summary>
    const float Knees = 0.34f,
        Lap = 0.2f;

    NavPath? detour;
    int detourCorner;
    Vector2 detourWish;
    double detourEnds,
        nextDetour,
        freeUntil;

    /// <summary>A detour should be behind one sooner than this.</summary>
    bool IsSqueezing => detourEnds - Host.Clock.Time is > 0 and < DetourTime - PoliteTime;

    /// <summary>What those who are steered by hand keep out of.</summary>
    (Vector2 Centre, float Radius) Space =>
        IsSeated ? (NavigationWorld.Flat(Object.Position + Object.Forward * Knees), Lap) : (NavigationWorld.Flat(position), Radius);

    /// <summary>
    /// The same step, led around whoever stands in its way. Those who are too close already may go anywhere but closer, and whoever
    /// is shut in between people and a wall may squeeze through.
    /// </summary>
    public Vector3 PastOthers(Vector3 wish)
    {
        if (!IsOnMesh || Radius < 0.01f || IsSqueezing)
            return wish;
        var from = NavigationWorld.Flat(position);
        foreach (var other in World.Agents)
        {
            if (!IsInReach(other, wish.Y))
                continue;
            var (centre, radius) = other.Space;
            var way = NavigationWorld.Flat(wish) - centre;
            float room = Math.Min(Radius + radius, (from - centre).Length());
            float distance = way.Length();
            if (distance >= room || distance < 1e-4f)
                continue;
            var beside = centre + way * (room / distance);
            wish = new Vector3(beside.X, wish.Y, beside.Y);
        }
        return wish;
    }

    /// <summary>
    /// The same direction, or one that leads around what stands in the way, if its end is near. Whoever steers straight at a pole,
    /// or in between a person and a wall, would run on the spot.
    /// </summary>
    public Vector3 PastEnds(Vector3 direction)
    {
        if (!IsOnMesh || NavigationWorld.Flat(direction) is var wish && wish == Vector2.Zero)
        {
            freeUntil = Host.Clock.Time;
            return direction;
        }
        Refresh();
        if (ground == null)
            return direction;
        var at = NavigationWorld.Flat(position);
        var ahead = Vector2.Normalize(wish);
        if (OnDetour(at, ahead) is { } way)
            return Along(way);
        var piece = ground;
        // Along a slanting wall one slides anyway.
        if (Vector2.Dot(World.Slide(ref piece, at, at + ahead * Step) - at, ahead) <= Step / 4)
        {
            if (PastEnd(at, ahead) is { } around)
                return Along(around);
        }
        else if (WhoBlocks(at, ahead) is { } person)
            FindDetour(at, ahead, person);
        else
            freeUntil = Host.Clock.Time;
        return OnDetour(at, ahead) is { } begun ? Along(begun) : direction;

        Vector3 Along(Vector2 towards) => new Vector3(towards.X, 0, towards.Y) * wish.Length() + new Vector3(0, direction.Y, 0);
    }

    bool IsInReach(NavAgent other, float height) =>
        other != this
        && (other.IsSeated || (other.ground != null && other.Radius >= 0.01f))
        && Math.Abs((other.IsSeated ? other.Object.Position : other.position).Y - height) <= 1;

    /// <summary>Where to slide to along what is no wider than a body or two.</summary>
    Vector2? PastEnd(Vector2 at, Vector2 ahead)
    {
        // A little back, so that the wall's own line is no hindrance.
        var back = at - ahead * 0.15f;
        for (float away = 0.1f; away < 0.65f; away += 0.1f)
        for (int side = -1; side <= 1; side += 2)
        {
            var aside = new Vector2(-ahead.Y, ahead.X) * side;
            var end = back + aside * away;
            var piece = ground!;
            if ((World.Slide(ref piece, at, end) - end).LengthSquared() > 1e-6f || !GoesOn(piece, end, ahead, at))
                continue;
            var slanting = Vector2.Normalize(ahead + aside);
            piece = ground!;
            if (Vector2.Dot(World.Slide(ref piece, at, at + slanting * Step) - at, slanting) > Step / 2)
                return slanting;
            FindDetour(at, ahead);
            if (Host.Clock.Time < detourEnds)
                return null;
            // Out of the corner, and along the wall.
            detour!.corners.Clear();
            detour.corners.Add(position);
            detour.corners.Add(new Vector3(end.X, position.Y, end.Y));
            Begin(ahead);
            return null;
        }
        FindDetour(at, ahead);
        return null;
    }

    void Begin(Vector2 ahead) => (detourCorner, detourWish, detourEnds) = (1, ahead, Host.Clock.Time + DetourTime);

    /// <summary>Whether one comes past a place by running on from another, if only along a slanting wall.</summary>
    bool GoesOn(NavPolygon piece, Vector2 from, Vector2 ahead, Vector2 past)
    {
        for (int step = 0; step < 10; step++)
        {
            var reached = World.Slide(ref piece, from, from + ahead * 0.15f);
            if (Vector2.Dot(reached - from, ahead) < 0.01f)
                return false;
            from = reached;
        }
        return Vector2.Dot(from - past, ahead) > 0.3f;
    }

    /// <summary>Whoever holds up this step, on ground that is free but for them and what they stand beside.</summary>
    NavAgent? WhoBlocks(Vector2 at, Vector2 ahead)
    {
        var step = NavigationWorld.Flat(PastOthers(new Vector3(at.X + ahead.X * Step, position.Y, at.Y + ahead.Y * Step)));
        var piece = ground!;
        if (Vector2.Dot(World.Slide(ref piece, at, step) - at, ahead) > Step / 4)
            return null;
        NavAgent? nearest = null;
        float shortest = float.PositiveInfinity;
        foreach (var other in World.Agents)
            if (IsInReach(other, position.Y) && other.Space.Centre - at is var between && Vector2.Dot(between, ahead) > 0 && between.Length() < shortest)
                (nearest, shortest) = (other, between.Length());
        return nearest;
    }

    /// <summary>The way to the far side of what stands ahead, or past the free side of a person.</summary>
    void FindDetour(Vector2 at, Vector2 ahead, NavAgent? person = null)
    {
        detour ??= new NavPath();
        double now = Host.Clock.Time;
        if (now < nextDetour)
            return;
        nextDetour = now + DetourPause;
        float longest = now - freeUntil > Insistence ? LongDetour : ShortDetour;
        if (person == null)
        {
            for (float beyond = 0.8f; beyond <= FarSide; beyond += 0.4f)
                if (LeadsTo(at + ahead * beyond, beyond + longest))
                {
                    Begin(ahead);
                    return;
                }
        }
        else
        {
            var (centre, radius) = person.Space;
            var aside = new Vector2(-ahead.Y, ahead.X) * (Radius + radius + 0.15f);
            if (Vector2.Dot(at - centre, aside) < 0)
                aside = -aside;
            // The side on which one stands already, unless there is no room.
            if (LeadsTo(centre + aside, longest) || LeadsTo(centre - aside, longest))
                Begin(ahead);
        }

        // On the line, or at most a step beside it.
        bool LeadsTo(Vector2 place, float length)
        {
            if (!World.Sample(new Vector3(place.X, position.Y, place.Y), 1, NavigationWorld.AllAreas, out var found, out _))
                return false;
            if (Vector2.Dot(NavigationWorld.Flat(found.Position) - place, ahead) < -0.1f)
                return false;
            World.FindPath(position, found.Position, 0.1f, detour);
            return detour.Status == NavPathStatus.Complete && detour.Length <= length;
        }
    }

    /// <summary>Where the detour leads from here, while the player still wants to go the way that it was found for.</summary>
    Vector2? OnDetour(Vector2 at, Vector2 ahead)
    {
        if (Host.Clock.Time >= detourEnds)
            return null;
        var corners = detour!.Corners;
        while (detourCorner < corners.Count && (NavigationWorld.Flat(corners[detourCorner]) - at).Length() < 0.2f)
            detourCorner++;
        if (detourCorner < corners.Count && Vector2.Dot(ahead, detourWish) > 0.8f)
            return Vector2.Normalize(NavigationWorld.Flat(corners[detourCorner]) - at);
        detourEnds = 0;
        return null;
    }
}
