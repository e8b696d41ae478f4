using Clipcaster.Engine.Interface;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>A video's picture with its sticker. Where the picture is gone, the sign of its screenplay stands in.</summary>
public sealed class UIVideoThumbnail : Component
{
    [Authored]
    Picture image = null!;

    [Authored]
    Picture overlay = null!;

    [Authored]
    Picture standIn = null!;

    /// <summary>The video that is shown, so that a picture that loads late doesn't cover the next one's.</summary>
    Video? shown;

    public void Show(Video video)
    {
        shown = video;
        standIn.Sprite = video.GetScreenplay()?.icon;
        overlay.ShowOrHide(video.is_deleted ? null : IconsManager.get.GetOverlay(video.miniature_overlay_id));
        SetImage(null);
        if (!video.is_deleted)
            video.GetClipPrevisualization(sprite =>
            {
                if (shown == video)
                    SetImage(sprite);
            });
    }

    public void Show(VideoClip clip, Sprite? sticker)
    {
        overlay.ShowOrHide(sticker);
        if (DataManager.get.hackerEffects.currentHackerEffect == HackerEffect.HackedMiniatures)
            SetImage(IconsManager.get.hackedMiniature);
        else
            clip.GetSpriteAsync(0, SetImage);
    }

    void SetImage(Sprite? sprite)
    {
        if (!this.Exists())
            return;
        image.ShowOrHide(sprite);
        standIn.Object.SetActive(sprite == null && standIn.Sprite != null);
    }
}
