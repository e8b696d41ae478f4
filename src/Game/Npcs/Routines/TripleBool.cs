/*
 * Lets a routine demand yes or no, or accept both with Indiferent, the value of an unset field.
 */
namespace Clipcaster.Game.Npcs;

public enum TripleBool
{
    Indiferent = 0,
    True = 1,
    False = 2,
}
