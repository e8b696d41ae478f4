/*
 * Identifies the upgrades; the lower-cased member names form their locale keys.
 */
namespace Clipcaster.Game.Career;

public enum NetworkUpgradeId
{
    /// <summary>
    /// Left out by AllUpgrades, so it gets no box.
    /// </summary>
    None = 0,
    VideoTerminal = 1,
    SkillTerminal = 2,
    KarmaTerminal = 3,
    Merchandising = 4,
    SelfieTerminal = 5,
    ClipcasterSlot = 6,
    BrandSofa = 7,
    DrinkMachine = 8,
    SnackMachine = 9,
}
