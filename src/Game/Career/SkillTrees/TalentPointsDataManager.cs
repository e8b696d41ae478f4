namespace Clipcaster.Game.Career;

/// <summary>The points that buy talents.</summary>
public sealed class TalentPointsDataManager
{
    [Authored]
    GenericEvent? talentPointsChangedEvent;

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
}
