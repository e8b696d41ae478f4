using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Scenes;
using Clipcaster.Game.Items;
using Clipcaster.Game.Items.Tables;
using Material.Icons;

namespace Clipcaster.Game.Characters.Creation;

/// <summary>Offers one item in <see cref="UICharCreation"/>.</summary>
public sealed class UICharCreationItemToggle : Component
{
    Inventory? inv;

    [Authored]
    Picture m_itemIcon = null!;

    /// <summary>For what has no picture: wearing nothing, and the bodies.</summary>
    [Authored]
    Icon m_glyph = null!;

    [Authored]
    Toggle m_Toggle = null!;

    [Authored]
    SceneObject? m_newItemIcon;

    public InventoryItemType itemType { get; private set; }
    public Item? item { get; private set; }

    /// <summary>Keeps the place of an item that is still to come.</summary>
    public void Init(InventoryItemType type)
    {
        (itemType, item, inv) = (type, null, null);
        m_Toggle.Group = Object.GetInParents<ToggleGroup>();
        m_Toggle.Interactable = false;
        m_itemIcon.Object.SetActive(false);
        m_glyph.Object.SetActive(false);
        m_newItemIcon.OrNull()?.SetActive(false);
    }

    /// <param name="row">The player's own piece, if they have one.</param>
    /// <param name="picture">None to show a sign instead.</param>
    public void Init(Item shown, Inventory? row, Sprite? picture, Action<UICharCreationItemToggle> onToggleClicked)
    {
        (itemType, item, inv) = (shown.itemType, shown, row);
        m_itemIcon.Sprite = picture;
        m_itemIcon.Object.SetActive(picture != null);
        m_glyph.Object.SetActive(picture == null);
        m_glyph.Glyph =
            itemType != InventoryItemType.Skin ? MaterialIconKind.Cancel
            : shown.Get<ItemActionClothes>() is { sex: ESex.Male } ? MaterialIconKind.HumanMale
            : MaterialIconKind.HumanFemale;
        m_newItemIcon.OrNull()?.SetActive(inv is { isNewCloth: true });
        m_Toggle.Interactable = true;
        m_Toggle.OnChanged.RemoveAllListeners();
        m_Toggle.OnChanged.AddListener(isOn =>
        {
            if (!isOn)
                return;
            onToggleClicked(this);
            inv?.isNewCloth = false;
            m_newItemIcon.OrNull()?.SetActive(false);
        });
    }

    /// <summary>Marks it as the present choice.</summary>
    public void Choose() => m_Toggle.SetSilently(true);
}
