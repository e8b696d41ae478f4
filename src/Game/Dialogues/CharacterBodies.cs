using Clipcaster.Game.Characters;
using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Dialogues;

/// <summary>Finds those whom lines and nodes name.</summary>
public static class CharacterBodies
{
    /// <summary>The body of one who is in this place; null for anybody else.</summary>
    public static CharacterBase? Present(ClipcasterID id) =>
        ReferencesManager.GetCharacter(id).OrNull() is { Object.ActiveInHierarchy: true, IsVanished: false } body ? body : null;

    /// <summary>What the player calls them; empty for nobody.</summary>
    public static string NameOf(ClipcasterID id) =>
        id == ClipcasterID.None ? "" : LocaleManager.getLiteral(DataManager.get.db.Clipcaster.GetClipcasterName(id));
}
