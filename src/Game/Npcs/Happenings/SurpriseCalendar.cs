using Clipcaster.Game.Logic;
using Clipcaster.Game.Missions;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Npcs;

/// <summary>
/// The calendar of surprises. Each happening says its place, its days and what must hold. A place has one a day at most, the
/// first in the list; none comes where something greater is on, where the story leads today, or in the middle of a date.
/// </summary>
public sealed class SurpriseCalendar : HappnHandle
{
    /// <summary>What has precedence, such as the festivals.</summary>
    [Authored]
    List<HappnHandle> givesWayTo = [];

    public override bool Allows(HappnConfig happn, SceneType place, int day) =>
        base.Allows(happn, place, day)
        && !MissionManager.get.GetOpenedMissions(MissionType.Main).Exists(mission => MissionPlaces.SceneOf(mission.CurrentSpot) == place)
        && !givesWayTo.Exists(handle => handle.Happns.Any(other => other.HappensOn(day, place)))
        && Happns.FirstOrDefault(other => other.HappensOn(day, place)) == happn;
}
