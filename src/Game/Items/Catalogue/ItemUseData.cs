namespace Clipcaster.Game.Items;

/// <summary>In how many videos an item has been used.</summary>
public sealed class ItemUseData : DAOData<string>
{
    public int num_videos { get; set; }
}
