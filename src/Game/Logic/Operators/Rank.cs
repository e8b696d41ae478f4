/*
 * Names a rank; ExposeSetupHomeRankParams uses its number as an index into SetupScore.
 */
namespace Clipcaster.Game.Logic;

public enum Rank
{
    E = 0,
    D = 1,
    C = 2,
    B = 3,
    A = 4,
    S = 5,
}
