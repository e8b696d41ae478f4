/*
 * Tells the two sides of karma apart; Selfless is the default value.
 */
namespace Clipcaster.Game.Career;

public enum KarmaType
{
    Selfless = 0,
    Greedy = 1,
}
