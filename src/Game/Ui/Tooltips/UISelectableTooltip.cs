using Clipcaster.Engine.Interface;
using Clipcaster.Game.Items;

namespace Clipcaster.Game.Ui;

/// <summary>Shows an item's tooltip while the control is pointed at or selected.</summary>
public sealed class UISelectableTooltip : Component, IPointerEnter, IPointerExit, IPointerClick, ISelect, IDeselect, ISubmit
{
    [Authored]
    UICommonItemTooltip? tooltip;

    Item? item;

    /// <summary>Told when it came and when it went.</summary>
    public Action<bool>? OnShownTooltip { get; set; }

    public bool IsShownTooltip { get; private set; }

    public void SetItem(Item item) => this.item = item;

    public void OverrideToltip(UICommonItemTooltip itemsTooltip) => tooltip = itemsTooltip;

    public void HideTooltip()
    {
        if (IsShownTooltip)
            Show(false);
    }

    public void PointerEntered(PointerEvent pointer) => Ask(true);

    public void Selected() => Ask(true);

    public void PointerLeft(PointerEvent pointer) => Ask(false);

    public void Deselected() => Ask(false);

    public void PointerClicked(PointerEvent pointer) => Ask(false);

    public void Submitted() => Ask(false);

    protected override void WhenCreated() => Show(false);

    protected override void WhenDisabled() => HideTooltip();

    void Ask(bool show)
    {
        if (!tooltip.Exists() || show == IsShownTooltip)
            return;
        Show(show);
        OnShownTooltip?.Invoke(show);
    }

    void Show(bool show)
    {
        IsShownTooltip = show;
        if (!tooltip.Exists())
            return;
        if (show && item.Exists())
            tooltip.SetItem(item, false);
        var entrance = tooltip.Get<Entrance>();
        if (!show && entrance != null && tooltip.Object.ActiveInHierarchy)
        {
            entrance.Leave();
            return;
        }
        tooltip.Object.SetActive(show);
        // It may have been on its way out.
        if (show)
            entrance?.Play();
    }
}
