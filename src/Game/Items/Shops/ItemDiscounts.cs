namespace Clipcaster.Game.Items;

/// <summary>A price cut and its last day.</summary>
public sealed class ItemDiscounts : DAOData<int>
{
    public string item_id { get; set; } = "";
    public InventoryItemType item_type { get; set; }
    public float discount { get; set; }
    public int end_date { get; set; }
}
