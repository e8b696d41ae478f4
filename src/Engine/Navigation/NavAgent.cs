using System.Numerics;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Navigation;

/// <summary>
/// Walks its object over the navigation mesh, or only tells the way while something else, such as the steps of an
/// animation, moves the object and reports to <see cref="NextPosition"/>. Enabling it places it on the ground anew.
/// </summary>
public sealed partial class NavAgent : Component
{
    /// <summary>Metres. A wished position farther away counts as a teleport, not as a step.</summary>
    const float LongestStep = 1.5f;

    /// <summary>A height this near to the ground's counts as standing on it.</summary>
    const float HeightSlack = 0.25f;

    readonly NavPath path = new();
    NavigationWorld? world;
    NavPolygon? ground;
    Vector3 position;
    Vector3 lastPosition;
    float lastDelta;
    Vector3 triedAt;
    int triedVersion = -1;
    int pathVersion;
    int corner;
    Vector3? destination;
    float sinceCheck;

    /// <summary>Others keep this distance.</summary>
    [Authored]
    public float Radius { get; set; } = 0.25f;

    [Authored]
    public float Height { get; set; } = 1.7f;

    /// <summary>Others walk around the object also while the agent is off, such as a player who reads a message.</summary>
    [Authored]
    public bool KeepsPlace { get; set; }

    /// <summary>Sits on something, until the agent is switched off. Walkers pass close by, but nobody is steered by hand into the lap.</summary>
    public bool IsSeated { get; set; }

    /// <summary>Metres per second.</summary>
    [Authored]
    public float Speed { get; set; } = 3.5f;

    /// <summary>Degrees per second.</summary>
    [Authored]
    public float AngularSpeed { get; set; } = 240;

    [Authored]
    public float Acceleration { get; set; } = 10;

    [Authored]
    public float StoppingDistance { get; set; } = 0.1f;

    /// <summary>Whether the agent moves its object.</summary>
    [Authored]
    public bool UpdatePosition { get; set; } = true;

    /// <summary>Whether the agent turns its object to where it walks.</summary>
    [Authored]
    public bool UpdateRotation { get; set; } = true;

    /// <summary>Stands still while set, and keeps its path.</summary>
    public bool IsStopped { get; set; }
    public bool IsOnMesh => IsActive && ground != null;

    /// <summary>Where it would go now, other walkers considered; zero when there is nowhere to go.</summary>
    public Vector3 DesiredVelocity { get; private set; }

    /// <summary>How it has really moved.</summary>
    public Vector3 Velocity { get; private set; }
    public bool HasPath => destination != null && path.Status != NavPathStatus.Invalid;

    /// <summary>Where the way ends, or the own position without one.</summary>
    public Vector3 Destination
    {
        get => destination ?? NextPosition;
        set => SetDestination(value);
    }

    /// <summary>Metres left to walk; 0 without a destination, endless when there is no way to it.</summary>
    public float RemainingDistance
    {
        get
        {
            if (destination == null)
                return 0;
            if (path.Status == NavPathStatus.Invalid)
                return float.PositiveInfinity;
            float length = 0;
            var from = position;
            for (int i = corner; i < path.Corners.Count; i++)
            {
                length += NavigationWorld.Flat(path.Corners[i] - from).Length();
                from = path.Corners[i];
            }
            return length;
        }
    }

    /// <summary>
    /// The agent's own place. What is written comes back as it was where one can walk, else as the nearest place that
    /// can be reached. The object follows late in the frame if <see cref="UpdatePosition"/> is set.
    /// </summary>
    public Vector3 NextPosition
    {
        get => ground == null ? Object.Position : position;
        set
        {
            if (!IsOnMesh)
                return;
            Refresh();
            if (ground != null)
                Move(value);
        }
    }

    /// <summary>Height of the ground below the agent.</summary>
    public float GroundHeight => ground?.Height(NavigationWorld.Flat(position)) ?? Object.Position.Y;

    NavigationWorld World => world ??= Host.Get<NavigationWorld>();

    /// <summary>Starts to walk there; false when there is no ground near one of the ends.</summary>
    public bool SetDestination(Vector3 target)
    {
        if (!IsOnMesh)
            return false;
        destination = target;
        IsStopped = false;
        FindPath();
        return path.Status != NavPathStatus.Invalid;
    }

    public void ResetPath()
    {
        destination = null;
        path.corners.Clear();
        path.Status = NavPathStatus.Invalid;
        DesiredVelocity = Vector3.Zero;
    }

