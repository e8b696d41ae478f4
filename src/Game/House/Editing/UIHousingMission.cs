using Clipcaster.Engine.Interface;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Logic;
using Clipcaster.Game.Missions;

namespace Clipcaster.Game.House;

/// <summary>Keeps the box of a followed mission in sight while the player furnishes, as long as its step is to be done at home.</summary>
public sealed class UIHousingMission : Component
{
    [Authored]
    UIHUDQuestsBox box = null!;

    /// <summary>Content binds this to the progress and the end of missions.</summary>
    public void Refresh()
    {
        var mission = MissionManager.get.GetTrackedMissions().Where(IsAtHome).MinBy(mission => mission.missionType != MissionType.Main);
        box.Object.SetActive(mission != null);
        // Without a mission nothing of the column is left free for it.
        Get<Area>()!.IgnoreLayout = mission == null;
        if (mission != null)
            box.Initialize(mission);
    }

    protected override void WhenStarted() => Refresh();

    static bool IsAtHome(MissionLogic mission) => mission.CurrentStep?.Spot == DataManager.HomeIn(DataManager.get.saveGame.current_town);
}
