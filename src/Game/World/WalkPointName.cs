using Clipcaster.Game.Core;

namespace Clipcaster.Game.World;

/// <summary>Names a walk point of the world.</summary>
public sealed class WalkPointName : SuperEnum
{
    public WalkPointName() { }

    public WalkPointName(string _val) => val = _val;

    public static WalkPointName Parse(string text) => new(text);
}
