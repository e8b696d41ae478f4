/*
 * Ties an item and a body number to a character and a sex, and opens the writable table of these
 * rows, keyed by int.
 */
using Clipcaster.Game.Characters;

namespace Clipcaster.Game.Npcs;

/// <summary>A body part or garment of a character.</summary>
public sealed class ClipcasterBody : DAOData<int>
{
    public ClipcasterID id_clipcaster { get; set; }
    public string id_item { get; set; } = "";
    public int body { get; set; }
    public ESex sex { get; set; }
}

public sealed class ClipcasterBodyDAO(DAO db) : DAOTable<ClipcasterBody, int>(db, isReadOnly: false);
