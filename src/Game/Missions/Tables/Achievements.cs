using Clipcaster.Game.Core;
using Clipcaster.Game.Data;

namespace Clipcaster.Game.Missions.Tables;

/// <summary>An achievement and when it unlocks.</summary>
public sealed class Achievements : DAOData<GameAchievement>
{
    public int Events { get; init; }
    public bool LessIsBetter { get; init; }
}