    /// <summary>Puts agent and object on the ground near a point; false when there is none.</summary>
    public bool Warp(Vector3 point)
    {
        ResetPath();
        if (!World.Sample(point, 2, NavigationWorld.AllAreas, out var found, out ground))
            return false;
        Object.Position = position = lastPosition = found.Position;
        return true;
    }

    protected override void WhenEnabled()
    {
        World.Add(this);
        (ground, triedVersion) = (null, -1);
        TryPlace();
    }

    protected override void WhenDisabled()
    {
        ResetPath();
        Velocity = Vector3.Zero;
        IsSeated = false;
        if (KeepsPlace && Object.ActiveInHierarchy)
            return;
        World.Remove(this);
        ground = null;
    }

    protected override void WhenDestroyed() => World.Remove(this);

    /// <summary>Decides where to go, and goes there unless something else moves the object.</summary>
    internal void Steer()
    {
        if (!IsActive)
        {
            KeepPlace();
            return;
        }
        if (ground == null)
            TryPlace();
        else
            Refresh();
        if (ground == null)
            return;
        float delta = Host.Clock.Delta;
        // The way since the last call was covered in the last frame, which may have been far longer or shorter than this one.
        if (lastDelta > 0)
            Velocity = (position - lastPosition) / lastDelta;
        (lastPosition, lastDelta) = (position, delta);
        if (destination != null && pathVersion != World.Version)
            FindPath();
        DesiredVelocity = IsStopped || !HasPath ? Vector3.Zero : Heading(delta);
        if (!UpdatePosition || delta <= 0)
            return;
        var velocity = Approach(Velocity with { Y = 0 }, DesiredVelocity, Acceleration * delta);
        if (velocity.LengthSquared() > 1e-8f)
        {
            Move(position + velocity * delta);
            position.Y = ground.Height(NavigationWorld.Flat(position));
        }
        if (UpdateRotation && DesiredVelocity.LengthSquared() > 0.01f)
            Turn(delta);
    }

    /// <summary>Takes the object along after animations have had their say.</summary>
    internal void Settle()
    {
        if (ground == null || !UpdatePosition || !IsActive)
            return;
        var flat = NavigationWorld.Flat(position);
        var place = new Vector3(flat.X, ground.Height(flat), flat.Y);
        if (Object.Position != place)
            Object.Position = place;
    }

    /// <summary>How far one comes straight towards a place; walls turn one aside.</summary>
    public Vector3 Reach(Vector3 place)
    {
        if (ground is not { } piece)
            return position;
        var reached = World.Slide(ref piece, NavigationWorld.Flat(position), NavigationWorld.Flat(place));
        return new Vector3(reached.X, piece.Height(reached), reached.Y);
    }

    /// <summary>Takes up the room on which the object stands. A chair is off the ground, so whoever sits there is in nobody's way.</summary>
    void KeepPlace()
    {
        if (!Object.ActiveInHierarchy)
            ground = null;
        else if (position != Object.Position || ground is { Tile.IsStale: true })
        {
            position = lastPosition = Object.Position;
            World.Sample(position, 0.15f, NavigationWorld.AllAreas, out _, out ground);
        }
    }

    static Vector3 Approach(Vector3 from, Vector3 to, float most)
    {
        var change = to - from;
        float length = change.Length();
        return length <= most ? to : from + change * (most / length);
    }

    void TryPlace()
    {
        var at = Object.Position;
        // Searched once for each place and version of the mesh: hidden characters stand far from any ground.
        if (triedVersion == World.Version && triedAt == at)
            return;
        if (World.Sample(at, Math.Max(1, Radius * 2), NavigationWorld.AllAreas, out var found, out ground))
            position = lastPosition = Keeps(at, found.Position) ? at : found.Position;
        (triedAt, triedVersion) = (at, World.Version);
    }

    /// <summary>Finds the ground again after it was made anew.</summary>
    void Refresh()
    {
        if (!ground!.Tile.IsStale)
            return;
        if (World.Sample(position, 1.5f, NavigationWorld.AllAreas, out var found, out ground) && !Keeps(position, found.Position))
            position = found.Position;
    }

    static bool Keeps(Vector3 wish, Vector3 found) => wish.X == found.X && wish.Z == found.Z && Math.Abs(wish.Y - found.Y) < HeightSlack;

