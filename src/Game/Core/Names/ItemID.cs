using Clipcaster.Game.Items;

namespace Clipcaster.Game.Core;

/// <summary>
/// Names an item of the catalogue, or an item made during the game: then the value is the item's own
/// identifier and <see cref="prefID"/> the catalogue item it was made from.
/// </summary>
public sealed class ItemID : SuperEnum, IChecked
{
    public ItemID() { }

    public ItemID(string _val)
    {
        if (ItemDynamicDataDAO.IsDynamicItem(_val))
        {
            val = ItemDynamicDataDAO.GetPrefID(_val);
            SetDynamicID(_val);
        }
        else
            val = _val;
    }

    public string? prefID { get; private set; }

    /// <summary>A name that stands in for the one of the locale files.</summary>
    public string? overwritedLocale { get; private set; }

    public bool IsDynamicItem => !string.IsNullOrEmpty(prefID);

    /// <summary>The identifier of the catalogue item in any case.</summary>
    public string GetPrefID() => IsDynamicItem ? prefID! : ToString();

    public string LocaleKey => "_" + val;
    public string LocaleDescKey => "_" + GetPrefID() + "_desc";

    /// <summary>The item's name in the player's language.</summary>
    public string Locale => string.IsNullOrEmpty(overwritedLocale) ? LocaleManager.getLiteral(LocaleKey) : overwritedLocale;

    /// <summary>What there is to say about it; nothing for most.</summary>
    public string LocaleDesc => LocaleManager.getLiteral(LocaleDescKey) is var text && text != LocaleDescKey ? text : "";

    public void SetDynamicID(string s)
    {
        if (!IsDynamicItem)
            prefID = val;
        val = s;
    }

    public void OverwriteLocale(string? s) => overwritedLocale = s;

    public static ItemID Parse(string text) => new(text);

    public string? FindProblem() => KnownNames.Missing("item", val, KnownNames.Current.Items);
}
