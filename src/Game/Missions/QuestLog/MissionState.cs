using Clipcaster.Game.Career;
using Clipcaster.Game.Logic;
using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Missions;

/// <summary>A mission that has been opened, and its rewards.</summary>
public sealed class MissionState : DAOData<int>
{
    public string mission_name { get; set; } = "";
    public int value { get; set; }
    public float progress { get; set; }
    public bool complete { get; set; }
    public float date_created { get; set; }
    public float date_last_update { get; set; }
    public float date_completed { get; set; }
    public bool tracking { get; set; }
    public float date_expiry { get; set; }
    public bool nda { get; set; }
    public bool successful { get; set; }
    public float reward_xp { get; set; }
    public float reward_karma_xp { get; set; }
    public float reward_currency { get; set; }
    public BrandID reward_brand_id { get; set; }
    public int reward_brand_score { get; set; }
    public ClipcasterID reward_clipcaster_id { get; set; }
    public float reward_clipcaster_xp { get; set; }
    public int reward_relation_points { get; set; }
    public bool mission_seen { get; set; }

    /// <summary>The player chose to follow it, so no other mission takes its place.</summary>
    public bool tracked_by_hand { get; set; }

    /// <summary>The share of its time that is left: 1 when it was opened, 0 when it runs out.</summary>
    public float ShareOfTimeLeft(float now) => date_expiry > date_created ? Math.Clamp((date_expiry - now) / (date_expiry - date_created), 0, 1) : 0;

    /// <summary>A new row for this mission, saved already.</summary>
    public static MissionState Create(MissionLogic mission)
    {
        var row = new MissionState { mission_name = mission.Name, date_last_update = TimeManager.get.Time.Value };
        DataManager.get.db.MissionState.Save(row);
        return row;
    }
}

public sealed class MissionStateDAO(DAO db) : DAOTable<MissionState, int>(db, isReadOnly: false)
{
    /// <summary>A mission that comes again has a row for each time; this is the newest. The whole town asks at every hour, so this makes no garbage.</summary>
    public MissionState? GetLatest(string? missionName)
    {
        MissionState? latest = null;
        foreach (var row in Fill())
            if (row.mission_name == missionName && (latest == null || row.id > latest.id))
                latest = row;
        return latest;
    }
}
