using Clipcaster.Game.Items;

namespace Clipcaster.Game.Career;

/// <summary>Fame, karma and skills of the player.</summary>
public sealed class ProgressManager
{
    /// <summary>Heard with each skill the player buys.</summary>
    public event Action<SkillId>? onUnlockSkill;

    float prevFameXP;

    public int FameLevel { get; private set; }
    public int MaxFameLevel => (int)DataManager.get.db.FameBalance.MaxFameLevel;
    public float FameXP { get; private set; }

    /// <summary>Experience of the next level.</summary>
    public float MaxFameXP => 0;

    static DAO db => DataManager.get.db;

    public void Init() { }

    /// <summary>What the fame bar showed last; from now on that is the present value.</summary>
    public float GetPrevFame()
    {
        float before = prevFameXP;
        prevFameXP = FameXP;
        return before;
    }

    public bool IsUnlockedSkill(SkillId skill) => db.SkillsData.First(row => row.skill_id == skill) != null;

    /// <summary>The first steps of each tree are open; each further one needs a skill of the step before.</summary>
    public bool CanReachSkill(Skills skill) =>
        skill.tier < 2 || db.Skills.First(other => other.branch == skill.branch && other.tier == skill.tier - 1 && IsUnlockedSkill(other.id)) != null;

    public bool HasEnoughtSkillPoints(Skills skill) => DataManager.get.saveGame.skill_points >= skill.price;

    /// <summary>Buys a skill; false, with nothing changed, when the player may not.</summary>
    public bool UnlockSkill(SkillId id)
    {
        if (db.Skills.GetByID(id) is not { } skill || IsUnlockedSkill(id) || !HasEnoughtSkillPoints(skill) || !CanReachSkill(skill))
            return false;
        DataManager.get.saveGame.skill_points -= skill.price;
        db.SkillsData.Save(new SkillsData { skill_id = id, unlock_date = TimeManager.get.OrNull()?.Time.Value ?? 0 });
        onUnlockSkill?.Invoke(id);
        return true;
    }
}
