/*
 * Searches a mesh of linked polygons for a route and turns it into corner points. Find runs Search
 * from piece to piece, follows the From marks back to collect the crossed links in way, lets Pull
 * stretch corners through them and has Shorten drop those that Straight can walk past. Straight
 * and Slide also serve on their own, for a line of walk and for a short move. The buffers and the
 * run counter are shared between calls and the marks of a run sit on the polygons, so calls must
 * not overlap.
 */
using System.Numerics;

namespace Clipcaster.Engine.Navigation;

/// <summary>Finds the pieces of ground that lead from one place to another and pulls a string tight through them.</summary>
sealed class PathFinder
{
    readonly PriorityQueue<NavPolygon, float> open = new(256);
    readonly List<NavLink> way = new(128);
    readonly List<Vector2> corners = new(32);
    readonly List<NavPolygon> visited = new(512);
    /// <summary>
    /// Number of the current run. A piece with another number in Search holds marks of an earlier
    /// run, so nothing has to be reset in between.
    /// </summary>
    long search;

    /// <summary>The corners between two places of one island, both ends included.</summary>
    public List<Vector2> Find(NavPolygon from, Vector2 start, NavPolygon to, Vector2 goal)
    {
        // Callers receive this very list, so the next Find overwrites it. After a failed search it
        // holds just start and goal.
        corners.Clear();
        way.Clear();
        corners.Add(start);
        if (from != to && Search(from, start, to, goal))
        {
            // The marks lead backwards, hence the Reverse below. The first piece is done from the
            // first step on and keeps its null From, which the loop never follows.
            for (var piece = to; piece != from; piece = piece.From!)
                way.Add(LinkTo(piece.From!, piece));
            way.Reverse();
            Pull(start, goal);
        }
        corners.Add(goal);
        Shorten(from);
        return corners;
    }

    /// <summary>Walks straight on from a place: as far as the ground goes, at most to the goal.</summary>
    public Vector2 Straight(NavPolygon from, Vector2 start, Vector2 goal)
    {
        var piece = from;
        NavPolygon? before = null;
        // After 500 pieces the walk gives up at start, so to Shorten the goal counts as not
        // reached.
        for (int step = 0; step < 500; step++)
        {
            if (piece.Contains(goal))
                return goal;
            NavPolygon? next = null;
            // The piece just left is passed over, since the slack in Crosses could send the walk
            // back into it.
            foreach (var link in piece.Links)
                if (link.To != before && Crosses(start, goal, link))
                {
                    next = link.To;
                    break;
                }
            if (next == null)
                return Exit(piece, start, goal);
            (before, piece) = (piece, next);
        }
        return start;
    }

    /// <summary>The place nearest to a wish that can be reached from here without leaving the ground, for short moves.</summary>
    public Vector2 Slide(ref NavPolygon piece, Vector2 from, Vector2 wish)
    {
        var first = piece;
        if (first.Contains(wish))
            return wish;
        search++;
        visited.Clear();
        visited.Add(first);
        first.Search = search;
        var best = from;
        float shortest = float.PositiveInfinity;
        // Links are followed only if they touch a circle around the middle of the move: from (0,
        // 0) to (2, 0) it lies at (1, 0) with radius 1.1.
        var middle = (from + wish) / 2;
        float reach = (wish - from).Length() / 2 + 0.1f;
        // The list grows while it is read, so pieces are tried outwards from the first, 64 at
        // most.
        for (int i = 0; i < visited.Count && i < 64; i++)
        {
            var candidate = visited[i];
            var nearest = candidate.Nearest(wish);
            float distance = (nearest - wish).LengthSquared();
            if (distance < shortest)
                (best, shortest, piece) = (nearest, distance, candidate);
            if (distance == 0)
                break;
            foreach (var link in candidate.Links)
                if (link.To.Search != search && (NavPolygon.NearestOn(link.Left, link.Right, middle) - middle).Length() <= reach)
                {
                    link.To.Search = search;
                    visited.Add(link.To);
                }
        }
        return best;
    }

    bool Search(NavPolygon from, Vector2 start, NavPolygon to, Vector2 goal)
    {
        search++;
        // A run that reaches its goal returns early and leaves entries behind.
        open.Clear();
        Touch(from, null, start, 0);
        open.Enqueue(from, 0);
        while (open.TryDequeue(out var piece, out _))
        {
            // Checked on leaving the queue, not on first sight, because a cheaper entry may still
            // turn up until then.
            if (piece == to)
                return true;
            // Each cheaper entry queues a piece again; the outdated entries end here.
            if (piece.IsDone)
                continue;
            piece.IsDone = true;
            foreach (var link in piece.Links)
            {
                var next = link.To;
                // IsDone means something only under the number of this run, so that is compared
                // first.
                if (next.Search == search && next.IsDone)
                    continue;
                var entry = next == to ? NavPolygon.NearestOn(link.Left, link.Right, goal) : Through(piece.Entry, goal, link);
                float cost = piece.Cost + (entry - piece.Entry).Length();
                if (next.Search == search && cost >= next.Cost)
                    continue;
                Touch(next, piece, entry, cost);
                open.Enqueue(next, cost + (goal - entry).Length());
            }
        }
        return false;
    }

