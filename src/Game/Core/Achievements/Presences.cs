namespace Clipcaster.Game.Core;

/// <summary>A presence and whether it counts more than once.</summary>
public sealed class Presences : DAOData<PresenceID>
{
    public bool repeatable { get; init; }
}

public sealed class PresencesDAO(DAO db) : DAOTable<Presences, PresenceID>(db, isReadOnly: true);
