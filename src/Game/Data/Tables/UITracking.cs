namespace Clipcaster.Game.Data.Tables;

/// <summary>Something new in the interface that the player has seen.</summary>
public sealed class UITracking : DAOData<int>
{
    public string ui_item_id { get; set; } = "";
}
