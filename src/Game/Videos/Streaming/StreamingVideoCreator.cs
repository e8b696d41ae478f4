using Clipcaster.Game.Characters;

namespace Clipcaster.Game.Videos;

/// <summary>Cuts clips out of a running stream, and makes a project of them if the player keeps it.</summary>
public sealed class StreamingVideoCreator
{
    const int MostStars = 5;

    /// <summary>Carries a <see cref="ClipCamera"/>.</summary>
    [Authored]
    Template captureCameraPrefab = null!;

    ClipCamera? captureCamera;
    FrameTask? saveCoroutine;

    /// <summary>The video of the stream; null before a stream, and once its result is closed.</summary>
    public VideoCreationData? data { get; private set; }

    public void CreateVideo(VideoCreationData take)
    {
        data = take;
        take.StartVideo();
    }

    public void NullifyData() => data = null;

    /// <summary>The clip counts at once; its picture follows within a few frames.</summary>
    public void CaptureClip(int score, bool isEnter, bool isExit)
    {
        if (data == null)
            return;
        var clip = data.CaptureStreamingClip(score, isEnter, isExit);
        captureCamera = captureCamera.OrNull() ?? captureCameraPrefab.Instantiate<ClipCamera>(null)!;
        saveCoroutine = captureCamera.Run(captureCamera.Shoot(clip, PlayerManager.get.CharacterBase!, data.targetCharacterBase));
    }

    /// <summary>A clip whose picture is not taken yet goes with the camera.</summary>
    public void DestroyCaptureCamera()
    {
        if (saveCoroutine is { IsFinished: false })
        {
            saveCoroutine.Stop();
            data!.clips.RemoveAt(data.clips.Count - 1);
        }
        captureCamera.OrNull()?.Object.Destroy();
    }

    public void Save()
    {
        if (data == null)
        {
            Log.Error("data<VideoCreationData> is null so nothing can be saved");
            return;
        }
        var clips = data.clips;
        data.video.num_clips = clips.Count;
        if (clips.Count > 0)
        {
            int stars = Math.Clamp(clips.Sum(clip => clip.score) / clips.Count, 0, MostStars);
            data.video.score_recording = (int)DataManager.get.WorkbenchTrees.GetMinStarsBonus(stars, data.screenplaySelected!);
            ItemResearch.Rate(data);
        }
        data.Save();
    }
}
