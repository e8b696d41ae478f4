using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.World;
using SkiaSharp;

namespace Clipcaster.Game.Trends;

/// <summary>Takes the picture and makes a post of it.</summary>
public sealed partial class UIPhoto
{
    const float SecondsUntilEditor = 0.5f;

    bool photo_taken;

    /// <summary>The width of a photo in pixels. It is 16 by 9, like the part of the window that the viewfinder frames.</summary>
    [Authored]
    int photoResultWith = 512;

    [Authored]
    UISocivaData _socialData = null!;

    [Authored]
    CanvasGroup flash = null!;

    public void CapturePhoto()
    {
        if (!photo_taken)
            Run(Capture());
    }

    IEnumerator<Wait?> Capture()
    {
        (photo_taken, inControl) = (true, false);
        ShowControls(false);
        yield return Wait.EndOfFrame;
        using (var picture = Host.Get<RenderWorld>().TakePicture(photoResultWith, photoResultWith * 9 / 16))
            SavePhoto(SKImage.FromBitmap(picture));
        SoundManager.get.PlaySound("photo");
        flash.Alpha = 0.9f;
        flash.FadeTo(0, SecondsUntilEditor);
        yield return Wait.Seconds(SecondsUntilEditor);
        GameStateManager.get.ChangeGameState(SocivaStates.Editor);
    }

    /// <summary>The post exists from now on; the editor finishes it or throws it away.</summary>
    void SavePhoto(SKImage photo)
    {
        var post = new SocivaPostDB
        {
            clipcaster = ClipcasterID.you,
            content_type = SocivaContent.Selfie,
            publish_date = TimeManager.get.Time.Value,
        };
        DataManager.get.db.SocivaPostDB.Add(post, TrendsInPicture());
        post.SavePostImage(photo);
        _socialData.SelectedPost = post;
    }
}
