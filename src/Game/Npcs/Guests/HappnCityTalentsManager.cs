using Clipcaster.Game.Trends;

namespace Clipcaster.Game.Npcs;

/// <summary>Draws the guests' visits of each week, and sets up that of the day.</summary>
public sealed class HappnCityTalentsManager
{
    [Authored]
    CityTalentsData data = null!;

    /// <summary>Holds the happening of the day.</summary>
    [Authored]
    HappnHandle handle = null!;

    /// <summary>What a guest writes on the morning of a visit.</summary>
    [Authored]
    SocivaPost post = null!;

    static CityTalentsDAO Visits => DataManager.get.db.CityTalents;

    /// <summary>The visit of the day, if there is one.</summary>
    public static CityTalents? Today => Visits.First(visit => visit.day == (EDayOfWeek)TimeManager.get.Time.DayOfWeek);

    public void ClearDay() => handle.Clear();

    /// <summary>The clock shows the new day already.</summary>
    public void ProcessEndDay()
    {
        ClearDay();
        if ((EDayOfWeek)TimeManager.get.Time.DayOfWeek != EDayOfWeek.Monday)
            return;
        var week = data.GetNextWeekAppearances(NPCManager.get.talentNPC.GetUnlockedTalentsID());
        Log.Info($"City Talent -> Generating New Week Talent: count {week.Count}");
        Visits.Clean();
        foreach (var visit in week)
        {
            Log.Info($"City Talent -> Generating New Week Talent: | Talent -> {visit.talent_id} | Location -> {visit.scene} | Day -> {visit.day}");
            Visits.Save(visit);
        }
    }

    public void OnDayStarts()
    {
        if (Today is not { } visit || data.GetHappn(visit.scene, visit.happn_index) is not { } happn)
            return;
        Log.Info($"City Talent -> Today: | Talent-> {visit.talent_id} | Location-> {visit.scene}");
        handle.AddHappn(happn);
        var trend = TalentNPCManager.GetTalentTrend(visit.talent_id);
        if (trend == TrendName.None)
            return;
        post.Author = visit.talent_id;
        new TrendQuality
        {
            trend = trend,
            qualityLevel = 5,
            duration = 1,
            post = post,
        }.ApplyQuality();
    }
}
