namespace Clipcaster.Game.Items;

/// <summary>A catalogue item that has been unlocked.</summary>
public sealed class UnlockedItems : DAOData<int>
{
    public string item_id { get; set; } = "";
}
