using Clipcaster.Game.Data;

namespace Clipcaster.Game.Items.Tables;

/// <summary>A catalogue item that has been unlocked.</summary>
public sealed class UnlockedItems : DAOData<int>
{
    public string item_id { get; set; } = "";
}
