using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.Ui;

/// <summary>Glides a strip until what is selected stands at its left edge.</summary>
public sealed class UICommonScrollSnap : Component
{
    /// <summary>The selected control is only a part of what should stand there.</summary>
    [Authored]
    bool useParent = true;

    [Authored]
    SceneObject? arrowLeft,
        arrowRight;

    SceneObject? _lastSelected;

    public void ShowArrows(bool show)
    {
        arrowLeft.OrNull()?.SetActive(show);
        arrowRight.OrNull()?.SetActive(show);
    }

    protected override void EachFrameLate()
    {
        if (
            EventSystem.Current.Selected.OrNull() is not { } selected
            || selected == _lastSelected
            || !selected.IsWithin(Object)
            || Get<ScrollView>() is not { } view
        )
            return;
        _lastSelected = selected;
        if ((useParent ? selected.Parent : selected)?.Get<Area>() is { } target)
            view.GlideTo(view.Offset with { X = view.Offset.X + view.Viewport.RectOf(target).Left });
    }
}
