namespace Clipcaster.Game.Videos;

/// <summary>A stream ends with its last goal, with the player's energy, at their wish or with the day; whichever comes first.</summary>
public sealed partial class GameStateChannelStream
{
    /// <summary>Set by the story where a stream matters: the next one ends in a little scene before its result.</summary>
    static readonly GlobalVars endsInScene = new("stream_ends_in_scene");

    /// <summary>Says goodbye, and goes on to the result.</summary>
    /// <param name="allcomplete">Every goal is reached.</param>
    public void EndStreaming(bool allcomplete)
    {
        if (phase == Phase.Goodbye)
            return;
        phase = Phase.Goodbye;
        TimeManager.get.TimeScale = ETimeScale.X0;
        uiStreaming.SayGoodbye(allcomplete);

        var stream = WriteRecord();
        (stream.numCompletedEmoji, stream.maxViewers, stream.finalRanking) = (uiStreaming.CompletedGoals, Audience.maxViewers, uiStreaming.Ranking);
        int goal = videoData.screenplaySelectedLevel!.emojisAmount is [var first, ..] ? first.amount : 0;
        DataManager.get.db.ScreenplayDiscovery.IncrementNumVideos(videoData.screenplaySelected!, stream.numCompletedEmoji * goal);
        Streams.ResetStreamingRequest(allcomplete);
        VideoCreationData.UseUpSticks();
        After(PlayEndAnimations(allcomplete), () => ShowResult(dayEnded: false));
    }

    /// <summary>No goodbye and no reward: the player is about to fall asleep.</summary>
    void ForceStreamingEndToSleep()
    {
        if (phase == Phase.Goodbye)
            return;
        phase = Phase.Goodbye;
        WriteRecord();
        ShowResult(dayEnded: true);
    }

    Streaming WriteRecord()
    {
        var stream = Streams.streamingInfo!;
        // Nothing in a stream earns fame.
        (stream.streamingScore, stream.donations, stream.gainedSubs) = (Audience.Score, Audience.totalMoneyRecievedByDonations, Audience.GetGainedSubs());
        (stream.trends, stream.screenplay) = ([.. videoData.trends], videoData.screenplaySelected!.Name);
        return stream;
    }

    void ShowResult(bool dayEnded)
    {
        ItemResearch.CountUse(videoData);
        if (dayEnded || !endsInScene.IsSet)
        {
            GameStateStreamingResultScreen.Open(dayEnded);
            return;
        }
        DataManager.get.db.Variable.SetVariable(endsInScene, 0);
        GameStateManager.get.ChangeGameState(StreamingStates.ClosingScene);
    }
}
