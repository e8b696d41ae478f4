/*
 * Fills one button of the contextual menu from an action and runs that action on a click. Init has
 * to come first, since the click works with the menu, action and callback it stores.
 */
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Items;

namespace Clipcaster.Game.Ui;

/// <summary>One entry of a <see cref="UICommonContextualMenu"/>.</summary>
public sealed class UICommonContextualMenuButton : Component
{
    [Authored]
    Label m_nameText = null!;

    [Authored]
    UIButtonBase m_button = null!;

    /// <summary>Holds the price, for actions that sell.</summary>
    [Authored]
    SceneObject m_price_go = null!;

    [Authored]
    Label m_priceText = null!;

    UICommonContextualMenu? contextualMenu;
    ContextualMenuAction? action;
    Action? onComplete;

    public UIButtonBase Button => m_button;

    public void Init(ContextualMenuAction _action, UICommonContextualMenu _contextualMenu, Action? _onComplete)
    {
        (action, contextualMenu, onComplete) = (_action, _contextualMenu, _onComplete);
        // Without this, a second Init would make one click run the action twice.
        m_button.onClick.RemoveAllListeners();
        m_button.onClick.AddListener(OnClick);
        m_button.Interactable = action.Interactable;
        m_nameText.Text = LocaleManager.getLiteral(action.Label_Key);
        m_price_go.SetActive(action.IsSell);
        if (action is { IsSell: true, GetPrice: { } price })
            m_priceText.Text = LocaleManager.formatNumber(price());
    }

    public void OnClick()
    {
        // Closing comes before the action, so a menu that the action opens again stays open;
        // onComplete runs last.
        contextualMenu.OrNull()?.CloseMenu();
        action?.ActionFunc?.Invoke();
        onComplete?.Invoke();
    }
}
