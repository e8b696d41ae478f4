namespace Clipcaster.Game.Career;

/// <summary>The points that buy talents.</summary>
public sealed class TalentPointsDataManager
{
    [Authored]
    GenericEvent? talentPointsChangedEvent;

    /// <summary>For each point that the last video brought, the stars that it took.</summary>
    public List<int> LevelsUpgraded { get; } = [];

    public void Init()
    {
        if (DataManager.get.saveGame is { current_talent_points_factor: <= 0 } row)
            row.current_talent_points_factor = 1;
    }

    public float GetTalentPoints() => DataManager.get.OrNull()?.saveGame?.current_talent_points ?? 0;

    /// <summary>A negative amount takes points away, down to none.</summary>
    public void AddTalentPoints(float inc) => SetTalentPoints(GetTalentPoints() + inc);

    public void SetTalentPoints(float value)
    {
        DataManager.get.saveGame.current_talent_points = MathF.Max(0, value);
        talentPointsChangedEvent?.Broadcast();
    }

    /// <summary>Collects stars, and turns them into points. After each gain the next points take more stars.</summary>
    public void UpdateTalentPoints(float addedLevelPoints)
    {
        var (row, balance) = (DataManager.get.saveGame, DataManager.get.db.GameBalance);
        int price = Math.Max(1, (int)row.current_talent_points_factor);
        row.current_talent_stars += (int)MathF.Round(balance.SkillPointsStarsMultiplier * addedLevelPoints);
        LevelsUpgraded.Clear();
        while (row.current_talent_stars >= price)
        {
            row.current_talent_stars -= price;
            LevelsUpgraded.Add(price);
            AddTalentPoints(1);
        }
        if (LevelsUpgraded.Count > 0)
            row.current_talent_points_factor *= balance.TalentPointsSubsIncreaseMultiplier * 0.001f;
    }
}
