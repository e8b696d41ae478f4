using Clipcaster.Engine.Physics;
using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.World;

/// <summary>Keeps a way into a building shut outside its hours, and the homes of other towns for good.</summary>
public sealed class InteractiveSceneDoor : QuorelInitializer, IGameEventListener
{
    /// <summary>The town whose people live behind it; none for everybody's.</summary>
    [Authored]
    Town town = Town.None;

    [Authored]
    List<GlobalVarCondition> conditions = [];

    /// <summary>It opens only while one of these has to be in the <see cref="managedPlace"/>; without any, by the clock alone.</summary>
    [Authored]
    List<ClipcasterID> managers = [];

    [Authored]
    SceneType managedPlace;

    /// <summary>What swings when somebody comes near, as long as it is open.</summary>
    [Authored]
    AnimationColliderTrigger? swing;

    public bool IsOpen { get; private set; }

    /// <summary>The opening hours of the place behind it; null for always, as for a back room: the front door keeps those.</summary>
    public ShownHours? Hours =>
        SceneManager.get.IsOutdoors && Get<InteractiveScene>() is { destination: var way }
            ? DataManager.get.db.Scene.GetByID(way.WalkPointScene)?.OpenHours
            : null;

    public bool IsActiveDoor =>
        IsActive
        && Hours?.Include(TimeManager.get.Time) != false
        && (town == Town.None || town == DataManager.get.saveGame.current_town)
        && conditions.TrueForAll(condition => condition.CheckConditionFlag());

    public bool IsAnyManagerReady =>
        managers.Count == 0
        || managers.Exists(id =>
            NPCManager.get.GetStoryNPCByID(id)?.Walk is { IsLocked: false } walk && walk.GetActiveCalendar()?.WalkPoint.WalkPointScene == managedPlace
        );

    public void CheckCalendar()
    {
        IsOpen = IsActiveDoor && IsAnyManagerReady;
        if (!swing.Exists())
            return;
        swing.Get<Collider>()!.Enabled = IsOpen;
        if (!IsOpen)
            swing.Activate(false);
    }

    public void OnBroadcast(GameEventData data) => CheckCalendar();

    protected override void InitImpl()
    {
        CheckCalendar();
        TimeManager.get.GetTimeEvent(TimeManager.ETimeEvent.Hour)?.AddListener(this);
        DataManager.get.modifiedVariableEvent.AddListener(this);
    }

    protected override void WhenDestroyed()
    {
        base.WhenDestroyed();
        TimeManager.get.OrNull()?.GetTimeEvent(TimeManager.ETimeEvent.Hour)?.RemoveListener(this);
        DataManager.get.OrNull()?.modifiedVariableEvent.RemoveListener(this);
    }
}
