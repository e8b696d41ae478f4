namespace Clipcaster.Game.Items;

/// <summary>A purchase and its date.</summary>
public sealed class PurchasedItems : DAOData<int>
{
    public string item_id { get; set; } = "";
    public int amount { get; set; }
    public float purchase_date { get; set; }
}
