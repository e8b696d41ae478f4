using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Career;

/// <summary>A video a collaborator works on.</summary>
public sealed class NetworkVideo : DAOData<int>
{
    public ClipcasterID clipcaster { get; set; }
    public float start_time { get; set; }
    public float finish_time { get; set; }
    public float player_xp { get; set; }
    public float clipcaster_xp { get; set; }
    public float followers { get; set; }
}

public sealed class NetworkVideoDAO(DAO db) : DAOTable<NetworkVideo, int>(db, isReadOnly: false);
