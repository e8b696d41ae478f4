namespace Clipcaster.Game.Core;

/// <summary>How often a presence has been activated.</summary>
public sealed class PresencesData : DAOData<int>
{
    public PresenceID presence_viewed { get; set; }
    public int num_viewed { get; set; }
}

public sealed class PresencesDataDAO(DAO db) : DAOTable<PresencesData, int>(db, isReadOnly: false);
