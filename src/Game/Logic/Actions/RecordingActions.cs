using Clipcaster.Engine.Graphs;
using Clipcaster.Game.Items;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Videos;

namespace Clipcaster.Game.Logic;

/// <summary>Gives trends to a bound recording spot, one for each link.</summary>
public sealed class AddMappinTrendsAction : ActionNode
{
    readonly InPort<TrendName> trends = new();

    [Authored]
    BoundKey gameObjectBindKey;

    public override void ExecuteAction() => Logic.GetBindedGameobject(gameObjectBindKey)?.Get<MapPin>()?.AddTrends(trends.All);
}

/// <summary>Gives a bound recording spot the items that its videos show, one for each link.</summary>
public sealed class AddItemIdToMapPin : ActionNode
{
    readonly InPort<ItemID> itemID = new();

    [Authored]
    BoundKey parentGOBindKey;

    public override void ExecuteAction()
    {
        if (Logic.GetBindedGameobject(parentGOBindKey)?.Get<MapPin>() is { } spot)
            itemID.All.ForEach(spot.AddItemId);
    }
}

/// <summary>Says in which state a bound recording spot records.</summary>
public sealed class ChangeCapturableStateFromMapPin : ActionNode
{
    [Authored]
    StateName VODRecordGameState;

    [Authored]
    BoundKey parentGOBindKey;

    public override void ExecuteAction() => Logic.GetBindedGameobject(parentGOBindKey)?.Get<MapPin>()?.ChangeVOD(VODRecordGameState);
}

/// <summary>Says what the next recording is about, in place of what the player would choose.</summary>
public sealed class AddTrendsSelectDataAction : ActionNode
{
    readonly InPort<List<TrendName>> trends = new();
    readonly InPort<TrendName> trend = new();
    readonly InPort<List<ItemID>> itemsTrends = new();
    readonly InPort<ItemID> itemTrends = new();

    /// <summary>If left out, the choice from which the next recording starts.</summary>
    readonly InPort<UIInventorySelectionData> selectionData = new();

    /// <summary>Also what the items need, such as the console of a game.</summary>
    [Authored]
    bool addRequiredItems;

    public override void ExecuteAction()
    {
        var choice = selectionData.Value ?? UIInventorySelectionData.Shared;
        choice.ResetSelectedAndEvents();
        foreach (var topic in (trends.Value ?? []).Append(trend.Value))
            choice.AddEventTrend(topic);
        foreach (var id in (itemsTrends.Value ?? []).Concat(itemTrends.All))
            if (Add(id)?.Get<ItemRequeriments>() is { } needs && addRequiredItems)
                foreach (var needed in needs.requiredItems)
                    Add(needed);

        Item? Add(ItemID id)
        {
            var row = new Inventory { id_item = id.ToString(), amount = 1 };
            var item = row.LoadItem();
            if (item != null)
                choice.AddEventItem(row);
            return item;
        }
    }
}
