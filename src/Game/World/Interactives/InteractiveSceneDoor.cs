namespace Clipcaster.Game.World;

/// <summary>Keeps a way into a building shut outside its hours, and the homes of other towns for good.</summary>
public sealed class InteractiveSceneDoor : QuorelInitializer, IGameEventListener
{
    /// <summary>Hours in which it is open; none for always.</summary>
    [Authored]
    TimeFrame? openTime;

    /// <summary>The town whose people live behind it; none for everybody's.</summary>
    [Authored]
    Town town = Town.None;

    [Authored]
    List<GlobalVarCondition> conditions = [];

    public bool IsOpen { get; private set; }

    public bool IsActiveDoor =>
        IsActive
        && (openTime?.IsActiveIn(TimeManager.get.Time) ?? true)
        && (town == Town.None || town == DataManager.get.saveGame.current_town)
        && conditions.TrueForAll(condition => condition.CheckConditionFlag());

    public bool IsAnyManagerReady => true;

    public void CheckCalendar(GameDateTime time) => IsOpen = IsActiveDoor && IsAnyManagerReady;

    public void OnBroadcast(GameEventData data) => CheckCalendar(TimeManager.get.Time);

    public string? GetObjectName() => Name;

    protected override void InitImpl()
    {
        CheckCalendar(TimeManager.get.Time);
        TimeManager.get.GetTimeEvent(TimeManager.ETimeEvent.Hour)?.AddListener(this);
    }

    protected override void WhenDestroyed()
    {
        base.WhenDestroyed();
        TimeManager.get.OrNull()?.GetTimeEvent(TimeManager.ETimeEvent.Hour)?.RemoveListener(this);
    }
}
