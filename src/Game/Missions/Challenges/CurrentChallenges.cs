namespace Clipcaster.Game.Missions;

/// <summary>A challenge offered to the player's channel.</summary>
public sealed class CurrentChallenges : DAOData<int>
{
    public string mission_name { get; set; } = "";
    public int missionstate_id { get; set; }
    public bool is_completed { get; set; }
    public bool is_collected { get; set; }
    public bool is_closed { get; set; }
    public int screen_index { get; set; }
}

public sealed class CurrentChallengesDAO(DAO db) : DAOTable<CurrentChallenges, int>(db, isReadOnly: false);
