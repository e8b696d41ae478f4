using Clipcaster.Engine.Interface;
using Clipcaster.Game.Items;

namespace Clipcaster.Game.Ui;

/// <summary>One entry of a <see cref="UICommonContextualMenu"/>.</summary>
public sealed class UICommonContextualMenuButton : Component
{
    [Authored]
    Label? m_nameText;

    [Authored]
    UIButtonBase? m_button;

    /// <summary>Holds the price, for actions that sell.</summary>
    [Authored]
    SceneObject? m_price_go;

    [Authored]
    Label? m_priceText;

    UICommonContextualMenu? contextualMenu;
    ContextualMenuAction? action;
    Action? onComplete;

    public UIButtonBase? Button => m_button.OrNull();

    public void Init(ContextualMenuAction _action, UICommonContextualMenu _contextualMenu, Action? _onComplete)
    {
        (action, contextualMenu, onComplete) = (_action, _contextualMenu, _onComplete);
        if (m_button.Exists())
        {
            m_button.onClick.RemoveAllListeners();
            m_button.onClick.AddListener(OnClick);
            m_button.Interactable = action.Interactable;
        }
        if (m_nameText.Exists())
            m_nameText.Text = LocaleManager.getLiteral(action.Label_Key);
        m_price_go.OrNull()?.SetActive(action.IsSell);
        if (action is { IsSell: true, GetPrice: { } price } && m_price_go.Exists() && m_priceText.Exists())
            m_priceText.Text = LocaleManager.formatNumber(price());
    }

    public void OnClick()
    {
        contextualMenu.OrNull()?.CloseMenu();
        action?.ActionFunc?.Invoke();
        onComplete?.Invoke();
    }
}
