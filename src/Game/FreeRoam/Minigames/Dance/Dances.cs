using Clipcaster.Game.Characters;

namespace Clipcaster.Game.FreeRoam;

/// <summary>A dance and its animation.</summary>
public sealed class Dances : DAOData<DanceID>
{
    public string name { get; init; } = "";

    [Names(typeof(AnimationName))]
    public string animationName { get; init; } = "";
}

public sealed class DancesDAO(DAO db) : DAOTable<Dances, DanceID>(db, isReadOnly: true);
