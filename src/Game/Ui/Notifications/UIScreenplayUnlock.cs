using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.Ui;

/// <summary>A screenplay's picture with its name.</summary>
public sealed class UIScreenplayUnlock : Component
{
    [Authored]
    Picture screnplayIcon = null!;

    [Authored]
    Label screenplayNameText = null!;

    public void Setup(Sprite? icon, string screenplayName)
    {
        screnplayIcon.Sprite = icon;
        screenplayNameText.Text = screenplayName;
    }
}
