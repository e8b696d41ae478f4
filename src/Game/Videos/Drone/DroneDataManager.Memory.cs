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
    public int DroneUsedMemory
    {
        get
        {
            // In a plain loop, since the arrow over the door asks several times a second.
            int used = 0;
            foreach (var video in Db.Video.Fill())
                if (video is { is_deleted: false, state: VideoPublishState.Project })
                    used++;
            return used;
        }
    }

    public int DroneFreeMemory => Math.Max(DroneUnlockedMemory - DroneUsedMemory, 0);
}
