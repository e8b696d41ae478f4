using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.Ui;

public sealed class UITabElement : Component
{
    [Authored]
    Label? label;

    [Authored]
    Picture? icon;

    public void Init(TabData data)
    {
        if (label.Exists())
            label.Text = data.label.locale;
        if (icon.Exists())
            icon.Sprite = data.icon;
        icon.OrNull()?.Object.SetActive(data.icon != null);
    }
}
