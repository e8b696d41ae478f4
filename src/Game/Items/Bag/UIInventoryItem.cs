using Clipcaster.Engine.Interface;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Ui;
using SkiaSharp;

namespace Clipcaster.Game.Items;

/// <summary>One slot of a grid: empty, or showing a row of the inventory.</summary>
public class UIInventoryItem : Component
{
    UIInventoryBase screen = null!;

    [Authored]
    public UIButtonBase button { get; private set; } = null!;

    [Authored]
    protected Picture itemImage = null!;

    [Authored]
    Label itemCount = null!;

    /// <summary>Marks what has not been unpacked on camera yet.</summary>
    [Authored]
    SceneObject boxedItemImage = null!;

    /// <summary>Marks the clothes that the player has on.</summary>
    [Authored]
    SceneObject? wornImage;

    public Inventory? Row { get; private set; }

    /// <summary>The item in the slot. Loads it again if another row of the same item has released it meanwhile.</summary>
    public Item? Item => Row is { amount: > 0 } row ? row.LoadItem() : null;

    public bool IsEmpty => Row == null;

    /// <summary>Whether the item has what it needs: a game its console on the shelf, anything else in the bag.</summary>
    public bool CanBeUsed =>
        Item is { } item
        && item.Requeriments?.HasRequiredItems(item.itemType == InventoryItemType.VideoGame ? InventorySpace.WorkbenchConsole : InventorySpace.Bag) != false;

    public void Initialize(UIInventoryBase owner) => screen = owner;

    /// <param name="isAvailable">What is of no use on this screen is pale and cannot be chosen.</param>
    public void Show(Inventory? row, Func<UIInventoryItem, bool> isAvailable)
    {
        Row = row;
        var item = Item;
        button.Interactable = isAvailable(this);
        itemImage.Object.SetActive(item != null);
        itemImage.Sprite = item?.GetIcon(row!.skin_variant);
        itemImage.Colour = SKColors.White.WithAlpha(button.Interactable ? byte.MaxValue : (byte)70);
        itemCount.Text = row is { amount: > 1 } ? LocaleManager.formatNumber(row.amount) : "";
        boxedItemImage.SetActive(row is { is_new: true });
        wornImage?.SetActive(row is { equiped: true } && item != null && BodyPart.IsBodyPart(item.itemType));
        OnUpdatedItem();
    }

    /// <summary>Content binds these two to the button.</summary>
    public void OnClick() => screen.OnItemClick(this);

    public void OnEnter() => screen.OnItemEnter(this);

    protected virtual void OnUpdatedItem() { }
}
