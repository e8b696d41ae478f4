/*
 * Gives the numbers of the fame rules as typed properties over a table of named rows. Value() is
 * called without an argument, so the property's own name has to pick the row, and a property and
 * its row must be renamed together.
 */
namespace Clipcaster.Game.Channels;

public sealed class FameBalanceDAO(DAO db) : BalanceTable<FameBalance, float>(db, row => row.value)
{
    public float Fame_BaseExponent => Value();
    public float Phase1 => Value();
    public float Phase2 => Value();
    /// <summary>
    /// ProgressManager casts this to int, so a fraction would be cut off: 20.9 counts as 20.
    /// </summary>
    public float MaxFameLevel => Value();
    public float Fame_M1_UnderPhase1 => Value();
    public float Fame_M1_UnderPhase2 => Value();
    public float Fame_M2_UnderPhase2 => Value();
    public float Fame_M3_UnderPhase2 => Value();
    public float Fame_M1_OverPhase2 => Value();
    public float Fame_M2_OverPhase2 => Value();
    public float Fame_M3_OverPhase2 => Value();
    public float SkillPointsPerLevel_Base => Value();
    public float SkillPointsPerLevel_Extra => Value();
    public float SkillPointsPerLevel_Final => Value();
    public float MaxKarma_Selfless => Value();
    public float MaxKarma_Greedy => Value();
    public float KarmaSelfless_Rank1 => Value();
    public float KarmaSelfless_Rank2 => Value();
    public float KarmaSelfless_Rank3 => Value();
    public float KarmaGreedy_Rank1 => Value();
    public float KarmaGreedy_Rank2 => Value();
    public float KarmaGreedy_Rank3 => Value();
}
