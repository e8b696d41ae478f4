using Clipcaster.Engine.Interface;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>An effect that is on a clip, with the render points that it takes.</summary>
public sealed class UIEditorVideoCorrectionImage : Component
{
    [Authored]
    Picture icon = null!;

    [Authored]
    Label _textCost = null!;

    public void Initialize(VideoEffect effect)
    {
        icon.Sprite = IconsManager.get.GetVideoEffectIcon(effect);
        _textCost.Text = LocaleManager.formatNumber(VideoEffectUtility.GetEffectCost(effect));
    }
}
