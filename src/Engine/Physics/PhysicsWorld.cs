using System.Numerics;
using Clipcaster.Engine.Platform;
using Clipcaster.Engine.Rendering;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Physics;

/// <summary>
/// All colliders of a game in a grid of squares seen from above. Answers rays and overlaps as things stand at that
/// moment, and tells bodies and what they enter or touch, once a frame after everything has moved.
/// </summary>
public sealed class PhysicsWorld : IHostService
{
    const float CellSize = 4;

    /// <summary>Anything over more squares than this is kept apart and looked at by every question.</summary>
    const int MostCells = 100;

    /// <summary>A body touches what is this near: the paths of characters keep them a breath away from walls.</summary>
    const float Skin = 0.06f;

    /// <summary>Room for so many colliders is in each square from the start.</summary>
    const int UsualCount = 16;

    readonly List<Collider> colliders = [];
    readonly List<Collider> wide = [];
    readonly Dictionary<(int X, int Z), List<Collider>> grid = new(512);

    /// <summary>Lists for the squares that somebody walks into.</summary>
    readonly Stack<List<Collider>> spare = new(512);
    readonly List<Collider> found = new(64);
    readonly BallShape ball = new();
    readonly GrownShape grown = new() { By = Skin };
    long stamp;
    long pass;
    Cells used = Cells.None;

    public static Vector3 Gravity { get; } = new(0, -9.81f, 0);

    /// <summary>A rectangle of squares, both ends included.</summary>
    internal readonly record struct Cells(int X0, int Z0, int X1, int Z1)
    {
        public static readonly Cells None = new(0, 0, -1, -1);

        public long Count => Math.Max(0, (long)X1 - X0 + 1) * Math.Max(0, (long)Z1 - Z0 + 1);

        public static Cells Of(Bounds bounds) => new(Cell(bounds.Min.X), Cell(bounds.Min.Z), Cell(bounds.Max.X), Cell(bounds.Max.Z));
    }

    internal readonly record struct Contact(Collider Other, long Pass);

    static PhysicsWorld World => GameHost.Current.Get<PhysicsWorld>();

    void IHostService.Attach(GameHost host) => host.On(FramePhase.LateUpdate, FindContacts);

    /// <summary>The nearest thing a ray meets. A collider it starts in does not count.</summary>
    public static bool RayCast(Vector3 origin, Vector3 direction, out RayHit hit, float distance = 1000, QueryFilter filter = default)
    {
        hit = default;
        var world = World;
        if (!world.Gather(origin, ref direction, distance))
            return false;
        float nearest = distance;
        foreach (var collider in world.found)
            if (filter.Allows(collider) && collider.Hit(origin, direction, nearest, out var next))
                (hit, nearest) = (next, next.Distance);
        return hit.Collider != null;
    }

    /// <summary>Everything that reaches into a sphere, in no order.</summary>
    public static List<Collider> OverlapSphere(Vector3 centre, float radius, QueryFilter filter = default)
    {
        var shape = World.ball;
        (shape.Middle, shape.Radius) = (centre, radius);
        return World.Overlapping(shape, Bounds.Around(centre, new Vector3(radius * 2)), filter);
    }

    /// <summary>Where a ray that starts outside meets a sphere around the origin, or -1.</summary>
    internal static float HitSphere(Vector3 from, Vector3 direction, float radius)
    {
        if (from.LengthSquared() <= radius * radius)
            return -1;
        // Measured from the nearest point, since squares of long ways lose the millimetres.
        float length = direction.LengthSquared();
        float nearest = -Vector3.Dot(from, direction) / length;
        float room = radius * radius - (from + direction * nearest).LengthSquared();
        return nearest <= 0 || room < 0 ? -1 : nearest - MathF.Sqrt(room / length);
    }

    /// <summary>The largest stretch along any axis.</summary>
    internal static float ScaleOf(SceneObject item)
    {
        var world = item.World;
        float x = new Vector3(world.M11, world.M12, world.M13).LengthSquared();
        float y = new Vector3(world.M21, world.M22, world.M23).LengthSquared();
        float z = new Vector3(world.M31, world.M32, world.M33).LengthSquared();
        return MathF.Sqrt(Math.Max(x, Math.Max(y, z)));
    }

