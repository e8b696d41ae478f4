using Clipcaster.Engine.Interface;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>What belongs to a video in other tables, and its picture.</summary>
public sealed partial class Video : IHasVideoEffects
{
    const int BestItemScore = 10;

    /// <summary>Empty until <see cref="LoadClips"/>.</summary>
    [NotAColumn]
    public List<VideoClip> videoClips { get; private set; } = [];

    public static string GetTextureFolder() => VideoClip.ImageFolder;

    /// <summary>In the order in which they were recorded.</summary>
    public List<VideoClip> LoadClips(DAO db) => videoClips = [.. db.VideoClip.All(clip => clip.video_id == id).OrderBy(clip => clip.id)];

    public List<VideoTrend> LoadTrends(DAO db) => [.. db.VideoTrend.All(row => row.id_video == id).OrderBy(row => row.id)];

    /// <param name="total">Research of the items' trends, added up; 5 is all there is to know of one.</param>
    /// <param name="count">Of those trends; without any the video has no such score.</param>
    public void SetScoreItem(int total, int count) => score_item = count < 1 ? -1 : Math.Clamp((int)MathF.Ceiling(total * 2f / count), 0, BestItemScore);

    /// <summary>Stores the figures from which the next day's summary counts.</summary>
    public void UpdateLastDayInformation() => (lastDay_money, lastDay_views, lastDay_followers) = (money, views, followers);

    /// <summary>Answers the chosen thumbnail, or else the first clip's picture; none when that is gone.</summary>
    public void GetClipPrevisualization(Action<Sprite?> onLoaded)
    {
        if (DataManager.get.hackerEffects.currentHackerEffect == HackerEffect.HackedMiniatures)
            onLoaded(IconsManager.get.hackedMiniature);
        else if (
            (miniature_id != "" ? miniature_id : DataManager.get.db.VideoClip.All(clip => clip.video_id == id).MinBy(clip => clip.id)?.GetTextureId(0)) is
            { } picture
        )
            SaveGamedataManager.get.LoadTexture(
                GameManager.GameId,
                GetTextureFolder(),
                picture,
                image => onLoaded(image != null ? new Sprite(image, picture, ownsImage: false) : null)
            );
        else
            onLoaded(null);
    }

    /// <param name="soft">Only marks it; the night clears it away.</param>
    public void DeleteVideo(DAO db, bool soft)
    {
        is_deleted = true;
        if (soft)
            return;
        DeleteClips(db);
        db.VideoItem.DeleteData(row => row.id_video == id);
        db.VideoTrend.DeleteData(row => row.id_video == id);
        db.Video.Delete(this);
    }

    public void DeleteClips(DAO db)
    {
        foreach (var clip in LoadClips(db))
        {
            clip.DeleteImage();
            db.VideoClip.Delete(clip);
        }
        videoClips.Clear();
    }
}
