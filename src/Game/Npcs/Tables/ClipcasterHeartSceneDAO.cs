namespace Clipcaster.Game.Npcs;

public sealed class ClipcasterHeartSceneDAO(DAO db) : DAOTable<ClipcasterHeartScene, int>(db, isReadOnly: false)
{
    /// <summary>A scene whose new relation level is still to come is shown again.</summary>
    public void Initialize()
    {
        foreach (var scene in Fill())
            if (db.Clipcaster.GetByID(scene.id_clipcaster) is { next_relation_level: not SocialRelationLevel.Unknown } character)
                scene.viewed &= scene.level < character.relation_level || scene.level > character.next_relation_level;
    }
}
