namespace Clipcaster.Game.Career;

/// <summary>Something ordered for the Depot, with the game days on which the builders come and leave.</summary>
public interface IBuildingWork
{
    float start_building_time { get; }
    float finish_building_time { get; }

    bool IsGoingToBeBuilt => Now < start_building_time;
    bool IsBuilding => !IsGoingToBeBuilt && !IsBuildingCompleted;
    bool IsBuildingCompleted => finish_building_time <= Now;

    static float Now => TimeManager.get.Time.Value;
}
