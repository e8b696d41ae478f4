using Clipcaster.Engine.Graphs;
using Clipcaster.Game.Items;
using Clipcaster.Game.Logic;

namespace Clipcaster.Game.Dialogues;

/// <summary>Whether there is a larger bag than the player's, and what it costs them.</summary>
public sealed class NextBagCondition : TrueFalseCondition
{
    [Output]
    float? price => Data.inventory.GetNextBagPrice();

    [Output]
    int? slots => Data.inventory.GetBagNextLevel()?.numSlots;

    protected override bool IsTrue => price != null;
}

/// <summary>Sells the player the next bag, if they can pay.</summary>
public sealed class UpgradeBagAction : ActionNode
{
    public override void ExecuteAction() => Data.inventory.UpgradeBagLevel();
}

/// <summary>Gives a garment that the player does not own yet, and counts it as bought, so that the shops have one less.</summary>
public sealed class GiveDressAction : ActionNode
{
    readonly InPort<ItemID> item = new();

    public override void ExecuteAction()
    {
        if (
            item.Value is not { } id
            || Data.inventory.HasItemInAnySpace(id)
            || !Data.inventory.AddItem(Inventory.LoadItemPrefab(id), 1, InventorySpace.CurrentDressing)
        )
            return;
        Data.db.PurchasedItems.Note(id, 1);
    }

    protected override string? FindProblem() => Needs(item.IsWritten, "its item");
}
