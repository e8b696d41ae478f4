using Clipcaster.Game.Logic;
using Clipcaster.Game.Missions;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Npcs;

/// <summary>
/// The calendar of surprises. Each happening says its place, its days and what must hold. A place has one a day at most, the
/// first in the list; none comes where something greater is on, where the story leads today, or in the middle of a date.
/// What has days of its own keeps them, or comes a day later. All others wait for quiet days, and whoever came longest ago is next,
/// or the first in the list of those that never came: so the town has as many surprises for a small channel as for a famous one.
/// The list is in "Npcs/Surprises.xml".
/// </summary>
public sealed class SurpriseCalendar : HappnHandle
{
    const string PlannedDay = "surprises_planned_for_day",
        LastDay = "surprise_on_day";

    /// <summary>What has precedence, such as the festivals.</summary>
    [Authored]
    List<HappnHandle> givesWayTo = [];

    /// <summary>Days from any surprise to the next that has waited for a quiet day.</summary>
    [Authored]
    int daysOfQuiet = 1;

    /// <summary>
    /// Days until one that waits for quiet may come again. Those in the open need good weather, so without this
    /// every quiet day with rain would bring the only one indoors, the quote at the Ancla.
    /// </summary>
    [Authored]
    int daysUntilAgain = 1;

    static VariableDAO Memory => DataManager.get.db.Variable;

    public override bool Allows(HappnConfig happn, SceneType place, int day)
    {
        Plan(day);
        return LastCame(happn) == day && base.Allows(happn, place, day);
    }

    /// <summary>Chooses what comes on a day. Done once, so that what one has seen in the morning is there in the afternoon, wherever the story leads by then.</summary>
    public override void Plan(int day)
    {
        if (Memory.GetByID(PlannedDay)?.value == day)
            return;
        var coming = new List<HappnConfig>();
        foreach (var happn in Happns.Where(happn => !happn.waitsForQuiet))
            if (MayCome(happn))
                coming.Add(happn);
            else if (happn.Filters.OfType<CustomConditionDaysFrame>().FirstOrDefault() is { } drawn)
                DataManager.get.db.DaysFrameHappns.Postpone(drawn, happn.Name, day);

        // What lies there until somebody finds it is news on its first day only.
        bool isNews = coming.Exists(happn => LastCame(happn) != day - 1);
        if (!isNews && day - (Memory.GetByID(LastDay)?.value ?? 0) >= daysOfQuiet)
        {
            var next = Happns.Where(happn => happn.waitsForQuiet && !CameLately(happn) && MayCome(happn)).GroupBy(LastCame).MinBy(group => group.Key);
            if (next != null)
                coming.Add(next.First());
            isNews = next != null;
        }
        coming.ForEach(happn => Memory.SetVariable(KeyOf(happn), day));
        if (isNews)
            Memory.SetVariable(LastDay, day);
        Memory.SetVariable(PlannedDay, day);

        bool CameLately(HappnConfig happn) => LastCame(happn) >= 0 && day - LastCame(happn) < daysUntilAgain;

        bool MayCome(HappnConfig happn) =>
            happn.HappensOn(day, happn.scene)
            && base.Allows(happn, happn.scene, day)
            && !coming.Exists(other => other.scene == happn.scene)
            && !MissionManager.get.GetOpenedMissions(MissionType.Main).Exists(mission => MissionPlaces.SceneOf(mission.CurrentSpot) == happn.scene)
            && !givesWayTo.Exists(handle => handle.Happns.Any(other => other.HappensOn(day, happn.scene)));
    }

    static int LastCame(HappnConfig happn) => Memory.GetByID(KeyOf(happn))?.value ?? -1;

    static string KeyOf(HappnConfig happn) => "surprise_" + happn.Name;
}
