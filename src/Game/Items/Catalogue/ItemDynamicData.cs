namespace Clipcaster.Game.Items;

/// <summary>A property of an item made during the game.</summary>
public sealed class ItemDynamicData : DAOData<int>
{
    public string dyn_item_id_ { get; set; } = "";
    public string porperty_name { get; set; } = "";
    public int int_val { get; set; }
    public float float_val { get; set; }
    public string string_val { get; set; } = "";
}
