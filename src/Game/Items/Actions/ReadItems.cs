namespace Clipcaster.Game.Items;

/// <summary>A readable item that has been read.</summary>
public sealed class ReadItems : DAOData<int>
{
    public string itemId { get; set; } = "";
}
