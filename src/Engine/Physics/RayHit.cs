using System.Numerics;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Physics;

/// <summary>Where a ray met a collider.</summary>
/// <param name="TextureCoordinates">0 to 1 across the surface, from its lower left corner as the ray sees it; a mesh answers its own.</param>
public readonly record struct RayHit(Collider Collider, Vector3 Point, Vector3 Normal, float Distance, Vector2 TextureCoordinates)
{
    public SceneObject Object => Collider.Object;
}
