namespace Clipcaster.Game.Videos;

public sealed class ReactionEffectsDAO(DAO db) : DAOTable<ReactionEffects, int>(db, isReadOnly: true)
{
    readonly Dictionary<int, ReactionEffect?> effects = [];

    /// <summary>The effect of a row, made once; none for a missing row or an unknown class.</summary>
    public ReactionEffect? GetEffect(int id)
    {
        if (!effects.TryGetValue(id, out var effect))
            effects[id] = effect = GetByID(id) is { } row ? ReactionEffect.Create(row.class_instance, row.description, row.modifier) : null;
        return effect;
    }
}
