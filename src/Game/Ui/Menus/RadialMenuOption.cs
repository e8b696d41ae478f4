/*
 * Ties one menu entry to a button: Init sets the icon and wires the click, which then hands the
 * entry's id to the callback given by the menu.
 */
using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.Ui;

/// <summary>One option on the circle of a <see cref="RadialMenu"/>.</summary>
public sealed class RadialMenuOption : Component
{
    [Authored]
    public UIButtonBase button { get; private set; } = null!;

    [Authored]
    Picture icon = null!;

    MenuOption? data;
    Action<int>? callback;

    public void Init(MenuOption data, Action<int>? callback)
    {
        (this.data, this.callback) = (data, callback);
        icon.Sprite = data.icon;
        button.onClick.RemoveAllListeners();
        button.onClick.AddListener(buttonClicked);
    }

    public void buttonClicked()
    {
        if (data != null)
            callback?.Invoke(data.id);
    }

    internal void Select()
    {
        // The menu calls this every frame while the stick leans, so a button already selected is
        // left alone.
        if (!button.IsSelected)
            button.Select();
    }
}
