using Clipcaster.Engine.Interface;
using Clipcaster.Game.Items;
using Clipcaster.Game.Ui;
using SkiaSharp;

namespace Clipcaster.Game.Videos;

/// <summary>A module or a skin in the drone's workshop.</summary>
public sealed class UIDronBox : Component
{
    const byte Dimmed = 90;

    [Authored]
    Picture _icon = null!;

    [Authored]
    Label title = null!,
        price = null!;

    [Authored]
    SceneObject _lockedGO = null!,
        _ownedGO = null!,
        priceTag = null!;

    public Item LoadedAsset { get; private set; } = null!;

    public void Init(Item item, Sprite? icon, Action onSelect, Action onClick)
    {
        (LoadedAsset, Object.Name, title.Text, _icon.Sprite) = (item, item.id.ToString(), item.Data.NameLocale, icon);
        var button = Get<UIButtonBase>()!;
        button.onEnter.AddListener(onSelect);
        button.onClick.AddListener(onClick);
    }

    /// <param name="cost">None for what is not on sale.</param>
    public void UpdateStatus(bool isLocked, bool isOwned, int? cost)
    {
        _lockedGO.SetActive(isLocked);
        _ownedGO.SetActive(isOwned);
        _icon.Colour = SKColors.White.WithAlpha(isLocked ? Dimmed : byte.MaxValue);
        priceTag.SetActive(cost != null);
        (price.Text, price.Colour) = (LocaleManager.formatMoney(cost ?? 0), DataManager.get.money.CanSpendMoney(cost ?? 0) ? null : Theme.CoralDeep);
    }
}