    internal void Add(Collider collider)
    {
        colliders.Add(collider);
        if (collider.IsBody)
        {
            collider.Contacts = collider.EmptyContacts ?? new(UsualCount);
            for (int i = 0; i < 4 && spare.Count < 64; i++)
                spare.Push(new(UsualCount));
        }
        collider.Refresh();
        Place(collider, Cells.Of(collider.Bounds));
    }

    internal void Remove(Collider collider)
    {
        colliders.Remove(collider);
        Place(collider, Cells.None);
        // A removed collider counts as having left everything that it touched.
        var ended = collider.Contacts;
        collider.Contacts = null;
        for (int i = 0; i < ended?.Count; i++)
            Tell(collider, ended[i].Other, entered: false);
        ended?.Clear();
        collider.EmptyContacts = ended;
        for (int i = colliders.Count - 1; i >= 0; i--)
            if (i < colliders.Count && colliders[i] is { Contacts: { } contacts } body && IndexOf(contacts, collider) is >= 0 and var index)
            {
                contacts.RemoveAt(index);
                Tell(body, collider, entered: false);
            }
    }

    static int Cell(float value) => (int)Math.Clamp(MathF.Floor(value / CellSize), -100_000, 100_000);

    /// <summary>Things may have moved since the last question, by a warp for one.</summary>
    void Refresh()
    {
        for (int i = 0; i < colliders.Count; i++)
            if (colliders[i].Refresh())
                Place(colliders[i], Cells.Of(colliders[i].Bounds));
    }

    void Place(Collider collider, Cells cells)
    {
        var old = collider.Cells;
        if (old == cells)
            return;
        if (old.Count > MostCells)
            wide.Remove(collider);
        else
            for (int x = old.X0; x <= old.X1; x++)
            for (int z = old.Z0; z <= old.Z1; z++)
                if (grid[(x, z)].Remove(collider) && grid[(x, z)].Count == 0 && grid.Remove((x, z), out var empty))
                    spare.Push(empty);
        collider.Cells = cells;
        if (cells.Count > MostCells)
            wide.Add(collider);
        else
            for (int x = cells.X0; x <= cells.X1; x++)
            for (int z = cells.Z0; z <= cells.Z1; z++)
            {
                if (!grid.TryGetValue((x, z), out var list))
                    grid[(x, z)] = list = spare.TryPop(out var unused) ? unused : new(UsualCount);
                list.Add(collider);
            }
        if (cells.Count is > 0 and <= MostCells)
            used =
                used.Count == 0
                    ? cells
                    : new Cells(Math.Min(used.X0, cells.X0), Math.Min(used.Z0, cells.Z0), Math.Max(used.X1, cells.X1), Math.Max(used.Z1, cells.Z1));
    }

    void Take(int x, int z)
    {
        if (grid.TryGetValue((x, z), out var list))
            Take(list);
    }

    void Take(List<Collider> list)
    {
        foreach (var collider in list)
            if (collider.Stamp != stamp)
            {
                collider.Stamp = stamp;
                found.Add(collider);
            }
    }

    void Gather(Bounds area)
    {
        stamp++;
        found.Clear();
        Take(wide);
        var cells = Cells.Of(area);
        for (int x = Math.Max(cells.X0, used.X0); x <= Math.Min(cells.X1, used.X1); x++)
        for (int z = Math.Max(cells.Z0, used.Z0); z <= Math.Min(cells.Z1, used.Z1); z++)
            Take(x, z);
    }

