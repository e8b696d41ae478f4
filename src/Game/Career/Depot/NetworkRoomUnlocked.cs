namespace Clipcaster.Game.Career;

/// <summary>A network room that is built or being built.</summary>
public sealed class NetworkRoomUnlocked : DAOData<int>, IBuildingWork
{
    public int room_level { get; set; }
    public float start_building_time { get; set; }
    public float finish_building_time { get; set; }
}
