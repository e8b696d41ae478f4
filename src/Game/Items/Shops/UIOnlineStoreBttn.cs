/*
 * Fills a shop's card from its catalogue and, on a click, hands that catalogue to the online
 * store's screen. Init must run before OnClick, since the click passes on what Init stored.
 */
using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.Items;

/// <summary>The card of one shop in the shopping app.</summary>
public sealed class UIOnlineStoreBttn : Component
{
    StoreCatalogue catalogue = null!;

    [Authored]
    Label title = null!,
        subtitle = null!;

    [Authored]
    Icon storeIcon = null!;

    [Authored]
    Picture productIcon = null!;

    [Authored]
    Panel backgroundColor = null!;

    public void Init(StoreCatalogue catalogueSets)
    {
        catalogue = catalogueSets;
        (title.Text, subtitle.Text, storeIcon.Glyph, backgroundColor.Colour) = (
            catalogue.title.locale,
            catalogue.subtitle.locale,
            catalogue.titleIcon,
            catalogue.backgroundColor
        );
        if (Inventory.LoadItemPrefab(catalogue.productIcon) is not { } product)
            return;
        // The item is loaded only for its icon, so it is released as soon as that is read.
        productIcon.Sprite = product.icon;
        Inventory.ReleaseItemPrefab(product);
    }

    public void OnClick()
    {
        // Set before the state changes, because UIStore lists nothing until its data holds a
        // catalogue.
        UIStoreData.Of(ItemStates.OnlineStore).Catalogue = catalogue;
        GameStateManager.get.ChangeGameState(ItemStates.OnlineStore);
    }
}
