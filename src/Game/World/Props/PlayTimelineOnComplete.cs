using Clipcaster.Engine.Audio;
using Clipcaster.Engine.Timelines;
using Clipcaster.Engine.Videos;

namespace Clipcaster.Game.World;

/// <summary>Plays a timeline once, as soon as its video is ready, and clears up after it. A video that fails or is slow holds nothing back.</summary>
public sealed class PlayTimelineOnComplete : QuorelInitializer
{
    /// <summary>The longest wait for the video, in seconds.</summary>
    const float LongestWait = 2;

    [Authored]
    TimelinePlayer playable = null!;

    [Authored]
    VideoPlayer videoPlayer = null!;

    /// <summary>Sounds along with the video.</summary>
    [Authored]
    AudioSource? audioSource;

    /// <summary>Raised when the timeline has ended or was stopped.</summary>
    [Authored]
    GameEvent? onComplete;

    [Authored]
    List<SceneObject> disableOnComplete = [];

    bool timelineStarted;

    public void PlayTimeline()
    {
        if (timelineStarted)
            return;
        timelineStarted = true;
        playable.OnStopped.AddListener(Complete);
        playable.Play();
    }

    /// <summary>For a signal of the timeline.</summary>
    public void PlayEndVideo()
    {
        audioSource?.Enabled = true;
        videoPlayer.Play();
    }

    /// <summary>Ends the timeline early, which counts as its end.</summary>
    public void StopTimeline()
    {
        audioSource?.Enabled = false;
        playable.Stop();
    }

    protected override void WhenStarted()
    {
        CallLater(LongestWait, PlayTimeline);
        base.WhenStarted();
    }

    protected override void InitImpl()
    {
        videoPlayer.Enabled = true;
        videoPlayer.OnPrepared.AddListener(PlayTimeline);
        videoPlayer.OnError.AddListener(_ => PlayTimeline());
        videoPlayer.Prepare();
    }

    protected override void WhenDisabled()
    {
        videoPlayer.Stop();
        videoPlayer.OnPrepared.RemoveListener(PlayTimeline);
    }

    void Complete()
    {
        foreach (var item in disableOnComplete)
            item.OrNull()?.SetActive(false);
        onComplete?.Broadcast();
    }
}
