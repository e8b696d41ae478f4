namespace Clipcaster.Game.Npcs;

/// <summary>Keyed by the number of the character.</summary>
public sealed class ClipcasterDataDAO(DAO db) : DAOTable<ClipcasterData, int>(db, isReadOnly: false)
{
    /// <summary>Adds a row for every character without one.</summary>
    public void Initialize()
    {
        foreach (var character in db.Clipcaster.Fill())
            if (GetByID((int)character.id) == null)
                Save(
                    new ClipcasterData
                    {
                        id = (int)character.id,
                        name = character.initial_name,
                        sex = character.sex,
                        birthday_day = character.birthday_day,
                        birthday_season = character.birthday_season,
                        relation_level = character.initial_relation == 0 ? SocialRelationLevel.Unknown : character.initial_relation,
                        next_relation_level = SocialRelationLevel.Unknown,
                        relation_points = character.initial_points,
                    }
                );
    }
}
