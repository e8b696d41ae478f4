namespace Clipcaster.Game.Npcs;

/// <summary>How a character likes an item as a gift.</summary>
public sealed class ClipcastersGift : DAOData<int>
{
    public ClipcasterID id_clipcaster { get; set; }

    [Names(typeof(ItemID))]
    public string item { get; set; } = "";
    public GiftLevel level { get; set; }
    public bool discovered { get; set; }
}

public sealed class ClipcastersGiftDAO(DAO db) : DAOTable<ClipcastersGift, int>(db, isReadOnly: false);
