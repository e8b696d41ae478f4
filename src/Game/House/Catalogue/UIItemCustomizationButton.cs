using Clipcaster.Engine.Interface;
using Clipcaster.Game.Items;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.House;

/// <summary>One colouring of a piece.</summary>
public sealed class UIItemCustomizationButton : Component
{
    [Authored]
    Panel m_objectImage = null!;

    [Authored]
    SceneObject selected = null!;

    /// <summary>-1 for the piece's own colours.</summary>
    public int index { get; private set; }

    public void Init(ItemCustomizer customizer, int variant, Action<int> onSelectVariant)
    {
        index = variant;
        m_objectImage.Colour = customizer.GetColor(variant);
        Get<UIButtonBase>()!.onClick.AddListener(() => onSelectVariant(index));
    }

    public void OnConfirmSkinVariant(int variant) => selected.SetActive(variant == index);
}
