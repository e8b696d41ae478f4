using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Cameras;
using Clipcaster.Engine.Navigation;
using Clipcaster.Engine.Physics;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Items;
using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Dialogues;

/// <summary>Finds a place from which two characters are seen side by side, above the talking box and past every wall.</summary>
public sealed class TwoShotCamera : VirtualCamera
{
    const float EyeHeight = 1.4f;

    /// <summary>The middle of the picture lies so far below the faces, which leaves room for the box.</summary>
    const float BelowFaces = 0.42f;

    /// <summary>For each metre of distance, so many to the right of the picture's middle are free of the player's answers.</summary>
    const float FreeOfAnswers = 0.175f;

    const float HalfBody = 0.3f;

    /// <summary>Metres by which the heads of those who sit are lower.</summary>
    const float OnSeat = -0.15f;

    const float CameraHeight = 1.6f;
    const float KeptInFront = 1.6f;
    const int Directions = 36;

    /// <summary>Degrees from the usual view within which missing floor means less: rooms are open on that side.</summary>
    const float OpenSide = 20;

    /// <summary>Metres beside the line of sight within which somebody else hides a face.</summary>
    const float Shoulders = 0.45f;

    const float HalfFace = 0.22f;

    /// <summary>Metres from the camera within which half a face at the picture's edge draws the eye.</summary>
    const float Noticed = 7;

    /// <summary>Metres. Includes the hair, and that a face lies in front of the middle of its head.</summary>
    const float HalfHead = 0.4f;

    /// <summary>Things nearer than this fade. It lies before the two, so that a counter between them stays.</summary>
    SceneObject? focus;

    /// <summary>From where the place is seen in free roam.</summary>
    Vector3? usualView;

