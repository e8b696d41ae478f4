using System.Numerics;

namespace Clipcaster.Engine.Rendering.Gpu;

/// <summary>What hides the one whom the window's picture is about. Whatever lies on it goes with it, such as the wares of a market stall.</summary>
sealed class InTheWay
{
    /// <summary>Metres above and below the foot of a thing, within which the other is looked for.</summary>
    const float Above = 0.03f,
        Below = 0.1f;

    /// <summary>Metres from the foot of a stall up to its wares, at least. So no two things lie on each other.</summary>
    const float Step = 0.2f;

    List<MeshInstance> found = new(64),
        next = new(64);

    /// <summary>From now on, <see cref="Carries"/> asks for what the picture before this one has found.</summary>
    public void BeginPicture()
    {
        (found, next) = (next, found);
        next.Clear();
    }

    public void Add(MeshInstance thing) => next.Add(thing);

    public bool Carries(MeshInstance thing, in Bounds room)
    {
        if (found.Count == 0 || thing.IsCharacter)
            return false;
        var foot = room.Centre with { Y = room.Min.Y };
        foreach (var other in found)
            if (
                other.Bounds is var ground
                && ground.Min.Y < foot.Y - Step
                && ground.Contains(foot with { Y = MathF.Min(foot.Y, ground.Max.Y) })
                && Matrix4x4.Invert(other.World, out var back)
                && other.Mesh.Cells.Cross(Vector3.Transform(foot + Vector3.UnitY * Above, back), Vector3.Transform(foot - Vector3.UnitY * Below, back))
            )
                return true;
        return false;
    }
}
