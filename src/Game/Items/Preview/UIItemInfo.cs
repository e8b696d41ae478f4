using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Items;

/// <summary>Tells about an item for sale while the player stands at it.</summary>
public sealed class UIItemInfo : UIPopup
{
    [Authored]
    UIItemInfoPanel _itemInfo = null!;

    public void SetItem(Item? item) => _itemInfo.SetItem(item);

    public void SetPrice(CatalogueItem offer) => _itemInfo.SetCataloguePrice(offer);

    public bool IsThis(Item? item) => _itemInfo.IsItem(item);
}
