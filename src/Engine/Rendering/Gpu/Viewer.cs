using System.Numerics;
using Clipcaster.Engine.Animation;

namespace Clipcaster.Engine.Rendering.Gpu;

/// <summary>Who looks at the world in a picture: what lies in view, what is far, and what hides the one it is about.</summary>
readonly struct Viewer(Frustum view, Vector3 eye, float farFrom, float leavesUntil, Vector3? focus, float foreground, float seconds, InTheWay inTheWay)
{
    /// <summary>What still shows of a thing that hides the focus. People go altogether: half of one is eerie.</summary>
    const float Ghost = 0.2f;

    // Parts of a person around the focus that should not be hidden.
    static readonly Vector2[] aims = [new(0, 0), new(-0.32f, 0), new(0.32f, 0), new(0, 0.38f), new(0, -0.35f)];

    // What stands this near to the focus belongs to it, such as the seat below or somebody it talks with.
    const float Company = 0.7f;

    /// <summary>Metres from a focus at chest height to the crown of nobody who stands, and from any crown to the end of a body's room.</summary>
    const float Standing = 0.34f,
        AboveCrown = 0.17f;

    /// <summary>Metres from a focus at chest height down to the feet.</summary>
    const float Feet = 1.1f;

    /// <summary>Metres from the crown of somebody who stands down to their knees, and of one who sits down to their waist.</summary>
    const float Knees = 1.1f,
        Waist = 0.6f;

    /// <summary>Metres that somebody who has gone must be higher in the picture to come back, lest a breath makes them flicker.</summary>
    public const float Breath = 0.08f;

    /// <summary>Metres across a thing that is no wall.</summary>
    const float Slim = 1;

    public Vector3 Eye => eye;

    public bool Sees(in Bounds room) => view.Sees(room);

    public float Distance(in Bounds room) => Vector3.Distance(Vector3.Clamp(eye, room.Min, room.Max), eye);

    public bool IsFar(in Bounds room) => Distance(room) > farFrom;

    public bool SeesLeaves(in Bounds room) => leavesUntil > 0 && Distance(room) < leavesUntil;

    /// <summary>How much of a thing shows, from 0 to 1: it turns to glass while it stands in the way.</summary>
    public float Presence(MeshInstance thing, in Bounds room)
    {
        if (focus == null)
            return 1;
        if (thing.Carrier is { } carrier)
            return ShareOf(carrier);
        bool hides = !thing.StaysSolid && (IsAtLens(thing, room) || IsCutOff(thing, room) || Hides(thing, room) || inTheWay.Carries(thing, room));
        if (hides && seconds > 0)
            inTheWay.Add(thing);
        if (hides || thing.Veil > 0)
            thing.Veil = Math.Clamp(thing.Veil + (hides ? seconds : -seconds) * 4, 0, 1);
        return ShareOf(thing);

        static float ShareOf(MeshInstance thing) => 1 - (thing.IsCharacter ? 1 : 1 - Ghost) * Easing.Smooth(thing.Veil);
    }

    /// <summary>Where the head of a body ends that stands here and has this room.</summary>
    public static Vector3 CrownOf(Matrix4x4 body, in Bounds room) => body.Translation with { Y = room.Max.Y - AboveCrown };

    /// <summary>Whether a body whose head ends here hides the focus from an eye above the heads.</summary>
    public static bool IsBefore(Vector3 crown, Vector3 eye, Vector3 focus)
    {
        // The body counts as an upright post. Its distance from the line of sight is measured from above.
        var line = new Vector2(focus.X - eye.X, focus.Z - eye.Z);
        var off = new Vector2(crown.X - eye.X, crown.Z - eye.Z);
        float ground = line.Length();
        float along = Vector2.Dot(off, line) / ground;
        return along > 0
            && along < ground - Company
            && MathF.Abs(off.X * line.Y - off.Y * line.X) / ground < 0.42f
            // One looks over the heads of those who sit, and an empty chair would be odd.
            && crown.Y > MathF.Min(focus.Y + Standing, float.Lerp(eye.Y, focus.Y, along / ground));
    }

    /// <summary>
    /// Whether the picture's lower edge cuts a body before the focus above the knees, while one sees the focus down to the feet. Whoever
    /// sits stays as long as they show down to the waist.
    /// </summary>
    /// <param name="margin">Metres that the edge must be lower.</param>
    public static bool IsCutOff(Vector3 crown, Vector3 eye, Vector3 focus, in Frustum view, float margin = 0)
    {
        var line = new Vector2(focus.X - eye.X, focus.Z - eye.Z);
        float ground = line.Length();
        return Vector2.Dot(new(crown.X - eye.X, crown.Z - eye.Z), line) / ground < ground - Company
            && view.EndsAbove(crown - Vector3.UnitY * (margin + (crown.Y > focus.Y + Standing ? Knees : Waist)))
            && !view.EndsAbove(focus - Vector3.UnitY * Feet);
    }

    /// <summary>A flower pot that close fills half of the picture. A wall keeps the camera away, and people may come near.</summary>
    bool IsAtLens(MeshInstance thing, in Bounds room) =>
        !thing.IsCharacter && !thing.Cutaway && MathF.Min(room.Size.X, room.Size.Z) < Slim && Distance(room) < foreground;

    bool IsCutOff(MeshInstance thing, in Bounds room) =>
        thing.IsCharacter && IsCutOff(CrownOf(thing.World, room), eye, focus!.Value, view, thing.Veil > 0 ? Breath : 0);

    bool Hides(MeshInstance thing, in Bounds room) =>
        thing.IsCharacter
            ? IsNearLine(room, eye, focus!.Value) && IsBefore(CrownOf(thing.World, room), eye, focus.Value)
            : Hides(thing.Mesh, thing.World, room, eye, focus!.Value);

    static bool IsNearLine(in Bounds room, Vector3 eye, Vector3 focus) =>
        Vector3.Distance(eye, focus) >= Company * 2 && room.Grown(0.4f).Crosses(eye, focus - eye, 1, out _);

    /// <summary>Whether a thing, which is nobody's body, hides the focus.</summary>
    public static bool Hides(MeshData mesh, Matrix4x4 world, in Bounds room, Vector3 eye, Vector3 focus)
    {
        if (!IsNearLine(room, eye, focus))
            return false;
        var way = Vector3.Normalize(focus - eye);
        var end = focus - way * Company;
        Matrix4x4.Invert(world, out var back);
        var right = Vector3.Normalize(Vector3.Cross(way, Vector3.UnitY));
        var start = Vector3.Transform(eye, back);
        // A single hidden part does not count: any wall that the person walks along hides one.
        int hidden = 0;
        foreach (var aim in aims)
            if (mesh.Cells.Cross(start, Vector3.Transform(end + right * aim.X + Vector3.UnitY * aim.Y, back)) && ++hidden > 1)
                return true;
        return false;
    }
}
