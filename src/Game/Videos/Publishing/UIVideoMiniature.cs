using Clipcaster.Engine.Interface;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>A clip's picture with a sticker, offered as the video's thumbnail.</summary>
public sealed class UIVideoMiniature : Component
{
    [Authored]
    UIVideoThumbnail thumbnail = null!;

    VideoClip clip = null!;
    Sprite? overlay;

    public void CreateMiniature(VideoClip offered, int index, Action<UIVideoMiniature> onChosen)
    {
        (clip, overlay) = (offered, IconsManager.get.GetOverlay(index));
        thumbnail.Show(clip, overlay);
        Get<UIButtonBase>()!.onClick.AddListener(() => onChosen(this));
    }

    public string GetMiniatureID() => clip.GetTextureId(0);

    public string GetOverlayID() => overlay?.Name ?? "";
}
