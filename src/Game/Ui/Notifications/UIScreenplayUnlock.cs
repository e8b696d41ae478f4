using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.Ui;

/// <summary>A screenplay's picture with its name.</summary>
public sealed class UIScreenplayUnlock : Component
{
    [Authored]
    Picture? screnplayIcon;

    [Authored]
    Label? screenplayNameText;

    public void Setup(Sprite? icon, string screenplayName)
    {
        screnplayIcon.OrNull()?.Sprite = icon;
        screenplayNameText.OrNull()?.Text = screenplayName;
    }
}