    /// <summary>Collects what lies in the squares a ray crosses.</summary>
    bool Gather(Vector3 origin, ref Vector3 direction, float distance)
    {
        if (direction.LengthSquared() < 1e-12f || distance <= 0)
            return false;
        Refresh();
        direction = Vector3.Normalize(direction);
        stamp++;
        found.Clear();
        Take(wide);
        if (used.Count == 0)
            return true;
        // The part of the ray above the squares in use.
        var area = new Bounds(
            new Vector3(used.X0, -1e6f, used.Z0) * new Vector3(CellSize, 1, CellSize),
            new Vector3(used.X1 + 1, 1e6f, used.Z1 + 1) * new Vector3(CellSize, 1, CellSize)
        );
        if (!area.Crosses(origin, direction, distance, out float at))
            return true;
        var point = origin + direction * at;
        int x = Math.Clamp(Cell(point.X), used.X0, used.X1);
        int z = Math.Clamp(Cell(point.Z), used.Z0, used.Z1);
        int stepX = Math.Sign(direction.X);
        int stepZ = Math.Sign(direction.Z);
        float perX = stepX == 0 ? float.PositiveInfinity : CellSize / Math.Abs(direction.X);
        float perZ = stepZ == 0 ? float.PositiveInfinity : CellSize / Math.Abs(direction.Z);
        float nextX = stepX == 0 ? float.PositiveInfinity : ((x + (stepX > 0 ? 1 : 0)) * CellSize - origin.X) / direction.X;
        float nextZ = stepZ == 0 ? float.PositiveInfinity : ((z + (stepZ > 0 ? 1 : 0)) * CellSize - origin.Z) / direction.Z;
        while (x >= used.X0 && x <= used.X1 && z >= used.Z0 && z <= used.Z1)
        {
            Take(x, z);
            if (Math.Min(nextX, nextZ) > distance)
                break;
            if (nextX < nextZ)
                (x, nextX) = (x + stepX, nextX + perX);
            else
                (z, nextZ) = (z + stepZ, nextZ + perZ);
        }
        return true;
    }

    List<Collider> Overlapping(IConvexShape shape, Bounds area, QueryFilter filter)
    {
        Refresh();
        Gather(area);
        var inside = new List<Collider>();
        foreach (var collider in found)
            if (filter.Allows(collider) && collider.Bounds.Overlaps(area) && collider.Overlaps(shape))
                inside.Add(collider);
        return inside;
    }

    void FindContacts()
    {
        Refresh();
        pass++;
        for (int i = 0; i < colliders.Count; i++)
            if (colliders[i] is { IsBody: true, IsTrigger: false, Convex: not null } body)
                FindContacts(body);
    }

    void FindContacts(Collider body)
    {
        var area = body.Bounds.Grown(Skin);
        Gather(area);
        grown.Core = body.Convex!;
        var contacts = body.Contacts;
        foreach (var other in found)
        {
            if (other == body || !other.Bounds.Overlaps(area) || IsPartOf(other.Object, body.Object))
                continue;
            if (!other.Overlaps(other.IsTrigger ? body.Convex! : grown))
                continue;
            contacts ??= body.Contacts = [];
            int index = IndexOf(contacts, other);
            if (index < 0)
                contacts.Add(new Contact(other, -pass));
            else
                contacts[index] = new Contact(other, pass);
        }
        if (contacts == null)
            return;
        // Callbacks run after the search, since they may query or change the physics world.
        for (int i = contacts.Count - 1; i >= 0 && body.Contacts == contacts; i--)
        {
            if (i >= contacts.Count)
                continue;
            var contact = contacts[i];
            if (contact.Pass == -pass)
            {
                contacts[i] = contact with { Pass = pass };
                Tell(body, contact.Other, entered: true);
            }
            else if (contact.Pass != pass)
            {
                contacts.RemoveAt(i);
                Tell(body, contact.Other, entered: false);
            }
        }
    }

    static int IndexOf(List<Contact> contacts, Collider other)
    {
        for (int i = 0; i < contacts.Count; i++)
            if (contacts[i].Other == other)
                return i;
        return -1;
    }

    /// <summary>A character does not enter the triggers it carries.</summary>
    static bool IsPartOf(SceneObject item, SceneObject whole)
    {
        for (SceneObject? above = item; above != null; above = above.Parent)
            if (above == whole)
                return true;
        return false;
    }

    static void Tell(Collider body, Collider other, bool entered)
    {
        bool trigger = other.IsTrigger;
        TellOne(body, other, trigger, entered);
        // Two bodies that touch find each other, each on its own turn.
        if (trigger || !other.IsBody)
            TellOne(other, body, trigger, entered);
    }

    static void TellOne(Collider listener, Collider other, bool trigger, bool entered)
    {
        if (listener.Object.IsDestroyed)
            return;
        var components = listener.Object.Components;
        for (int i = 0; i < components.Count; i++)
            if (components[i] is { IsDestroyed: false, IsActive: true } component)
                component.TellContact(other, trigger, entered);
    }
}
