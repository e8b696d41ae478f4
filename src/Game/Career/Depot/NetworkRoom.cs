/*
 * Describes each room and what it asks, in a read-only table that is searched by room_level.
 */
namespace Clipcaster.Game.Career;

/// <summary>A room of the creator network that can be built.</summary>
public sealed class NetworkRoom : DAOData<int>
{
    public string room_name { get; init; } = "";

    [Names(typeof(AssetName<SceneAsset>))]
    public string room_scene { get; init; } = "";
    public int room_level { get; init; }
    public int fame_level { get; init; }
    /// <summary>
    /// Read from the present room, whereas fame_level and currency are read from the next one.
    /// </summary>
    public string mission_name { get; init; } = "";
    public float currency { get; init; }
    public float building_time_in_days { get; init; }
}

public sealed class NetworkRoomDAO(DAO db) : DAOTable<NetworkRoom, int>(db, isReadOnly: true);
