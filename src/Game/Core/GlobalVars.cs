/*
 * Wraps a variable's name as a SuperEnum value; Parse itself checks nothing.
 */
namespace Clipcaster.Game.Core;

/// <summary>Names a game variable.</summary>
public sealed class GlobalVars : SuperEnum
{
    public GlobalVars() { }

    public GlobalVars(string _val) => val = _val;

    public static GlobalVars Parse(string text) => new(text);
}
