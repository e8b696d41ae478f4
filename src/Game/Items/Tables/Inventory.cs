/*
 * Holds one row of the writable inventory table, under an int key. It is plain data: the setters
 * check nothing and do not adjust one another, so whoever changes a row must keep its fields in
 * agreement.
 */
using Clipcaster.Game.Data;
using Clipcaster.Game.House;

namespace Clipcaster.Game.Items.Tables;

/// <summary>A stack of items the player owns, or one placed in the home.</summary>
public sealed class Inventory : DAOData<int>
{
    public string id_item { get; set; } = "";
    public int amount { get; set; }
    public int position { get; set; }
    public PurchaseState purchase_state { get; set; }
    public InventorySpace space { get; set; }
    public bool equiped { get; set; }
    public int parent_id { get; set; }
    public int x { get; set; }
    public int y { get; set; }
    public int level { get; set; }
    public int rotation { get; set; }
    public InventoryItemType type { get; set; }
    public float purchase_date { get; set; }
    public float obsolescence_date { get; set; }
    public ItemState item_state { get; set; }
    public int skin_variant { get; set; }
    public bool is_new { get; set; }
    /// <summary>
    /// Starts empty, not null, like the message below, so a row without a message can be read as
    /// text.
    /// </summary>
    public string message_author { get; set; } = "";
    public string package_message { get; set; } = "";
    public int luminosity { get; set; }
    public bool isNewCloth { get; set; }
    public bool is_item_bought { get; set; }
    public Room current_room { get; set; }
}
