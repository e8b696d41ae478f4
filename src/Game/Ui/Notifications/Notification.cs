using Clipcaster.Game.Logic;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Ui;

/// <summary>A message that waits to be shown. What its columns of text mean, each kind of <see cref="INews"/> knows.</summary>
public sealed class Notification : DAOData<int>
{
    public NotificationQueueType notification_queue { get; set; }
    public float expiry_date { get; set; }
    public string text { get; set; } = "";
    public string extra_data { get; set; } = "";
    public string param1 { get; set; } = "";
    public string param2 { get; set; } = "";
    public ClipcasterID owner { get; set; }

    /// <summary>The mission and the count of its step that this belongs to; empty for none.</summary>
    public string mission { get; set; } = "";
    public int step { get; set; }

    /// <summary>Whether the player has already done what it asks for.</summary>
    public bool IsOutdated => mission != "" && MissionManager.get.GetOpenMissionByName(mission)?.value != step;

    /// <summary>Ties it to the present step of a mission: nobody needs to be told any more once that is over.</summary>
    public void BelongTo(MissionLogic present) => (mission, step) = (present.Name, present.value);
}

public sealed class NotificationDAO(DAO db) : DAOTable<Notification, int>(db, isReadOnly: false);