    void Touch(NavPolygon piece, NavPolygon? from, Vector2 entry, float cost)
    {
        piece.Search = search;
        piece.IsDone = false;
        (piece.From, piece.Entry, piece.Cost) = (from, entry, cost);
    }

    /// <summary>Where somebody who heads for the goal passes a link: straight through it, or by its nearer end.</summary>
    static Vector2 Through(Vector2 from, Vector2 goal, NavLink link)
    {
        var side = link.Right - link.Left;
        var ahead = goal - from;
        float across = NavPolygon.Cross(ahead, side);
        if (Math.Abs(across) < 1e-6f)
            return NavPolygon.NearestOn(link.Left, link.Right, from);
        // With from (0, 0), goal (0, 10) and a link from (-1, 5) to (3, 5) the share is 0.25,
        // which gives (0, 5). The clamp turns a miss into one of the ends.
        return link.Left + side * Math.Clamp(NavPolygon.Cross(from - link.Left, ahead) / -across, 0, 1);
    }

    static NavLink LinkTo(NavPolygon from, NavPolygon to)
    {
        // Two pieces may share two edges around an obstacle. The search used the nearer one, so the path must too.
        var best = default(NavLink);
        float shortest = float.PositiveInfinity;
        foreach (var link in from.Links)
        {
            float distance = link.To == to ? (NavPolygon.NearestOn(link.Left, link.Right, to.Entry) - to.Entry).LengthSquared() : float.PositiveInfinity;
            if (distance < shortest)
                (best, shortest) = (link, distance);
        }
        return best;
    }

    /// <summary>The funnel algorithm: a string between start and goal touches only the corners that hold it.</summary>
    void Pull(Vector2 start, Vector2 goal)
    {
        var apex = start;
        var (left, right) = (start, start);
        int leftAt = -1;
        int rightAt = -1;
        // The extra round takes the goal as both sides, so a corner that still hides it is added.
        for (int i = 0; i <= way.Count; i++)
        {
            var (nextLeft, nextRight) = i == way.Count ? (goal, goal) : (way[i].Left, way[i].Right);
            if (Turn(apex, right, nextRight) >= 0)
            {
                // A side at the apex has no direction yet and takes any point. If the new right
                // passes over the left side, the left point becomes a corner.
                if (apex == right || Turn(apex, left, nextRight) < 0)
                    (right, rightAt) = (nextRight, i);
                else
                {
                    corners.Add(apex = left);
                    // Scanning resumes behind the link that gave the corner: with leftAt 2 the
                    // next round is 3.
                    i = rightAt = leftAt;
                    right = left;
                    continue;
                }
            }
            if (Turn(apex, left, nextLeft) <= 0)
            {
                if (apex == left || Turn(apex, right, nextLeft) > 0)
                    (left, leftAt) = (nextLeft, i);
                else
                {
                    corners.Add(apex = right);
                    i = leftAt = rightAt;
                    left = right;
                }
            }
        }
    }

    /// <summary>Drops corners that a straight walk can spare: the search counts pieces, not steps, and may take a small detour.</summary>
    void Shorten(NavPolygon from)
    {
        var piece = from;
        // After a removal i stays, so the same corner is tried against the one after.
        for (int i = 0; i + 2 < corners.Count; )
        {
            if ((Straight(piece, corners[i], corners[i + 2]) - corners[i + 2]).LengthSquared() < 1e-6f)
            {
                corners.RemoveAt(i + 1);
                continue;
            }
            i++;
            var next = piece;
            // With equal ends this looks for the piece under the corner, within 0.1. A piece of
            // the way that contains the corner takes precedence.
            Slide(ref next, corners[i], corners[i]);
            foreach (var link in way)
                if (link.To.Contains(corners[i]))
                {
                    next = link.To;
                    break;
                }
            piece = next;
        }
    }

    /// <summary>
    /// Zero when the three are in line; positive when c is on the side where a link has its Left
    /// for somebody crossing it.
    /// </summary>
    static float Turn(Vector2 a, Vector2 b, Vector2 c) => NavPolygon.Cross(b - a, c - a);

    static bool Crosses(Vector2 from, Vector2 to, NavLink link)
    {
        const float Slack = 1e-5f;
        float length = (to - from).Length();
        // The ends must lie on either side of the line, with the start before the link and the
        // goal behind it. Turn grows with the length of the line, so the slack does too.
        return Turn(from, to, link.Left) >= -Slack * length
            && Turn(from, to, link.Right) <= Slack * length
            && Turn(link.Right, link.Left, to) <= Slack
            && Turn(link.Right, link.Left, from) >= -Slack;
    }

    static Vector2 Exit(NavPolygon piece, Vector2 from, Vector2 to)
    {
        // Where the line leaves the piece.
        float share = 1;
        var a = piece.Corners[^1];
        foreach (var b in piece.Corners)
        {
            float before = NavPolygon.Cross(b - a, from - a);
            float after = NavPolygon.Cross(b - a, to - a);
            // Only edges with the goal outside count, which spares the edge the line came in by.
            // With before 2 and after -6 the line leaves at 2 / 8, a quarter of its length.
            if (after < 0 && before - after > 1e-9f)
                share = Math.Min(share, Math.Max(0, before / (before - after)));
            a = b;
        }
        return Vector2.Lerp(from, to, share);
    }
}
