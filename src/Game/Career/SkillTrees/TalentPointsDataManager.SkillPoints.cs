using Clipcaster.Game.Items;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Career;

/// <summary>
/// The points that buy talents. Published videos bring stars, and enough stars make a point. By how much the next one takes more is in
/// "tables/GameBalance/career.tsv".
/// </summary>
public sealed class TalentPointsDataManager
{
    [Authored]
    GenericEvent talentPointsChangedEvent = null!;

    [Authored]
    float m_maxTalentPoints = float.MaxValue;

    /// <summary>For each point that the last video brought, the stars that it took.</summary>
    public List<int> LevelsUpgraded { get; } = [];

    public int CurrentStarsValue => Row.current_talent_stars;

    /// <summary>The stars that the next point takes.</summary>
    public int NextAmountInt => Math.Max(1, (int)Row.current_talent_points_factor);

    /// <summary>All points ever earned, spent or not.</summary>
    public int TotalTalentPoints => Row.used_talent_points + (int)GetTalentPoints();

    static SaveGame Row => DataManager.get.saveGame;

    public void Init()
    {
        if (DataManager.get.saveGame is { current_talent_points_factor: <= 0 } row)
            row.current_talent_points_factor = 1;
    }

    public float GetTalentPoints() => DataManager.get.saveGame?.current_talent_points ?? 0;

    /// <summary>A negative amount takes points away, down to none.</summary>
    public void AddTalentPoints(float inc) => SetTalentPoints(GetTalentPoints() + inc);

    public void SetTalentPoints(float value)
    {
        SetForcedTalentPoints(value);
        talentPointsChangedEvent.Broadcast();
    }

    /// <summary>Sets the points without an event.</summary>
    public void SetForcedTalentPoints(float talentPoints) => Row.current_talent_points = Math.Clamp(talentPoints, 0, m_maxTalentPoints);

    public bool CanSpendTalentPoints(float talentPoints) => talentPoints <= GetTalentPoints();

    /// <summary>Pays if there are enough.</summary>
    public bool SpendTalentPoints(float inc)
    {
        if (!CanSpendTalentPoints(inc))
            return false;
        Row.used_talent_points += (int)inc;
        AddTalentPoints(-inc);
        SoundManager.get.PlaySound("money_spend", 0, 1);
        return true;
    }

    /// <summary>Collects stars, and turns them into points. After each gain the next points take more stars.</summary>
    public void UpdateTalentPoints(float addedLevelPoints)
    {
        var balance = DataManager.get.db.GameBalance;
        Row.current_talent_stars += (int)MathF.Round(balance.SkillPointsStarsMultiplier * addedLevelPoints);
        LevelsUpgraded.Clear();
        while (CurrentStarsValue >= NextAmountInt)
        {
            Row.current_talent_stars -= NextAmountInt;
            LevelsUpgraded.Add(NextAmountInt);
            AddTalentPoints(1);
        }
        if (Gates.SkillsApp.IsSet)
            LevelsUpgraded.ForEach(static _ => NotificationManager.get.AddAppBadge(ItemStates.Skills));
        if (LevelsUpgraded.Count > 0)
            Row.current_talent_points_factor *= balance.TalentPointsSubsIncreaseMultiplier * 0.001f;
    }

    public void ResetTalentPoints() =>
        (Row.used_talent_points, Row.current_talent_stars, Row.current_talent_points, Row.current_talent_points_factor) = (0, 0, 0, 1);
}
