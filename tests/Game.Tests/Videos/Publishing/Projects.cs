using Clipcaster.Game.Trends;
using Clipcaster.Game.Videos;
using SkiaSharp;

namespace Clipcaster.Game.Tests.Videos;

/// <summary>Recorded projects for tests, without the card game.</summary>
public static class Projects
{
    /// <summary>A greeting, two clips that join in one order only, and a goodbye.</summary>
    public static readonly string[] Usual = ["000 4 100", "010 5 001", "100 6 010", "001 3 000"];

    /// <param name="clips">Each as its left pins, its score and its right pins. The first is the greeting, the last the goodbye.</param>
    public static Video Add(params string[] clips)
    {
        var db = DataManager.get.db;
        clips = clips.Length > 0 ? clips : Usual;
        var video = new Video
        {
            screenplay = "JustChatting",
            screenplay_name = "JustChatting",
            score_recording = 4,
            score_item = -1,
            num_clips = clips.Length,
            average_time_left_recording_percent = 0.6f,
        };
        db.Video.Save(video);
        db.VideoTrend.Save(
            new VideoTrend
            {
                id_video = video.id,
                trend = TrendName.JustChatting,
                score = 2,
            }
        );
        foreach (var (index, parts) in clips.Select(clip => clip.Split(' ')).Index())
        {
            var clip = new VideoClip
            {
                id = VideoClip.GetUniqueId(),
                video_id = video.id,
                connections_in = parts[0],
                score = int.Parse(parts[1]),
                connections_out = parts[2],
                is_enter = index == 0,
                is_exit = index == clips.Length - 1,
            };
            using var picture = new SKBitmap(32, 16);
            picture.Erase(SKColor.FromHsl(index * 50 % 360, 50, 60));
            clip.AddLoadedImage(SKImage.FromBitmap(picture));
            clip.SaveAllImages();
            db.VideoClip.Save(clip);
        }
        video.LoadClips(db);
        return video;
    }

    /// <summary>A project with its clips in the order that joins them.</summary>
    public static Video Edited()
    {
        var video = Add();
        var edit = new UIVideoEditorData { Video = video };
        edit.LoadGameData(DataManager.get.db);
        edit.Arrange([video.videoClips[0], video.videoClips[2], video.videoClips[1], video.videoClips[3]]);
        edit.FinishEdit(allConnected: true);
        (video.title, video.miniature_id) = ("A morning in town", video.videoClips[1].GetTextureId(0));
        return video;
    }

    public static Video Published(Action<Video>? before = null)
    {
        var video = Edited();
        before?.Invoke(video);
        DataManager.get.videosQueue.PublishVideo(video);
        return video;
    }
}
