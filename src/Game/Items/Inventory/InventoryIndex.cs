using System.Collections.Immutable;

namespace Clipcaster.Game.Items;

/// <summary>
/// Where the rows of the inventory are, by item and by space. Rows report their own changes, so screens can ask in
/// every frame; a list once handed out stays as it was.
/// </summary>
sealed class InventoryIndex
{
    readonly Dictionary<string, Shelf> byItem = [];
    readonly Dictionary<InventorySpace, Shelf> bySpace = [];

    // The table gives a new row the place freed last; so does this, to keep the order of the table.
    readonly Stack<int> freedPlaces = [];
    int places;

    /// <summary>All rows of an item in the order of the table, empty ones included.</summary>
    public ImmutableArray<Inventory> OfItem(string item) => byItem.TryGetValue(item, out var shelf) ? shelf.Rows : [];

    /// <summary>The rows of a space that hold something, by their slots.</summary>
    public ImmutableArray<Inventory> In(InventorySpace space) => bySpace.TryGetValue(space, out var shelf) ? shelf.Rows : [];

    public void Enter(Inventory row)
    {
        row.Place = freedPlaces.TryPop(out int place) ? place : places++;
        row.Index = this;
        Add(row);
    }

    public void Leave(Inventory row)
    {
        Remove(row);
        row.Index = null;
        freedPlaces.Push(row.Place);
    }

    public void Add(Inventory row)
    {
        if (!byItem.TryGetValue(row.id_item, out var stacks))
            byItem[row.id_item] = stacks = new Shelf(static (a, b) => a.Place.CompareTo(b.Place));
        stacks.Add(row);
        if (row.amount < 1)
            return;
        if (!bySpace.TryGetValue(row.space, out var slots))
            bySpace[row.space] = slots = new Shelf(static (a, b) => a.position != b.position ? a.position.CompareTo(b.position) : a.Place.CompareTo(b.Place));
        slots.Add(row);
    }

    /// <summary>Takes the row out. Needed before a change of its item, space or slot, after which <see cref="Add"/> finds its new place.</summary>
    public void Remove(Inventory row)
    {
        byItem[row.id_item].Remove(row);
        if (row.amount >= 1)
            bySpace[row.space].Remove(row);
    }

    sealed class Shelf(Comparison<Inventory> order)
    {
        readonly Comparer<Inventory> comparer = Comparer<Inventory>.Create(order);
        readonly List<Inventory> rows = [];
        ImmutableArray<Inventory>? shown;

        public ImmutableArray<Inventory> Rows => shown ??= [.. rows];

        public void Add(Inventory row)
        {
            rows.Insert(~rows.BinarySearch(row, comparer), row);
            shown = null;
        }

        public void Remove(Inventory row)
        {
            rows.RemoveAt(rows.BinarySearch(row, comparer));
            shown = null;
        }
    }
}
