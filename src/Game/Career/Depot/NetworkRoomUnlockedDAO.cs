namespace Clipcaster.Game.Career;

public sealed class NetworkRoomUnlockedDAO(DAO db) : DAOTable<NetworkRoomUnlocked, int>(db, isReadOnly: false)
{
    /// <summary>The number of the largest finished room. The first is there from the start, without a row.</summary>
    public int NetworkRoomLevel => GetMaxNetworkRoomUnlocked(onlyCompleted: true)?.room_level ?? 1;

    public NetworkRoom? NextRoom => RoomOf(NetworkRoomLevel + 1);

    /// <summary>The last order, whatever its state.</summary>
    IBuildingWork? Latest => GetMaxNetworkRoomUnlocked(onlyCompleted: false);

    public NetworkRoomUnlocked? GetMaxNetworkRoomUnlocked(bool onlyCompleted) =>
        All(row => !onlyCompleted || row is IBuildingWork { IsBuildingCompleted: true }).MaxBy(row => row.room_level);

    public NetworkRoom? GetMaxNetworkRoom() => RoomOf(NetworkRoomLevel);

    public bool IsGoingToBeBuilt() => Latest is { IsGoingToBeBuilt: true };

    public bool IsBuilding() => Latest is { IsBuilding: true };

    public bool IsBuildingCompleted() => Latest is null or { IsBuildingCompleted: true };

    /// <summary>Orders the next room, which takes all of tomorrow. False while one is ordered, and after the last.</summary>
    public bool UpgradeNetwork()
    {
        if (!IsBuildingCompleted() || NextRoom is not { } room)
            return false;
        int today = (int)IBuildingWork.Now;
        Save(
            new NetworkRoomUnlocked
            {
                room_level = room.room_level,
                start_building_time = today + 1,
                finish_building_time = today + 2,
            }
        );
        db.Variable.SetVariable(DepotVariables.UnderConstruction, 1);
        return true;
    }

    NetworkRoom? RoomOf(int level) => db.NetworkRoom.First(room => room.room_level == level);
}
