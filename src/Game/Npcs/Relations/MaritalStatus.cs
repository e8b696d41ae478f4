/*
 * Tells single from married; None is the value of an unset field.
 */
namespace Clipcaster.Game.Npcs;

public enum MaritalStatus
{
    None = 0,
    Single = 1,
    Married = 2,
}
