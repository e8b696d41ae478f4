namespace Clipcaster.Engine.Physics;

/// <summary>What a ray or an overlap test may find. The default finds everything solid.</summary>
/// <param name="Layers">Only objects on one of these layers.</param>
/// <param name="Tag">Only objects with this tag.</param>
/// <param name="Triggers">Triggers count too.</param>
/// <param name="Where">Any further condition; keep the delegate when asking every frame.</param>
public readonly record struct QueryFilter(string[]? Layers = null, string? Tag = null, bool Triggers = false, Predicate<Collider>? Where = null)
{
    internal bool Allows(Collider collider) =>
        (Triggers || !collider.IsTrigger)
        && (Layers == null || Array.IndexOf(Layers, collider.Object.Layer) >= 0)
        && (Tag == null || collider.Object.Tag == Tag)
        && (Where == null || Where(collider));
}
