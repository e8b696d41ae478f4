namespace Clipcaster.Game.Videos;

/// <summary>The player's videos, with the night's steps that keep a save from filling up with pictures that nobody will see again.</summary>
public sealed class VideoDAO(DAO db) : DAOTable<Video, int>(db, isReadOnly: false)
{
    /// <summary>Game days for which a video that has ended still shows in the summary and on the channel's front page.</summary>
    const float DaysShown = 1;

    public const int HistoryLength = 60;

    /// <summary>The newest that has been published.</summary>
    public Video? Latest => All(video => video.IsOnline).MaxBy(video => video.publish_time);

    /// <summary>One of those of the last day: not everybody has seen the same. Else the newest.</summary>
    public Video? OneOfTheLatest =>
        All(video => video.IsOnline && video.publish_time > TimeManager.get.Time.Value - 1) is { Count: > 0 } fresh
            ? GameHost.Current.Random.Pick(fresh)
            : Latest;

    /// <summary>Of a video that is online, only the thumbnail is still shown.</summary>
    public IEnumerator<Wait?> RemovePublishedVideoClips()
    {
        foreach (var video in All(video => video is { IsOnline: true, is_deleted: false }))
        {
            foreach (var clip in db.VideoClip.All(clip => clip.video_id == video.id && clip.GetTextureId(0) != video.miniature_id))
                clip.DeleteImage();
            yield return null;
        }
    }

    /// <summary>A video that ended long enough ago loses its clips and its picture. The figures of the latest stay, as the channel's history.</summary>
    public IEnumerator<Wait?> RemoveEndedVideos()
    {
        float now = TimeManager.get.Time.Value;
        foreach (var video in All(video => video.state == VideoPublishState.Ended ? !video.is_deleted && now - video.LastMoment > DaysShown : video.is_deleted))
        {
            Log.Info("DELETE VIDEO " + video.title);
            video.DeleteVideo(db, soft: video.state == VideoPublishState.Ended);
            video.DeleteClips(db);
            video.miniature_id = "";
            yield return null;
        }
        foreach (var forgotten in All(video => video.is_deleted).OrderByDescending(video => video.publish_time).Skip(HistoryLength))
            forgotten.DeleteVideo(db, soft: false);
    }

    /// <summary>Removes the pictures that no project, thumbnail or trend shows.</summary>
    public IEnumerator<Wait?> RemoveObsoleteVideoClips()
    {
        var used = Fill().Select(video => video.miniature_id).ToHashSet();
        used.UnionWith(db.VideoClip.All(clip => GetByID(clip.video_id) is { IsOnline: false }).Select(clip => clip.GetTextureId(0)));
        used.UnionWith(db.TrendVariation.Fill().Select(variation => variation.image_id));

        var slots = SaveGamedataManager.get;
        string folder = Video.GetTextureFolder();
        foreach (string picture in slots.GetTextureIds(GameManager.GameId, folder).Except(used).ToArray())
            slots.RemoveTexture(GameManager.GameId, folder, picture);
        yield break;
    }
}
