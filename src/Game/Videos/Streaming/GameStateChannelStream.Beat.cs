using Clipcaster.Game.World;

namespace Clipcaster.Game.Videos;

/// <summary>What happens second by second and answer by answer.</summary>
public sealed partial class GameStateChannelStream
{
    const float FirstIntervalFactor = 1.4f;
    const float LongestInterval = 10;
    const float LongestViewerRefresh = 2;
    const int MostClips = 6;
    const float MinutesOfRivals = 30;

    /// <summary>Each right answer in a row sounds so much higher than the one before: a semitone.</summary>
    [Authored]
    float scale = 1.0594631f;

    float commentDuration;
    float lastCommentTime;
    float? currentPatternSpeed;
    float timeToUpdateViewers;
    float unpaidSeconds;

    /// <summary>When the next clip and the next change among the rivals are due, by the game's clock.</summary>
    float nextClip,
        nextRivals;

    /// <summary>The share of its time that the line at the top has left.</summary>
    public float TimeLeftToAnswer => Math.Max(0, 1 - lastCommentTime / Interval);

    static float Now => TimeManager.get.Time.Value;

    float Interval => commentDuration * (currentPatternSpeed ?? 1);

    public void StartUsingPattern() => currentPatternSpeed ??= GameHost.Current.Random.Range(Streams.minPatternCommentTime, Streams.maxPatternCommentTime);

    public void StopUsingPattern() => currentPatternSpeed = null;

    public void CorrectAnswer()
    {
        StartClock();
        Audience.CorrectAnswer();
        SoundManager.get.PlaySound("streamingbip", pitch: MathF.Pow(scale, Audience.comboStreak));
        PlayHappyAnimation();
    }

    public void WrongAnswer()
    {
        StartClock();
        if (!Audience.WrongAnswer())
            return;
        DataManager.get.energy.ModifyEnergy(-Streams.CommentFailEnergyWaste, forceExpense: true);
        ShowMiss();
    }

    public void CommmentNotAnswered()
    {
        StartClock();
        if (Audience.CommmentNotAnswered())
            ShowMiss();
    }

    static float InMinutes(float minutes) => Now + minutes / TimeManager.get.MinPerHour / TimeManager.get.HoursPerDay;

    /// <summary>The day only goes on once the first line has been dealt with.</summary>
    void StartClock() => TimeManager.get.TimeScale = _timeScale;

    void ShowMiss()
    {
        SoundManager.get.PlaySound("streamingfail");
        PlayAngryAnimation();
    }

    void ResetTimers()
    {
        commentDuration = Streams.CommentTimeBase * FirstIntervalFactor;
        (lastCommentTime, timeToUpdateViewers, unpaidSeconds, currentPatternSpeed) = (0, 0, 0, null);
        (nextClip, nextRivals) = (InMinutes(Streams.timeBetweenClipsInMinutes), InMinutes(MinutesOfRivals));
    }

    /// <summary>Only answers change the viewers; the counter follows at odd moments, as a real one does.</summary>
    void UpdateViewers(float seconds)
    {
        if (Now >= nextRivals)
        {
            nextRivals = InMinutes(MinutesOfRivals);
            Streams.UpdateStreamersWhileStreaming();
        }
        timeToUpdateViewers -= seconds;
        if (timeToUpdateViewers > 0)
            return;
        timeToUpdateViewers = GameHost.Current.Random.Range(0, LongestViewerRefresh);
        Streams.OnUpdateViewersEvent.Broadcast();
    }

    /// <summary>A slow frame brings one line at most, which then has its whole time.</summary>
    void UpdateComments(float seconds)
    {
        // While this frame is drawn the player still sees the last one, and what they press then is heard in the next.
        bool seemsOpen = lastCommentTime < Interval && uiStreaming.Asking != null;
        lastCommentTime += seconds;
        if (lastCommentTime < Interval || seemsOpen)
            return;
        lastCommentTime = 0;
        commentDuration = Math.Clamp(commentDuration + Streams.CommentTimeMultiply, Streams.MinCommentDuration, LongestInterval);
        Streams.OnDisplayNewStreamingCommentEvent.Broadcast();
        ChangeCameraIfDue();
    }

    void UpdateClips()
    {
        int capturedClips = videoData.clips.Count;
        if (Now < nextClip || capturedClips >= MostClips)
            return;
        nextClip = InMinutes(Streams.timeBetweenClipsInMinutes);
        Streams.videoCreator.CaptureClip(Audience.GetClipScore(), isEnter: capturedClips == 0, isExit: false);
    }

    /// <summary>Taken once a second, since every change of energy is announced.</summary>
    void UpdateEnergy(float seconds)
    {
        var energy = DataManager.get.energy;
        float perSecond = videoData.screenplaySelectedLevel!.GetEnergyCost() / 100f * Streams.EnergyConsumedPerSecond;
        for (unpaidSeconds += seconds; unpaidSeconds >= 1; unpaidSeconds--)
            energy.ModifyEnergy(-perSecond, forceExpense: true);
        FlagIfExhausted();
        if (energy.CurrentEnergy < perSecond)
            EndStreaming(allcomplete: false);
    }
}
