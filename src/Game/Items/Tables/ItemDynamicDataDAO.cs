using Clipcaster.Game.Data;

namespace Clipcaster.Game.Items.Tables;

public sealed class ItemDynamicDataDAO(DAO db) : DAOTable<ItemDynamicData, int>(db, isReadOnly: false)
{
    const string Prefix = "dinitem_";
    const string Suffix = "_keynum";

    /// <summary>Whether the identifier is one of an item made during the game.</summary>
    public static bool IsDynamicItem(string? itemID) => itemID != null && itemID.StartsWith(Prefix, StringComparison.Ordinal);

    /// <summary>The catalogue item that an item made during the game comes from.</summary>
    public static string GetPrefID(string dynItemID) =>
        dynItemID[Prefix.Length..dynItemID.IndexOf(Suffix, StringComparison.Ordinal)];
}
