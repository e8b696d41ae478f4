using Clipcaster.Game.Data;

namespace Clipcaster.Game.House.Tables;

/// <summary>A dance and its animation.</summary>
public sealed class Dances : DAOData<DanceID>
{
    public string name { get; init; } = "";
    public string animationName { get; init; } = "";
}
