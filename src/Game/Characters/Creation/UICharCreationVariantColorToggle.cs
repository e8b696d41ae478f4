using Clipcaster.Engine.Interface;
using Clipcaster.Game.Items;
using SkiaSharp;

namespace Clipcaster.Game.Characters;

/// <summary>Offers one colouring of the item that was chosen last.</summary>
public sealed class UICharCreationVariantColorToggle : Component
{
    [Authored]
    Panel m_itemIcon = null!;

    /// <summary>The second colour, for items that have two.</summary>
    [Authored]
    Panel _itemIconHalf = null!;

    [Authored]
    Toggle m_Toggle = null!;

    /// <param name="variant">Number of the colouring; -1 for the item's own colours.</param>
    public void Init(Item item, int variant, bool isWorn, Action onChosen)
    {
        var customizer = item.Customizer!;
        m_itemIcon.Colour = customizer.GetColor(variant).WithAlpha(255);
        var second = customizer.GetColor2(variant);
        // White also stands for items of one colour.
        bool hasSecond = second != SKColors.White;
        _itemIconHalf.Object.SetActive(hasSecond);
        if (hasSecond)
            _itemIconHalf.Colour = second.WithAlpha(255);
        m_Toggle.Group = Object.GetInParents<ToggleGroup>();
        m_Toggle.SetSilently(isWorn);
        m_Toggle.OnChanged.AddListener(isOn =>
        {
            if (isOn)
                onChosen();
        });
    }
}
