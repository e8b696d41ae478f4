using Clipcaster.Game.Logic;

namespace Clipcaster.Game.Missions;

/// <summary>How long a mission may take, and what happens when its time is over.</summary>
public sealed partial class MissionManager
{
    /// <summary>Fails every open mission whose time is up.</summary>
    public void CheckMissionStatus()
    {
        using var present = new Snapshot<MissionLogic>(opened);
        foreach (var mission in present)
            if (mission.missionState!.date_expiry is > 0 and var expiry && mission.LastMoment(expiry) <= Now)
            {
                Log.Info($"MissionLogic {mission.Name} has expired", this);
                FinishMission(mission, success: false);
            }
    }

    /// <summary>
    /// The game time at which a mission opened now runs out, counted from this morning. Whole days end with the last of
    /// them; a fraction names a time of that day, but none after its end.
    /// </summary>
    public static float TimeLimit(float days)
    {
        float dayEnds = (float)TimeManager.get.HourDayEnds / TimeManager.get.HoursPerDay;
        float lastDay = MathF.Ceiling(days) - 1;
        return lastDay + MathF.Min(days - lastDay, dayEnds);
    }
}
