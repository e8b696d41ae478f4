namespace Clipcaster.Game.Npcs;

public sealed class ClipcasterHeartSceneDAO(DAO db) : DAOTable<ClipcasterHeartScene, int>(db, isReadOnly: false)
{
    /// <summary>A scene whose new relation level is still to come is shown again.</summary>
    public void Initialize()
    {
        foreach (var scene in Fill())
            if (db.Clipcaster.GetByID(scene.id_clipcaster) is { HasPendingLevel: true } character)
                scene.viewed &= scene.level < character.relation_level || scene.level > character.next_relation_level;
    }

    /// <summary>Opens the scene of a level; false when the character has come this far before.</summary>
    public bool ReachedHeartScene(ClipcasterID npc, SocialRelationLevel level)
    {
        if (Of(npc)?.level >= level)
            return false;
        Store(npc, level, viewed: false);
        return true;
    }

    public void HeartSceneViewed(ClipcasterID npc, SocialRelationLevel level) => Store(npc, level, viewed: true);

    public bool IsHeartSceneActive(ClipcasterID npc, SocialRelationLevel level) => Of(npc) is { viewed: false } scene && scene.level == level;

    public bool IsHeartSceneViewed(ClipcasterID npc, SocialRelationLevel level) => Of(npc) is { viewed: true } scene && scene.level == level;

    ClipcasterHeartScene? Of(ClipcasterID npc) => First(scene => scene.id_clipcaster == npc);

    void Store(ClipcasterID npc, SocialRelationLevel level, bool viewed)
    {
        var scene = Of(npc) ?? new ClipcasterHeartScene { id_clipcaster = npc };
        (scene.level, scene.viewed) = (level, viewed);
        Save(scene);
    }
}
