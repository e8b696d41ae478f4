using Clipcaster.Engine.Interface;
using Clipcaster.Game.Items;

namespace Clipcaster.Game.Ui;

/// <summary>What can be done with the chosen thing: a button for each action, from top to bottom.</summary>
public sealed class UICommonContextualMenu : Component
{
    readonly List<UICommonContextualMenuButton> _instantiatedButtons = [];

    [Authored]
    UINavigableGroup navigableGroup = null!;

    [Authored]
    Template _button = null!;

    /// <summary>Pins the menu to a point of the world.</summary>
    [Authored]
    public UIWorldPosition Position { get; private set; } = null!;

    UIScreen? _screen;
    Action? onComplete;

    public bool IsOpened => Object.ActiveInHierarchy;

    /// <summary>Whether its buttons are there, shown or not.</summary>
    public bool IsLoaded { get; private set; }

    public void SetScreen(UIScreen screen) => _screen = screen;

    /// <summary>Opens with the actions of the place, then those of the item.</summary>
    public void OpenMenu(UIScreen screen, ItemActions? itemActions, ItemActions? contextActions, Action? _onComplete)
    {
        _screen = screen;
        ClearButtons();
        var actions = new List<ContextualMenuAction>();
        if (contextActions.Exists())
        {
            contextActions.LoadActions();
            actions.AddRange(contextActions.ContextualMenuActions);
        }
        if (itemActions.Exists())
        {
            itemActions.LoadActions();
            actions.AddRange(itemActions.ContextualMenuActions);
        }
        onComplete = _onComplete;
        ActualOpenMenu([.. actions.OrderBy(action => action.SortOrder)]);
    }

    /// <summary>Opens with a ready list.</summary>
    public void ActualOpenMenu(List<ContextualMenuAction> itemActions)
    {
        ClearButtons();
        Object.SetActive(true);
        foreach (var action in itemActions)
            if (_button.Instantiate<UICommonContextualMenuButton>(Object) is { } button)
            {
                button.Init(action, this, onComplete);
                _instantiatedButtons.Add(button);
            }
        Link();
        Select();
        IsLoaded = true;
    }

    public void CloseMenu()
    {
        ClearButtons();
        Object.SetActive(false);
        IsLoaded = false;
    }

    /// <summary>Focuses the first button.</summary>
    public void Select()
    {
        if (_instantiatedButtons.Count > 0)
            _screen.OrNull()?.SetFirstSelected(_instantiatedButtons[0].Object);
        navigableGroup.ActiveNavigation(true);
    }

    void ClearButtons()
    {
        foreach (var button in _instantiatedButtons)
            button.OrNull()?.Object.Destroy();
        _instantiatedButtons.Clear();
    }

    /// <summary>Keys go from button to button and never out of the menu.</summary>
    void Link()
    {
        for (int i = 0; i < _instantiatedButtons.Count; i++)
            _instantiatedButtons[i]
                .Button.ChangeNavigation(
                    new Navigation
                    {
                        Mode = NavigationMode.Explicit,
                        Up = i > 0 ? _instantiatedButtons[i - 1].Button : null,
                        Down = i + 1 < _instantiatedButtons.Count ? _instantiatedButtons[i + 1].Button : null,
                    }
                );
    }
}
