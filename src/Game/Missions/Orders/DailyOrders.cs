namespace Clipcaster.Game.Missions;

/// <summary>An order of the day.</summary>
public sealed class DailyOrders : DAOData<int>
{
    public string mission_name { get; set; } = "";
    public int missionstate_id { get; set; }
}

public sealed class DailyOrdersDAO(DAO db) : DAOTable<DailyOrders, int>(db, isReadOnly: false);
