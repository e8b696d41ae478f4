using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.Ui;

public sealed class UITabElement : Component
{
    [Authored]
    Label label = null!;

    [Authored]
    Picture icon = null!;

    public void Init(TabData data)
    {
        label.Text = data.label.locale;
        icon.Sprite = data.icon;
        icon.Object.SetActive(data.icon != null);
    }
}
