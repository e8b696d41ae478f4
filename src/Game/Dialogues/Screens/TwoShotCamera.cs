using System.Numerics;
using Clipcaster.Engine.Cameras;
using Clipcaster.Engine.Physics;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Characters;

namespace Clipcaster.Game.Dialogues;

/// <summary>Finds a place from which two characters are seen side by side, above the talking box and past every wall.</summary>
public sealed class TwoShotCamera : VirtualCamera
{
    const float EyeHeight = 1.4f;

    /// <summary>The middle of the picture lies below the faces, which leaves room for the box.</summary>
    const float AimHeight = 0.95f;

    const float CameraHeight = 1.6f;
    const int Directions = 24;

    /// <summary>What the camera sharpens and keeps clear of things in front.</summary>
    SceneObject? middle;

    public void Frame(CharacterBase one, CharacterBase other)
    {
        var (a, b) = (one.Object.Position, other.Object.Position);
        var centre = (a + b) / 2;
        var across = (b - a) with { Y = 0 };
        float distance = 3.3f + 0.75f * across.Length();
        var usual = ((Camera.Main?.Object.Position ?? centre) - centre) with { Y = 0 };
        var way = Enumerable
            .Range(0, Directions)
            .Select(step => Vector3.Transform(Vector3.UnitZ, ValueText.Turn(0, step * 360f / Directions, 0)))
            .MinBy(Drawbacks);
        Object.SetActive(false);
        Object.Position = PlaceAlong(way);
        Object.LookAt(centre + Vector3.UnitY * AimHeight);
        middle ??= new SceneObject("Between the speakers");
        middle.Position = centre;
        SetTargets(null, middle);
        Object.SetActive(true);

        Vector3 PlaceAlong(Vector3 direction) => centre + direction * distance + Vector3.UnitY * CameraHeight;

        // Places are built to be seen from the usual side, so leaving it costs more the farther it goes.
        float Drawbacks(Vector3 direction) =>
            Square(MathF.Abs(ThirdPersonCharacter.Angle(direction, across) - 90) / 30)
            + Square(ThirdPersonCharacter.Angle(direction, usual) / 45)
            + (IsHidden(a, PlaceAlong(direction)) ? 10 : 0)
            + (IsHidden(b, PlaceAlong(direction)) ? 10 : 0);

        bool IsHidden(Vector3 feet, Vector3 from)
        {
            var eyes = feet + Vector3.UnitY * EyeHeight;
            var shown = Camera.Main?.Layers ?? LayerMask.Everything;
            var filter = new QueryFilter(Where: thing =>
                shown.Contains(thing.Object.Layer) && !thing.Object.IsWithin(one.Object) && !thing.Object.IsWithin(other.Object)
            );
            return PhysicsWorld.RayCast(eyes, from - eyes, out _, Vector3.Distance(from, eyes), filter);
        }
    }

    protected override void WhenDestroyed() => middle.OrNull()?.Destroy();

    static float Square(float value) => value * value;
}
