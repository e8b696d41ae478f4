namespace Clipcaster.Game.Videos;

/// <summary>
/// How long a published video earns, and how its views come meanwhile. How fast they come at each point is drawn in
/// "Videos/ViewCurves.xml". It is paid when it ends. An edit at a workbench ends here, too.
/// </summary>
public sealed partial class Video
{
    const string KEY_VIDEO_PUBLISH = "_video_publish_state_";

    /// <summary>When a published video stops earning: at the end of its run, or earlier if it is taken down.</summary>
    public float LastMoment => copyright ? Math.Min(copyright_takedown_time, endvideo_time) : endvideo_time;

    /// <summary>Its state in the player's language. One that ended over somebody else's tune was taken down.</summary>
    public string StateText =>
        LocaleManager.getLiteral(
            KEY_VIDEO_PUBLISH + (copyright && state == VideoPublishState.Ended ? VideoPublishState.CopyrightTakedown : state).ToString().ToLowerInvariant()
        );

    /// <summary>How it is doing: for how long it has been online, or else its state.</summary>
    public string Standing
    {
        get
        {
            float online = TimeManager.get.Time.Value - publish_time;
            return state != VideoPublishState.Published ? StateText
                : online * TimeManager.get.HoursPerDay < 1 ? LocaleManager.getLiteral("_ui_vidora_just_out")
                : LocaleManager.getLiteral("_ui_vidora_online_for", LocaleManager.formatTimeLeft(online));
        }
    }

    /// <summary>Begins its run: about a day, and an hour for the very first video. Somebody else's tune ends it halfway.</summary>
    internal void GoOnline(float now, bool isFirst)
    {
        var random = GameHost.Current.Random;
        float run = isFirst ? 1f / TimeManager.get.HoursPerDay : random.Range(0.8f, 1.2f);
        state = VideoPublishState.Published;
        publish_time = lastupdate_time = now;
        endvideo_time = now + run;
        copyright_takedown_time = copyright ? now + run * random.Range(0.25f, 0.75f) : 0;
    }

    public VideoDataChanges UpdateVideoStatus(float currentTime, VideoProgressCurves? curves)
    {
        lastupdate_time = currentTime;
        switch (state)
        {
            case VideoPublishState.EditingAudio or VideoPublishState.EditingVideo when end_edit_time <= currentTime:
                state = state == VideoPublishState.EditingAudio ? VideoPublishState.EditAudioEnd : VideoPublishState.EditVideoEnd;
                return new VideoDataChanges(statusChanged: true, 0, 0);

            case VideoPublishState.Published:
                // One that ended while the player slept still gets all that it earned up to its end.
                var changes = AdvanceTo(GetShareAt(Math.Min(currentTime, LastMoment), curves));
                if (currentTime < LastMoment)
                    return changes;
                state = VideoPublishState.Ended;
                return changes with { statusChanged = true };

            default:
                return default;
        }
    }

    /// <summary>How much of its totals a published video has at this time, from 0 to 1.</summary>
    public float GetShareAt(float time, VideoProgressCurves? curves)
    {
        if (time >= endvideo_time)
            return 1;
        float elapsed = Math.Max(0, time - publish_time) / (endvideo_time - publish_time);
        return curves?.GetShare(curve, elapsed) ?? elapsed;
    }

    VideoDataChanges AdvanceTo(float share)
    {
        var (viewsBefore, followersBefore) = (views, followers);
        // A clock that was set back takes nothing away, or the channel would get it a second time.
        views = Math.Max(views, Part(ExpectedViews));
        followers = Math.Max(followers, Part(new_followers_hidden));
        money = Math.Max(money, Part(money_hidden));
        return new VideoDataChanges(statusChanged: false, followers - followersBefore, views - viewsBefore);

        int Part(int total) => (int)Math.Round((double)share * total);
    }
}
