/*
 * Fills a tab's label and icon from its data when Init is called; either part may be missing.
 */
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Scenes;
using Clipcaster.Game.Core;

namespace Clipcaster.Game.Ui.Controls;

public sealed class UITabElement : Component
{
    [Authored]
    Label? label;

    [Authored]
    Picture? icon;

    public void Init(TabData data)
    {
        if (label.Exists())
            label.Text = LocaleManager.getLiteral(data.label);
        if (icon.Exists())
            icon.Sprite = data.icon;
        // A later Init with an icon shows the object again.
        icon.OrNull()?.Object.SetActive(data.icon != null);
    }
}
