/*
 * Holds, in a read-only table keyed by ItemCollection, how a collection is unlocked. missionName
 * names a MissionLogic asset and is empty unless set.
 */
using Clipcaster.Game.Logic;

namespace Clipcaster.Game.Items;

/// <summary>A collection of items and what unlocks it.</summary>
public sealed class ItemCollectionsData : DAOData<ItemCollection>
{
    public UnlockType unlock { get; init; }

    [Names(typeof(AssetName<MissionLogic>))]
    public string missionName { get; init; } = "";
}

public sealed class ItemCollectionsDataDAO(DAO db) : DAOTable<ItemCollectionsData, ItemCollection>(db, isReadOnly: true);
