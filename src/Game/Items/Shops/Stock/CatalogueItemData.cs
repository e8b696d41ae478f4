using System.Numerics;
using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Items;

/// <summary>A part of a catalogue that one person looks after.</summary>
public sealed class CatalogueItemData
{
    /// <summary>Whose friends get the discounts for relations.</summary>
    [Authored]
    public ClipcasterID StoreManager { get; private set; }

    [Authored]
    public List<FilterData> Filters { get; private set; } = [];
}

/// <summary>Some items of a catalogue, with how many there are and what is taken off.</summary>
public sealed class FilterData : IChecked
{
    [Authored]
    public ValidItemsFilter Filter { get; private set; } = new();

    [Authored]
    public EStoreItemStock Stock { get; private set; }

    /// <summary>Units a day, where they are limited.</summary>
    [Authored]
    public int DailyStock { get; private set; }

    /// <summary>Which of the two discounts there are.</summary>
    [Authored]
    public EStoreItemSupply Supply { get; private set; }

    /// <summary>Lowest and highest, in percent; drawn once a week.</summary>
    [Authored]
    public Vector2 RandomDiscount { get; private set; }

    /// <summary>The levels at which the manager gives a discount; any, when none is named.</summary>
    [Authored]
    public SocialRelationLevel Relationship { get; private set; }

    [Authored]
    public Vector2 RelationDiscount { get; private set; }

    /// <summary>The share of a price that is left after these percentages, as far as they apply here.</summary>
    public float ShareLeft(float random, float relation) =>
        (Supply.HasFlag(EStoreItemSupply.Random) ? 1 - random * 0.01f : 1) * (Supply.HasFlag(EStoreItemSupply.RelationShip) ? 1 - relation * 0.01f : 1);

    string? IChecked.FindProblem() =>
        Stock == EStoreItemStock.Limited && DailyStock <= 0 ? $"A shop with a dailyStock of {DailyStock} never has any of these." : null;
}
