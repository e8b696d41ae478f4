using Clipcaster.Engine.Interface;
using Clipcaster.Game.Ui;
using SkiaSharp;

namespace Clipcaster.Game.Items;

/// <summary>An ingredient on the cooking screen: on the shelf with how many are left, or as one unit in the pot.</summary>
public sealed class UICookingItem : Component
{
    [Authored]
    public UIButtonBase button { get; private set; } = null!;

    [Authored]
    Picture itemImage = null!;

    [Authored]
    Label? itemName,
        itemCount;

    public CookingItem? CookingItem { get; private set; }

    public void Show(CookingItem? item, int amount)
    {
        CookingItem = item;
        itemImage.Object.SetActive(item != null);
        itemImage.Sprite = item?.Item.icon;
        itemImage.Colour = SKColors.White.WithAlpha(amount > 0 ? byte.MaxValue : (byte)70);
        itemName?.Text = item?.Item.id.Locale ?? "";
        itemCount?.Text = LocaleManager.formatNumber(amount);
    }
}
