namespace Clipcaster.Game.Career;

/// <summary>A talent of the skill tree. Between <see cref="Setup"/> and <see cref="Unsetup"/> it follows what the player can buy.</summary>
public sealed class Skills : DAOData<SkillId>
{
    /// <summary>Keys of its texts.</summary>
    public string skill_name { get; init; } = "";
    public string skill_description { get; init; } = "";
    public SkillBranch branch { get; init; }

    /// <summary>The step in its tree. From 2 on, a skill of the step before must be unlocked.</summary>
    public int tier { get; init; }

    /// <summary>In skill points.</summary>
    [NotNegative]
    public int price { get; init; }

    public TreeTalentState State { get; private set; }

    public event Action? onStateChange;

    static ProgressManager Progress => DataManager.get.progress;

    public void Setup()
    {
        State = GetState();
        Progress.onUnlockSkill += UpdateState;
    }

    public void Unsetup() => Progress.onUnlockSkill -= UpdateState;

    /// <summary>Buys the skill if the player may.</summary>
    public bool Unlock() => Progress.UnlockSkill(id);

    void UpdateState(SkillId unlocked)
    {
        var before = State;
        State = GetState();
        if (State != before)
            onStateChange?.Invoke();
    }

    TreeTalentState GetState() =>
        !Progress.CanReachSkill(this) ? TreeTalentState.Locked
        : Progress.IsUnlockedSkill(id) ? TreeTalentState.Unlocked
        : Progress.HasEnoughtSkillPoints(this) ? TreeTalentState.Buyable
        : TreeTalentState.Reachable;
}

public sealed class SkillsDAO(DAO db) : DAOTable<Skills, SkillId>(db, isReadOnly: true);
