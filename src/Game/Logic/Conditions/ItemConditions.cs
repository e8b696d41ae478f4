using Clipcaster.Engine.Graphs;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Items;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Logic;

/// <summary>Whether the player owns an item, wherever it is. Without an item the flow ends.</summary>
public sealed class ItemInventoryCondition : ConditionNode
{
    readonly SentencePort hasItem = new(),
        notHadItem = new();

    readonly InPort<ItemID> item = new();

    protected override SentencePort? Choose() =>
        item.Value is not { } id ? null
        : Data.db.Inventory.GetOwnedAmount(id) >= 1 ? hasItem
        : notHadItem;

    protected override string? FindProblem() => Needs(item.IsWritten, "its item");
}

/// <summary>Whether a space holds so many of an item, or has room for them.</summary>
public sealed class ItemInventoryCustomCondition : YesNoCondition
{
    [Authored]
    ItemCheck checkType;

    [Authored]
    ItemID itemId = new();

    [Authored]
    InventorySpace space;

    [Authored]
    int amount = 1;

    protected override bool IsTrue =>
        checkType == ItemCheck.HasAmount
            ? Data.db.Inventory.GetRows(itemId.ToString()).Where(row => row.space == space).Sum(row => row.amount) >= amount
            : RowOf(itemId) is { } data && Data.inventory.CanAddItem(itemId, data.type, space, amount);

    protected override string? FindProblem() => Needs(itemId.ToString() != "", "its itemId");
}

/// <summary>Whether the gaming corner holds a game, and the console that it runs on.</summary>
public sealed class PlayableGameCondition : YesNoCondition
{
    protected override bool IsTrue =>
        Data
            .inventory.GetInventory(InventorySpace.WorkbenchGaming)
            .Any(game => game.LoadItem()?.Get<ItemRequeriments>()?.HasRequiredItems(InventorySpace.WorkbenchConsole) == true);
}

/// <summary>Without an item the flow ends.</summary>
public sealed class ItemTagCondition : ConditionNode
{
    readonly SentencePort contains = new(),
        different = new();

    readonly InPort<ItemID> item = new();

    [Authored]
    FilterTag tag = new();

    protected override SentencePort? Choose() =>
        item.Value is not { } id ? null
        : RowOf(id)?.filter_tags.Contains(tag.ToString(), StringComparison.Ordinal) == true ? contains
        : different;

    protected override string? FindProblem() => Needs(!string.IsNullOrWhiteSpace(tag.ToString()), "its tag");
}

public sealed class ItemTypeDressingCondition : ConditionNode
{
    readonly SentencePort isDress = new(),
        notDress = new();

    readonly InPort<InventoryItemType> type = new();

    protected override SentencePort Choose() => BodyPart.IsBodyPart(type.Value) ? isDress : notDress;
}

public sealed class BrokenPCCondition : TrueFalseCondition
{
    /// <summary>One of the parts that are broken.</summary>
    [Output]
    ItemID? part =>
        Data.inventory.GetInventory(InventorySpace.WorkbenchComputer).FirstOrDefault(row => row.item_state == ItemState.Broken) is { } broken
            ? new ItemID(broken.id_item)
            : null;

    protected override bool IsTrue => part is not null;
}

/// <summary>Whether the player wears either of two garments.</summary>
public sealed class WearingClothCondition : TrueFalseCondition
{
    readonly InPort<ItemID> maleCloth = new(),
        femaleCloth = new();

    protected override bool IsTrue =>
        PlayerManager.get.PlayerCustomizer.OrNull()?.EquippedParts.Values.Any(part => part.ID == maleCloth.Value || part.ID == femaleCloth.Value) == true;
}

/// <summary>Whether the player wears at least one thing of one of the styles.</summary>
public sealed class WearingClothStyleCondition : TrueFalseCondition
{
    [Authored]
    bool requiredFormal,
        requiredCasual,
        requiredSport,
        requiredUnderwear,
        requiredSwimsuit,
        requiredCosplay;

    protected override bool IsTrue
    {
        get
        {
            var styles = ClothingStyles.Of(requiredFormal, requiredCasual, requiredSport, requiredUnderwear, requiredSwimsuit, requiredCosplay);
            return ClothingStyles.Worn().Any(garment => styles.Exists(garment.HasTrend));
        }
    }
}
