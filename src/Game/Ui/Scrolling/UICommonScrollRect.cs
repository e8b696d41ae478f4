using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.Ui;

/// <summary>Keeps the selected control of a scroll view in sight; with the topmost one the view returns to its start.</summary>
public sealed class UICommonScrollRect : Component
{
    ScrollView? _scrollRect;
    SceneObject? _lastSelected;

    /// <summary>What the mouse chose at the edge stays there until keys go on from it.</summary>
    bool isLeftAtEdge;

    /// <summary>The list's own layout, whose margins stay free around the control.</summary>
    [Authored]
    LayoutGroup? _horizontalLayout;

    public ScrollView? ThisScrollRect => _scrollRect ??= Get<ScrollView>();

    protected override void WhenEnabled() => _horizontalLayout ??= ThisScrollRect?.Content.OrNull()?.Get<LayoutGroup>();

    protected override void EachFrameLate()
    {
        bool hasKeys = EventSystem.Current.ShowFocus;
        if (
            ThisScrollRect is not { } view
            || EventSystem.Current.Selected.OrNull() is not { } selected
            || (selected == _lastSelected && !(isLeftAtEdge && hasKeys))
            || !selected.IsWithin(Object)
        )
            return;
        _lastSelected = selected;
        isLeftAtEdge = !hasKeys && selected.Get<Selectable>() is { HasFocusByPointer: true };
        if (isLeftAtEdge || selected.Get<Area>() is not { } area)
            return;
        if (IsFirstItem(view, area))
            view.GlideTo(view.Offset with { Y = 0 });
        else if (!ScrollIntoView.IsVisible(view, area))
            view.GlideTo(ScrollIntoView.OffsetFor(view, area, _horizontalLayout));
    }

    static bool IsFirstItem(ScrollView view, Area item)
    {
        if (!view.Vertical)
            return false;
        float bottom = item.Bounds.Bottom;
        return view.Viewport.Object.GetAllInChildren<Selectable>().TrueForAll(control => control.Area.Bounds.Bottom >= bottom - 0.01f);
    }
}
