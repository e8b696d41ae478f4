using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Game.House;

namespace Clipcaster.Game.Items;

/// <summary>Where the item stands on the grid of the home.</summary>
public sealed partial class Item
{
    /// <summary>The inventory row that this object of the home stands for.</summary>
    public Inventory config { get; set; } = new();

    /// <summary>Footprint in cells, as turned now.</summary>
    public int width => config.rotation % 2 == 0 ? Data.width : Data.height;
    public int height => config.rotation % 2 == 0 ? Data.height : Data.width;

    /// <summary>The table on which this stands, and how many cells from its corner.</summary>
    public Item? parentFurniture { get; private set; }
    public int parentOffsetX { get; private set; }
    public int parentOffsetY { get; private set; }

    /// <summary>Whether the house editor found a place for it.</summary>
    public bool SetupValidPos { get; set; }

    public int Rotation => config.rotation;

    protected override void WhenCreated() => TurnModel();

    /// <summary>Puts the item on a cell; a decoration on this table, or on the floor without one.</summary>
    public void SetPosition(int posX, int posY, Item? parentFurnit)
    {
        (config.x, config.y) = (posX, posY);
        if (isDecoration)
            parentFurniture = parentFurnit;
        config.level = 1;
        float raised = 0;
        if (parentFurniture.Exists())
        {
            config.level = 2;
            parentOffsetX = posX - parentFurniture.config.x;
            parentOffsetY = posY - parentFurniture.config.y;
            raised = parentFurniture.topHeight;
        }
        Object.LocalPosition = HouseEditorGrid.GetCellPosition(posX, posY) + Vector3.UnitY * raised;
    }

    /// <summary>Shows the item over a cell while it is carried.</summary>
    public void SetTemporaryPosition(float posX, float posY, float selectedHeight, Item? parentFurnit)
    {
        var position = HouseEditorGrid.GetCellPosition(posX, posY) + Vector3.UnitY * selectedHeight;
        if (parentFurnit.Exists())
            position.Y += parentFurnit.topHeight;
        Object.LocalPosition = position;
    }

    /// <summary>Follows its table while that is carried.</summary>
    public void MoveWithParentTemporaryPosition(float posX, float posY, float selectedHeight) =>
        SetTemporaryPosition(parentOffsetX + posX, parentOffsetY + posY, selectedHeight, parentFurniture);

    public void Rotate(bool rRight)
    {
        config.rotation = (config.rotation + (rRight ? 1 : 3)) % 4;
        TurnModel();
        if (!parentFurniture.Exists())
            return;
        // The decoration turns with its table, around the table's middle.
        (parentOffsetX, parentOffsetY) = rRight
            ? (parentOffsetY, parentFurniture.height - parentOffsetX - height)
            : (parentFurniture.width - parentOffsetY - width, parentOffsetX);
    }

    /// <summary>Turns the model as the row says.</summary>
    public void SetRotation() => TurnModel();

    public bool IsBed => furnitureType == FurnitureItemType.WorkbenchBed;

    public bool NeedsToFaceWall() =>
        isWallItem || furnitureType is FurnitureItemType.WorkbenchGaming or FurnitureItemType.WorkbenchCooking or FurnitureItemType.WorkbenchFashion;

    /// <summary>Whether the player may put it away: nobody can do without bed and computer.</summary>
    public bool CanStoreIt() => furnitureType is not (FurnitureItemType.WorkbenchBed or FurnitureItemType.WorkbenchPC);

    /// <summary>Whether the other item, put at this cell, would lie within this one.</summary>
    public bool CotainsArea(Item item, int markerX, int markerY) =>
        markerX >= config.x && markerY >= config.y && config.x + width >= markerX + item.width && config.y + height >= markerY + item.height;

    /// <summary>Shakes the piece, when it is put down and when it does not fit.</summary>
    public void Shake()
    {
        StopShake();
        if (AnchorCosmetic is not { } model)
            return;
        if (furnitureType != FurnitureItemType.WallDeco)
            model.ShakeRotation(0.3f, Vector3.One, 20);
        model.ShakePosition(0.3f, new Vector3(0, 0.03f, 0), 20);
    }

    /// <summary>Ends a shake with the model back in its place.</summary>
    public void StopShake()
    {
        if (AnchorCosmetic is { } model)
            Tween.KillAll(model, complete: true);
    }

    /// <summary>The model stands in the middle of the footprint, its back to the wall side.</summary>
    void TurnModel()
    {
        if (AnchorCosmetic is not { } model)
            return;
        model.LocalPosition = new Vector3(width * HouseEditorGrid.cellSize / 2, model.LocalPosition.Y, height * HouseEditorGrid.cellSize / 2);
        model.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, Rotation * MathF.PI / 2);
    }
}
