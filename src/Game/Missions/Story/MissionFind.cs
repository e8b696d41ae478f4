using Clipcaster.Game.Logic;

namespace Clipcaster.Game.Missions;

/// <summary>A thing that lies in a place only while a mission has the player look for it. Taking it ends that step.</summary>
public sealed class MissionFind : QuorelInitializer, IGameEventListener, IChecked
{
    [Authored]
    MissionLogic? mission;

    [Authored]
    string step = "";

    [Authored]
    SceneObject thing = null!;

    [Provides]
    MovedMission? Moved => mission == null ? null : new(mission.Name);

    MissionLogic? Seeker => MissionManager.get.GetOpenMissionByName(mission?.Name) is { } open && open.CurrentStep?.id == step ? open : null;

    public bool IsSought => Seeker != null;

    static GameEvent?[] News => MissionManager.get.OrNull() is { } missions ? [missions.newMissionStartedEvent, missions.updatedMissionEvent] : [];

    public void Take() => Seeker?.IncrementProgress();

    public void OnBroadcast(GameEventData data) => thing.SetActive(IsSought);

    public string? FindProblem() => mission?.FindStepProblem(step);

    protected override void InitImpl()
    {
        thing.SetActive(IsSought);
        Array.ForEach(News, news => news?.AddListener(this));
    }

    protected override void WhenDestroyed()
    {
        base.WhenDestroyed();
        Array.ForEach(News, news => news?.RemoveListener(this));
    }
}
