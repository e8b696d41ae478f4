using Clipcaster.Game.Characters;

namespace Clipcaster.Game.Npcs;

/// <summary>A body part or garment of a character. Rows without a character are spare bodies, each under its number.</summary>
public sealed class ClipcasterBody : DAOData<int>
{
    public ClipcasterID id_clipcaster { get; set; }
    public string id_item { get; set; } = "";

    /// <summary>The item's colouring; -1 for its own colours.</summary>
    public int variant { get; set; }
    public int body { get; set; }
    public ESex sex { get; set; }
}

public sealed class ClipcasterBodyDAO(DAO db) : DAOTable<ClipcasterBody, int>(db, isReadOnly: false)
{
    /// <summary>What a character is made of and wears. One who has nothing yet claims a spare body for good.</summary>
    public List<BodyPartToLoad> LoadCosmetics(ClipcasterRow character)
    {
        if (
            First(part => part.id_clipcaster == character.id) == null
            && First(part => part.id_clipcaster == ClipcasterID.None && part.sex == character.sex) is { } spare
        )
            foreach (var part in All(part => part.id_clipcaster == ClipcasterID.None && part.body == spare.body))
                part.id_clipcaster = character.id;
        return All(part => part.id_clipcaster == character.id).ConvertAll(part => new BodyPartToLoad(new ItemID(part.id_item), part.variant));
    }
}
