using Clipcaster.Engine.Interface;
using Clipcaster.Game.Items;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Trends;

/// <summary>The advert in a brand's post: the item before its poster, and the maker's logo.</summary>
public sealed class UISocivaPromo : Component
{
    [Authored]
    Picture m_imageBackground = null!,
        m_imageBrand = null!,
        m_imageCover = null!;

    public void LoadImage(SocivaPostDB post)
    {
        var item = string.IsNullOrWhiteSpace(post.item_id) ? null : Inventory.LoadItemPrefab(new ItemID(post.item_id));
        var icons = IconsManager.get;
        m_imageBrand.ShowOrHide(item == null ? null : icons.GetBrandIcon(post.brand));
        m_imageBackground.ShowOrHide(icons.GetBackgroundAdIcon(item));
        m_imageCover.ShowOrHide(item?.icon);
        if (item != null)
            Inventory.ReleaseItemPrefab(item);
    }
}
