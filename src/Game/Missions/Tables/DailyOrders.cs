using Clipcaster.Game.Data;

namespace Clipcaster.Game.Missions.Tables;

/// <summary>An order of the day.</summary>
public sealed class DailyOrders : DAOData<int>
{
    public string mission_name { get; set; } = "";
    public int missionstate_id { get; set; }
}
