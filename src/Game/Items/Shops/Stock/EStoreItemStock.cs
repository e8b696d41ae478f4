/*
 * Chooses how a catalogue counts what is left: without end, per day, or once only.
 */
namespace Clipcaster.Game.Items;

public enum EStoreItemStock
{
    Limitless = 0,
    Limited = 1,
    Unique = 2,
}
