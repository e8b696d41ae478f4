using Clipcaster.Engine.Assets;

namespace Clipcaster.Engine.Interface;

/// <summary>Fades everything below as one picture, and can switch its controls off together.</summary>
public sealed class CanvasGroup : AreaPart
{
    float alpha = 1;
    bool interactable = true;

    [Authored]
    public float Alpha
    {
        get => alpha;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (alpha == value)
                return;
            alpha = value;
            Area.Redraw();
        }
    }

    /// <summary>Controls below react only while this and every group above say so.</summary>
    [Authored]
    public bool Interactable
    {
        get => interactable;
        set
        {
            if (interactable == value)
                return;
            interactable = value;
            foreach (var control in Object.GetAllInChildren<Selectable>())
                control.StateChanged();
        }
    }

    /// <summary>Whether the pointer meets anything below; else it reaches what lies behind.</summary>
    [Authored]
    public bool BlocksPointer { get; set; } = true;
}
