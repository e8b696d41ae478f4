using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.Ui;

/// <summary>
/// Opens or closes everything below it to keys and gamepad. What each control was authored with comes back when the
/// group opens again.
/// </summary>
public sealed class UINavigableGroup : Component
{
    public readonly record struct NavigableItem(Selectable Control, Navigation InitialNavigation);

    readonly List<NavigableItem> _items = [];

    [Authored]
    bool _navigable;

    [Authored]
    bool _ignoreParentGroups;

    public bool Navigable => _navigable;
    public bool IgnoreParentGroups => _ignoreParentGroups;

    public void ActiveNavigation(bool isActiveNavigation)
    {
        _navigable = isActiveNavigation;
        Apply();
    }

    protected override void WhenEnabled() => Apply();

    void Apply()
    {
        bool open = _navigable && (_ignoreParentGroups || AreParentsNavigable());
        CollectItems();
        foreach (var item in _items)
            item.Control.Navigation = open ? item.InitialNavigation : Navigation.Off;
    }

    bool AreParentsNavigable()
    {
        for (var item = Object; item != null; item = item.Parent)
            if (item.ActiveInHierarchy && item.Get<UINavigableGroup>() is { } group)
            {
                if (!group.Navigable)
                    return false;
                if (group.IgnoreParentGroups)
                    return true;
            }
        return true;
    }

    void CollectItems()
    {
        _items.RemoveAll(item => !item.Control.Exists() || !IsAbove(item.Control));
        foreach (var control in Object.GetAllInChildren<Selectable>(includeInactive: true))
            if (!_items.Exists(item => item.Control == control))
                _items.Add(new NavigableItem(control, InitialNavigation(control)));
    }

    /// <summary>
    /// An outer group may have closed the control before this one sees it for the first time; what counts is what the
    /// author gave it.
    /// </summary>
    Navigation InitialNavigation(Selectable control)
    {
        for (var above = Object.Parent; above != null; above = above.Parent)
            if (above.Get<UINavigableGroup>() is { } group && group._items.Find(item => item.Control == control) is { Control: not null } known)
                return known.InitialNavigation;
        return control.Navigation;
    }

    bool IsAbove(Selectable control)
    {
        for (var item = control.Object; item != null; item = item.Parent)
            if (item == Object)
                return true;
        return false;
    }
}
