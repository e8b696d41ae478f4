using Clipcaster.Game.Items;

namespace Clipcaster.Game.House;

/// <summary>A piece in the player's hand, with what stands on it. It is on no grid, and remembers where it came from.</summary>
sealed class CarriedPiece
{
    const float Lift = 0.2f;

    readonly List<(Item Item, int X, int Y, int Rotation)> origins;

    /// <param name="isNew">It has never stood in the home, so it has no place to go back to.</param>
    public CarriedPiece(Item item, List<Item> decorations, bool isNew)
    {
        (Item, Decorations, IsNew) = (item, decorations, isNew);
        origins = [.. All.Select(piece => (piece, piece.config.x, piece.config.y, piece.Rotation))];
    }

    public Item Item { get; }
    public List<Item> Decorations { get; }
    public bool IsNew { get; }

    /// <summary>Whether the player took it out of the bag a moment ago.</summary>
    public bool IsFromBag { get; init; }

    /// <summary>The table comes first, since its things need it.</summary>
    public IEnumerable<Item> All => Decorations.Prepend(Item);

    public void Turn(bool right)
    {
        foreach (var piece in All)
            piece.Rotate(right);
    }

    /// <summary>Moves the models a share of the way to their place above a cell.</summary>
    public void Float(int x, int y, Item? table, float share)
    {
        var from = Item.Object.LocalPosition;
        Item.SetTemporaryPosition(x, y, Item.isWallItem ? Lift / 4 : Lift, table);
        var lag = (from - Item.Object.LocalPosition) * (1 - share);
        Item.Object.LocalPosition += lag;
        foreach (var decoration in Decorations)
        {
            decoration.MoveWithParentTemporaryPosition(x, y, Lift);
            decoration.Object.LocalPosition += lag;
        }
    }

    /// <summary>Writes a new place into the rows.</summary>
    public void MoveRowsTo(int x, int y)
    {
        (Item.config.x, Item.config.y) = (x, y);
        foreach (var decoration in Decorations)
            (decoration.config.x, decoration.config.y) = (x + decoration.parentOffsetX, y + decoration.parentOffsetY);
    }

    /// <summary>Writes the old places into the rows.</summary>
    public void RestoreRows()
    {
        foreach (var (item, x, y, rotation) in origins)
            (item.config.x, item.config.y, item.config.rotation) = (x, y, rotation);
    }
}
