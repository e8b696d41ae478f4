namespace Clipcaster.Game.Videos;

/// <summary>How many recorded videos the drone keeps until they are edited.</summary>
public sealed partial class DroneDataManager
{
    /// <summary>Memory slots without a module, then with each of the two memory modules.</summary>
    [Authored]
    List<int> MemorySlotsLevels = [4, 6, 8];

    /// <summary>The slots of the drone's memory. Their number never shrinks.</summary>
    public int DroneUnlockedMemory
    {
        get
        {
            if (Row is not { } row)
                return 0;
            if (row.drone_slots < 1)
                row.drone_slots = MemorySlotsLevels[0];
            return row.drone_slots;
        }
        set
        {
            if (Row is { } row)
                row.drone_slots = Math.Max(row.drone_slots, value);
        }
    }

    /// <summary>Recorded videos that wait to be edited.</summary>
    public int DroneUsedMemory => Db.Video.All(video => !video.is_deleted && video.state == VideoPublishState.Project).Count;

    public int DroneFreeMemory => Math.Max(DroneUnlockedMemory - DroneUsedMemory, 0);
}
