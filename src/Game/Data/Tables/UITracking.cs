namespace Clipcaster.Game.Data;

/// <summary>An order that the player keeps an eye on: its box shows a marker.</summary>
public sealed class UITracking : DAOData<int>
{
    public string ui_item_id { get; set; } = "";
}

public sealed class UITrackingDAO(DAO db) : DAOTable<UITracking, int>(db, isReadOnly: false);
