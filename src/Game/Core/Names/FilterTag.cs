namespace Clipcaster.Game.Core;

/// <summary>Names a tag by which stores filter their items.</summary>
public sealed class FilterTag : SuperEnum, IChecked
{
    public FilterTag() { }

    public FilterTag(string s) => val = s;

    public static FilterTag Parse(string text) => new(text);

    /// <summary>Tags are free words. But one that nearly names an item set would put a locked item on sale, and one that no item has finds nothing.</summary>
    public string? FindProblem()
    {
        string tag = ToString();
        var tables = KnownNames.Current.Tables;
        var sets = tables.ItemSets.GetIdsList();
        if (tag == "" || sets.Contains(tag))
            return null;
        if (ContentError.Suggest(tag, sets) != "")
            return KnownNames.Missing("item set", tag, sets);
        return tables.ItemData.First(item => item.filter_tags.Contains(tag, StringComparison.Ordinal)) == null ? $"No item has the tag '{tag}'." : null;
    }
}
