using System.Numerics;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>Carrying a clip with the pointer. The timeline follows while it is carried, so the score tells where to let go.</summary>
public sealed partial class UIEditorVideo
{
    /// <summary>A copy of the card, which hangs on the pointer.</summary>
    [Authored]
    UICommonClip carried = null!;

    VideoClip? dragged;

    /// <summary>A clip that did not fit is refused once, not at every move of the pointer.</summary>
    bool wasRefused;

    bool IsDragging => dragged != null;

    public void StartDrag(UIEditorVideoClip card)
    {
        if (IsOpenedEffectsPanel || !card.IsOnTimeline && card.VideoClip.editor_used)
            return;
        if (IsMovingVideoClip)
            SetMoving(false);
        Focus(card);
        (dragged, wasRefused) = (card.VideoClip, false);
        carried.Object.SetActive(true);
        carried.SetClip(dragged);
        ShowSelected();
    }

    /// <param name="pixel">Where the pointer is in the window.</param>
    public void Drag(Vector2 pixel)
    {
        if (dragged == null)
            return;
        var area = carried.Get<Area>()!;
        var point = pixel / area.Canvas!.Scale;
        area.Position = point;
        if (m_timelinePanel.SlotAt(point) is not { } slot || wasRefused)
            return;
        wasRefused = !dragged.editor_used && !AddClip(dragged);
        if (!wasRefused)
            MoveClip(dragged, slot);
    }

    /// <summary>A clip that is let go away from the timeline leaves it.</summary>
    public void EndDrag()
    {
        if (dragged is not { } clip)
            return;
        dragged = null;
        bool isAway = m_timelinePanel.SlotAt(carried.Get<Area>()!.Position) == null;
        carried.Object.SetActive(false);
        if (clip.editor_used && isAway)
            RemoveClip(clip);
        else
            Focus(m_timelinePanel.GetUIClip(clip) ?? m_clipsPanel.GetUIClip(clip));
    }
}
