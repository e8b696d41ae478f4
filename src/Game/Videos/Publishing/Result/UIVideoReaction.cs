/*
 * Ties the upload bar of the base class to one video. SetExtraID loads the video by id and fills
 * in title and thumbnail; it has to run before the bar is full, because WhenUploaded then swaps
 * the upload panel for the thumbs panel and counts up that video's likes and dislikes.
 */
using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.Videos;

/// <summary>The new video on the monitor: it uploads, then the thumbs come in.</summary>
public sealed class UIVideoReaction : UIMonitorUpload
{
    [Authored]
    float LikesTime = 2;

    [Authored]
    SceneObject panelUpload = null!,
        panelLikes = null!;

    [Authored]
    UIVideoThumbnail videoImage = null!;

    [Authored]
    Label title = null!,
        likes = null!,
        dislikes = null!;

    [Authored]
    SceneObject likeAnim = null!,
        dislikeAnim = null!;

    Video video = null!;

    public override void SetExtraID(int extraID)
    {
        video = DataManager.get.db.Video.GetByID(extraID)!;
        title.Text = video.title;
        videoImage.Show(video);
    }

    protected override void WhenUploaded()
    {
        panelUpload.SetActive(false);
        panelLikes.SetActive(true);
        Count(likes, likeAnim, video.likes);
        Count(dislikes, dislikeAnim, video.dislikes);
    }

    /// <summary>
    /// The label counts from 0 over LikesTime, and the thumb punches for the same time, but keeps
    /// still when the total is 0.
    /// </summary>
    void Count(Label label, SceneObject thumb, int total)
    {
        Tween.Value(this, () => 0, count => label.Text = LocaleManager.formatNumber(count), total, LikesTime);
        if (total > 0)
            thumb.PunchScale(LikesTime, new Vector3(0.3f, 0.3f, 0));
    }
}
