/*
 * Declares the talents, of which None, being zero, is the default value.
 */
namespace Clipcaster.Game.Npcs;

public enum ETalent
{
    None = 0,
}
