using Clipcaster.Game.World;

namespace Clipcaster.Game.Videos;

/// <summary>
/// How long each line of the chat waits for its answer, and what an answer does at once. The seconds are in
/// "Videos/StreamPayAndViewers.xml"; how viewers take an answer, <see cref="StreamAudience"/> decides.
/// </summary>
public sealed partial class GameStateChannelStream
{
    const float FirstIntervalFactor = 1.4f;
    const float LongestInterval = 10;

    /// <summary>Seconds to find back into the rhythm after a question.</summary>
    const float FindingBack = 1.5f;

    /// <summary>Each right answer in a row sounds so much higher than the one before: a semitone.</summary>
    [Authored]
    float scale = 1.0594631f;

    float commentDuration;
    float lastCommentTime;
    float? currentPatternSpeed;

    /// <summary>The share of its time that the line at the top has left.</summary>
    public float TimeLeftToAnswer => Math.Clamp(1 - lastCommentTime / Interval, 0, 1);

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

    void ResetTimeToAnswer()
    {
        commentDuration = Streams.CommentTimeBase * FirstIntervalFactor;
        (lastCommentTime, currentPatternSpeed) = (0, null);
    }

    /// <summary>The day only goes on once the first line has been dealt with.</summary>
    void StartClock() => TimeManager.get.TimeScale = _timeScale;

    void ShowMiss()
    {
        SoundManager.get.PlaySound("streamingfail");
        PlayAngryAnimation();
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
}
