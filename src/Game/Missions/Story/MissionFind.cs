using Clipcaster.Game.Logic;

namespace Clipcaster.Game.Missions;

/// <summary>A thing that lies in a place only while a mission has the player look for it. Taking it ends that step.</summary>
public sealed class MissionFind : MissionFollower, IChecked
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

    public void Take() => Seeker?.IncrementProgress();

    public string? FindProblem() => mission?.FindStepProblem(step);

    protected override void WhenMissionGoesOn() => thing.SetActive(IsSought);

    protected override void InitImpl()
    {
        base.InitImpl();
        thing.SetActive(IsSought);
    }
}
