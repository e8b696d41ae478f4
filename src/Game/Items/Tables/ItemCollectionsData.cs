using Clipcaster.Game.Data;

namespace Clipcaster.Game.Items.Tables;

/// <summary>A collection of items and what unlocks it.</summary>
public sealed class ItemCollectionsData : DAOData<ItemCollection>
{
    public UnlockType unlock { get; init; }
    public string missionName { get; init; } = "";
}
