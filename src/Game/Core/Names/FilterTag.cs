namespace Clipcaster.Game.Core;

/// <summary>Names a tag by which stores filter their items.</summary>
public sealed class FilterTag : SuperEnum
{
    public FilterTag() { }

    public FilterTag(string s) => val = s;

    public static FilterTag Parse(string text) => new(text);
}
