/*
 * Fixes the number of each bonus kind, whatever their order here.
 */
namespace Clipcaster.Game.Characters;

public enum PoseBonusType
{
    QualityBonus = 0,
    AvoidErrors = 1,
    ReduceErrors = 2,
    DobleQuality = 3,
    ExtraTag = 4,
}