    void Move(Vector3 wish)
    {
        var from = NavigationWorld.Flat(position);
        var to = NavigationWorld.Flat(wish);
        if (to == from && Math.Abs(wish.Y - ground!.Height(to)) < HeightSlack)
        {
            position = wish;
            return;
        }
        Vector2 reached;
        if ((to - from).LengthSquared() > LongestStep * LongestStep)
        {
            if (!World.Sample(wish, 2, NavigationWorld.AllAreas, out var found, out var other))
                return;
            ground = other!;
            reached = NavigationWorld.Flat(found.Position);
        }
        else
            reached = World.Slide(ref ground!, from, to);
        float height = ground.Height(reached);
        position = new Vector3(reached.X, Math.Abs(wish.Y - height) < HeightSlack ? wish.Y : height, reached.Y);
    }

    void FindPath()
    {
        World.FindPath(position, destination!.Value, 2, path);
        // The first corner is where it stands.
        corner = Math.Min(1, path.Corners.Count);
        pathVersion = World.Version;
    }

    Vector3 Heading(float delta)
    {
        var at = NavigationWorld.Flat(position);
        var corners = path.Corners;
        while (corner < corners.Count - 1 && (NavigationWorld.Flat(corners[corner]) - at).Length() < 0.15f)
            corner++;
        sinceCheck += delta;
        if (sinceCheck > 0.2f)
        {
            sinceCheck = 0;
            // Wide turns lead off the line, sometimes past a corner and sometimes behind one.
            if (corner < corners.Count - 1 && World.CanWalk(ground!, at, NavigationWorld.Flat(corners[corner + 1])))
                corner++;
            else if (!World.CanWalk(ground!, at, NavigationWorld.Flat(corners[corner])))
                FindPath();
        }
        float remaining = RemainingDistance;
        if (remaining <= StoppingDistance || corner >= path.Corners.Count)
            return Vector3.Zero;
        var way = NavigationWorld.Flat(path.Corners[corner]) - at;
        if (way.LengthSquared() < 1e-8f)
            return Vector3.Zero;
        // Slow enough to come to rest at the end, even though it keeps this speed for a whole frame.
        float change = Acceleration * delta;
        float fastest = MathF.Sqrt(change * change + 2 * Acceleration * Math.Max(0.01f, remaining - StoppingDistance * 0.5f)) - change;
        float speed = Math.Min(Speed, fastest);
        var wish = Avoid(at, Vector2.Normalize(way) * speed);
        return new Vector3(wish.X, 0, wish.Y);
    }

    /// <summary>Steps aside for whoever would be met within a second or so.</summary>
    Vector2 Avoid(Vector2 at, Vector2 wish)
    {
        const float Foresight = 1.5f;
        float speed = wish.Length();
        var aside = Vector2.Zero;
        foreach (var other in World.Agents)
        {
            if (other == this || other.ground == null || other.Radius < 0.01f)
                continue;
            var between = NavigationWorld.Flat(other.position) - at;
            float distance = between.Length();
            float room = Radius + other.Radius + 0.05f;
            if (distance > speed * Foresight * 2 + room || distance < 1e-4f)
                continue;
            if (distance < room)
            {
                aside -= between / distance * (speed * 0.8f * (1 - distance / room) + 0.2f);
                continue;
            }
            var relative = wish - NavigationWorld.Flat(other.Velocity);
            float closing = relative.LengthSquared();
            if (closing < 1e-4f)
                continue;
            float time = Vector2.Dot(between, relative) / closing;
            if (time is <= 0 or > Foresight)
                continue;
            var miss = between - relative * time;
            float gap = miss.Length();
            if (gap >= room)
                continue;
            // On a head-on course both step to their right.
            var side = gap > 0.02f ? -miss / gap : new Vector2(-wish.Y, wish.X) / speed;
            aside += side * (speed * (1 - time / Foresight) * (1 - gap / room) * 1.2f);
        }
        if (aside == Vector2.Zero)
            return wish;
        var result = wish + aside;
        float length = result.Length();
        return length > speed ? result * (speed / length) : result;
    }

    void Turn(float delta)
    {
        float wish = float.RadiansToDegrees(MathF.Atan2(DesiredVelocity.X, DesiredVelocity.Z));
        float yaw = Object.Yaw;
        float difference = wish - yaw;
        difference -= MathF.Round(difference / 360) * 360;
        Object.Yaw = yaw + Math.Clamp(difference, -AngularSpeed * delta, AngularSpeed * delta);
    }
}
