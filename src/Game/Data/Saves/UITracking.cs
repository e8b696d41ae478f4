namespace Clipcaster.Game.Data;

/// <summary>Older saves marked orders here. Nothing reads it, but every save has all tables.</summary>
public sealed class UITracking : DAOData<int>
{
    public string ui_item_id { get; set; } = "";
}

public sealed class UITrackingDAO(DAO db) : DAOTable<UITracking, int>(db, isReadOnly: false);
