/*
 * Age groups as single bits, so that one filter can admit several.
 */
namespace Clipcaster.Game.Npcs;

[Flags]
public enum RandomNPCAge
{
    Kid = 2,
    in20s = 4,
    in40s = 8,
    in60s = 16,
    in80s = 32,
}
