using Clipcaster.Game.Channels;

namespace Clipcaster.Game.Career;

/// <summary>Fame, karma and skills of the player. Nothing in the game raises fame or gives skill points.</summary>
public sealed class ProgressManager
{
    /// <summary>Heard with each skill the player buys.</summary>
    public event Action<SkillId>? onUnlockSkill;

    float prevFameXP;

    public int FameLevel { get; private set; }
    public int MaxFameLevel => (int)Balance.MaxFameLevel;
    public float FameXP { get; private set; }

    /// <summary>Experience of the next level.</summary>
    public float MaxFameXP
    {
        get
        {
            float curve = MathF.Pow(FameLevel, Balance.Fame_BaseExponent);
            return FameLevel <= Balance.Phase1 ? curve
                : FameLevel <= Balance.Phase2 ? Balance.Fame_M1_UnderPhase2 * curve + Balance.Fame_M3_UnderPhase2
                : Balance.Fame_M1_OverPhase2 * curve + Balance.Fame_M3_OverPhase2;
        }
    }

    /// <summary>Above 0 for the selfless, below for the greedy.</summary>
    public float KarmaLevel => Row.karma_level;

    /// <summary>How selfless the player is, from 0 to 3.</summary>
    public int SelflessRank =>
        RankOf(KarmaLevel, Balance.MaxKarma_Selfless, [Balance.KarmaSelfless_Rank1, Balance.KarmaSelfless_Rank2, Balance.KarmaSelfless_Rank3]);
    public int GreedyRank => RankOf(-KarmaLevel, Balance.MaxKarma_Greedy, [Balance.KarmaGreedy_Rank1, Balance.KarmaGreedy_Rank2, Balance.KarmaGreedy_Rank3]);

    /// <summary>The highest selfless rank that the player ever had.</summary>
    public int MaxSelflessRank => Row.karma_selfless_rank;
    public int MaxGreedyRank => Row.karma_greedy_rank;

    static DAO Db => DataManager.get.db;
    static SaveGame Row => DataManager.get.saveGame;
    static FameBalanceDAO Balance => Db.FameBalance;
    static float Now => TimeManager.get.Time.Value;

    public void Init() => (FameLevel, FameXP, prevFameXP) = (0, 0, 0);

    /// <summary>The fame that the bar showed last. Reading it stores the present fame for the next time.</summary>
    public float GetPrevFame()
    {
        float before = prevFameXP;
        prevFameXP = FameXP;
        return before;
    }

    public void AddKarmaSelfless(float value) => SetKarmaValue(KarmaLevel + MathF.Abs(value));

    public void AddKarmaGreedy(float value) => SetKarmaValue(KarmaLevel - MathF.Abs(value));

    public void SetKarmaValue(float value)
    {
        bool hadSide = KarmaLevel != 0 || Row.karma_change_date != 0;
        if (hadSide && KarmaLevel >= 0 != value >= 0)
            Row.karma_change_date = Now;
        Row.karma_level = Math.Clamp(value, -Balance.MaxKarma_Greedy, Balance.MaxKarma_Selfless);
        Row.karma_selfless_rank = Math.Max(MaxSelflessRank, SelflessRank);
        Row.karma_greedy_rank = Math.Max(MaxGreedyRank, GreedyRank);
    }

    public bool IsUnlockedSkill(SkillId skill) => Db.SkillsData.First(row => row.skill_id == skill) != null;

    /// <summary>The first steps of each tree are open; each further one needs a skill of the step before.</summary>
    public bool CanReachSkill(Skills skill) =>
        skill.tier < 2 || Db.Skills.First(other => other.branch == skill.branch && other.tier == skill.tier - 1 && IsUnlockedSkill(other.id)) != null;

    public bool HasEnoughtSkillPoints(Skills skill) => Row.skill_points >= skill.price;

    /// <summary>Buys a skill; false, with nothing changed, when the player may not.</summary>
    public bool UnlockSkill(SkillId id)
    {
        if (Db.Skills.GetByID(id) is not { } skill || IsUnlockedSkill(id) || !HasEnoughtSkillPoints(skill) || !CanReachSkill(skill))
            return false;
        Row.skill_points -= skill.price;
        Db.SkillsData.Save(new SkillsData { skill_id = id, unlock_date = Now });
        onUnlockSkill?.Invoke(id);
        return true;
    }

    /// <summary>Forgets every skill and gives its points back.</summary>
    public void ResetSkills()
    {
        Row.skill_points += Db.SkillsData.Fill().Sum(row => Db.Skills.GetByID(row.skill_id)?.price ?? 0);
        Db.SkillsData.DeleteData();
    }

    static int RankOf(float karma, float highest, float[] percentages) => percentages.Count(percent => karma >= highest * percent * 0.01f);
}