    public void Frame(CharacterBase one, CharacterBase other)
    {
        var (a, b) = (EyesOf(one), EyesOf(other));
        var ground = (one.Object.Position + other.Object.Position) / 2;
        float distance = 3.3f + 0.75f * Flat(b - a).Length() + 1.2f * MathF.Abs(a.Y - b.Y);
        usualView ??= Camera.Main?.Object.Position ?? ground;
        var bystanders = Host.Scenes.FindAll<CharacterBase>();
        bystanders.RemoveAll(body => body == one || body == other || body.IsVanished || body.characterType == CharacterType.Drone);
        var surroundings = Bounds.Around((a + b) / 2, new Vector3(2 * distance + Vector3.Distance(a, b)));
        var things = Host.Scenes.FindAll<ModelRenderer>();
        things.RemoveAll(thing => !thing.Visible || !thing.Bounds.Overlaps(surroundings) || thing.Object.GetInParents<CharacterBase>() != null);
        // They stand still, whoever talks beside them, and cannot dissolve as passers-by do.
        var dummies = Host.Scenes.FindAll<MannequinController>();
        var way = Enumerable
            .Range(0, Directions)
            .Select(step => Vector3.Transform(Vector3.UnitZ, ValueText.Turn(0, step * 360f / Directions, 0)))
            .MinBy(Drawbacks);
        Object.SetActive(false);
        Object.Position = PlaceAlong(way);
        Object.LookAt(AimAlong(way));
        focus ??= new SceneObject("Before the speakers");
        focus.Position = FocusAlong(way);
        SetTargets(null, focus);
        var foreground = Object.GetOrAdd<ClearForeground>();
        foreground.Depth = MathF.Min(foreground.DepthOf(one), foreground.DepthOf(other)) - Shoulders;
        foreground.Pair = (one, other);
        Object.SetActive(true);

        Vector3 PlaceAlong(Vector3 direction) => ground + direction * distance + Vector3.UnitY * CameraHeight;

        Vector3 FocusAlong(Vector3 direction) => ground + direction * KeptInFront;

        Vector3 AimAlong(Vector3 direction)
        {
            var right = Vector3.Cross(Vector3.UnitY, direction);
            float underAnswers = MathF.Abs(Vector3.Dot(b - a, right)) / 2 + HalfBody - distance * FreeOfAnswers;
            return (a + b) / 2 - Vector3.UnitY * BelowFaces + right * MathF.Max(0, underAnswers);
        }

        float Drawbacks(Vector3 direction)
        {
            float offProfile = ThirdPersonCharacter.Angle(direction, Flat(b - a)) - 90;
            float offUsual = ThirdPersonCharacter.Angle(direction, Flat(usualView.Value - ground));
            return MathF.Pow(offProfile / 32, 2)
                + MathF.Pow(offUsual / 45, 2)
                + (offUsual > OpenSide ? 1.25f : 0.7f) * StepsWithoutFloor(ground, direction * distance)
                + 10 * new[] { a, b }.Count(eyes => IsHidden(eyes, PlaceAlong(direction)))
                + 3 * new[] { a, b }.Count(eyes => bystanders.Exists(body => StandsBetween(body.Object.Position, eyes, PlaceAlong(direction))))
                + 8 * new[] { a, b }.Sum(eyes => HiddenParts(eyes, direction))
                + new[] { a, b }.Count(eyes => IsBehindGlass(eyes, direction))
                + 2.5f * LargeThingsBeside(direction)
                + 1.5f * bystanders.Count(body => IsCutByEdge(body.Object.Position, direction))
                + 2.5f * dummies.Count(dummy => IsInForeground(dummy.Object.Position, direction))
                + 6 * ShareBehindTheOther(direction)
                + BackTurned(one, direction)
                + BackTurned(other, direction);
        }

        // Whoever stands turns a little towards the camera; whoever sits stays as they are.
        static float BackTurned(CharacterBase body, Vector3 direction) =>
            body.Rise < OnSeat ? 3 * Easing.Smooth((ThirdPersonCharacter.Angle(direction, body.Object.Forward) - 60) / 50) : 0;

        float ShareBehindTheOther(Vector3 direction)
        {
            float apart = (b - a - direction * Vector3.Dot(b - a, direction)).Length();
            return Math.Clamp((HalfHead + HalfFace - apart) / (2 * HalfFace), 0, 1);
        }

        int HiddenParts(Vector3 eyes, Vector3 direction)
        {
            var cheek = HalfFace * Vector3.Cross(Vector3.UnitY, direction);
            return new[] { eyes - cheek, eyes, eyes + cheek }.Count(part => IsBlocked(part, direction, 0));
        }

        // What gives way still dims a face. The walls of a room are left out altogether.
        bool IsBehindGlass(Vector3 eyes, Vector3 direction) =>
            things.Exists(thing => !thing.Cutaway && thing.Crosses(eyes + direction * KeptInFront, PlaceAlong(direction)));

        // What stands nearer than the two, such as the goods on a counter, would fill that side of the picture.
        int LargeThingsBeside(Vector3 direction)
        {
            const float Nearer = 0.4f,
                Beside = 0.8f,
                BelowEyes = 0.15f;
            var right = Vector3.Cross(Vector3.UnitY, direction);
            var middle = (a + b) / 2 - Vector3.UnitY * BelowEyes;
            float edge = MathF.Abs(Vector3.Dot(b - a, right)) / 2 + Beside;
            return new[] { middle - right * edge, middle + right * edge }.Count(side => IsBlocked(side, direction, Nearer));
        }

        // Before the focus a thing that hides much turns to glass, but one sees a slim post there as well as anywhere.
        bool IsBlocked(Vector3 part, Vector3 direction, float from)
        {
            var camera = PlaceAlong(direction);
            var way = Vector3.Normalize(camera - part);
            var kept = part + way * KeptInFront;
            return things.Exists(thing =>
                thing.Crosses(part + way * from, kept)
                || (thing.Crosses(kept, camera) && !thing.GivesWay(camera, FocusAlong(direction) + Vector3.UnitY * ChestHeight))
            );
        }

        // Whoever stands nearer than the two is not seen meanwhile.
        bool IsCutByEdge(Vector3 feet, Vector3 direction)
        {
            var camera = PlaceAlong(direction);
            var view = Vector3.Normalize(Flat(AimAlong(direction) - camera));
            var off = Flat(feet - camera);
            float ahead = Vector3.Dot(off, view);
            float edge = ahead * MathF.Tan(float.DegreesToRadians(FieldOfView / 2)) * MathF.Max(Camera.Main?.Aspect ?? 0, Camera.Wide);
            return ahead < Noticed
                && ahead > distance - MathF.Abs(Vector3.Dot(b - a, direction)) / 2 - Shoulders
                && MathF.Abs((off - view * ahead).Length() - edge) < HalfFace;
        }

        bool IsInForeground(Vector3 feet, Vector3 direction)
        {
            const float HalfView = 0.6f;
            var off = Flat(feet - PlaceAlong(direction));
            float ahead = -Vector3.Dot(off, direction);
            return ahead > 0 && ahead < distance - Shoulders && (off + direction * ahead).Length() < ahead * HalfView + HalfBody;
        }

        bool IsHidden(Vector3 eyes, Vector3 from)
        {
            var shown = Camera.Main?.Layers ?? LayerMask.Everything;
            var filter = new QueryFilter(Where: thing =>
                shown.Contains(thing.Object.Layer) && !thing.Object.IsWithin(one.Object) && !thing.Object.IsWithin(other.Object)
            );
            return PhysicsWorld.RayCast(eyes, from - eyes, out _, Vector3.Distance(from, eyes), filter);
        }
    }

    protected override void WhenDestroyed() => focus.OrNull()?.Destroy();

    static Vector3 EyesOf(CharacterBase body) =>
        body is { characterType: CharacterType.Drone, animator: { } model } ? model.Object.Position : body.Object.Position + Vector3.UnitY * EyeHeight;

    public static bool StandsBetween(Vector3 feet, Vector3 eyes, Vector3 camera, float within = Shoulders)
    {
        var (line, offset) = (Flat(camera - eyes), Flat(feet - eyes));
        float share = Vector3.Dot(offset, line) / line.LengthSquared();
        return share is > 0 and < 1 && Vector3.Distance(offset, line * share) < within;
    }

    /// <summary>Most walls stop no rays, but no floor goes on behind them.</summary>
    static int StepsWithoutFloor(Vector3 from, Vector3 way) =>
        Enumerable.Range(1, 6).Count(step => !NavigationWorld.SamplePosition(from + way * step / 6, 0.5f, out _));

    static Vector3 Flat(Vector3 way) => way with { Y = 0 };
}
