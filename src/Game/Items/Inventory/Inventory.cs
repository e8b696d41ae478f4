using Clipcaster.Game.House;

namespace Clipcaster.Game.Items;

/// <summary>A stack of items the player owns, or one placed in the home. A row whose amount is below 1 is empty.</summary>
public sealed partial class Inventory : DAOData<int>
{
    public string id_item
    {
        get;
        set => Change(ref field, value ?? "");
    } = "";

    public int amount
    {
        get;
        set
        {
            // The index needs to know only when the row becomes empty or stops being so.
            if (field >= 1 == value >= 1)
                field = value;
            else
                Change(ref field, value);
        }
    }

    /// <summary>The slot in the space, from 0.</summary>
    public int position
    {
        get;
        set => Change(ref field, value);
    }
    public PurchaseState purchase_state { get; set; }
    public InventorySpace space
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>Worn, installed or placed.</summary>
    public bool equiped { get; set; }

    /// <summary>The row on which this one is installed, such as the workbench of a part; 0 for none.</summary>
    public int parent_id { get; set; }
    public int x { get; set; }
    public int y { get; set; }
    public int level { get; set; }
    public int rotation { get; set; }
    public InventoryItemType type { get; set; }

    /// <summary>Game time of the purchase plus what the delivery takes.</summary>
    public float purchase_date { get; set; }

    /// <summary>Game time from which the item may break; 0 for never.</summary>
    public float obsolescence_date { get; set; }
    public ItemState item_state { get; set; }

    /// <summary>The colour variant; -1 for the original look.</summary>
    public int skin_variant { get; set; }
    public bool is_new { get; set; }
    public string message_author { get; set; } = "";
    public string package_message { get; set; } = "";

    /// <summary>Whether a lamp is lit: 0 or 1.</summary>
    public int luminosity { get; set; }

    /// <summary>Whether the wardrobe didn't hold this garment before.</summary>
    public bool isNewCloth { get; set; }

    /// <summary>Of two garments, the one that was taken off later has the higher number. 0 for what has not been worn yet.</summary>
    public int taken_off { get; set; }
    public bool is_item_bought { get; set; }
    public Room current_room { get; set; }

    public bool IsHardware => type is InventoryItemType.RAM or InventoryItemType.CPU or InventoryItemType.HDD or InventoryItemType.GPU;

    /// <summary>Set while the row is in the table.</summary>
    internal InventoryIndex? Index { get; set; }

    /// <summary>Rank in the order of the table.</summary>
    internal int Place { get; set; }

    void Change<T>(ref T column, T value)
    {
        if (EqualityComparer<T>.Default.Equals(column, value))
            return;
        Index?.Remove(this);
        column = value;
        Index?.Add(this);
    }
}
