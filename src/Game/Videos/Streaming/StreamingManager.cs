using Clipcaster.Game.Channels;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;

namespace Clipcaster.Game.Videos;

/// <summary>What outlasts a live stream: its result, the rivals, and the followers' growing wish for the next one.</summary>
public sealed partial class StreamingManager : IGameEventListener
{
    const float FullRequest = 100;
    const int HotRequest = 75;
    const int UrgentRequest = 90;
    const int FeedbackVariants = 3;

    [Authored]
    TimeEvent hourlyEvent = null!;

    [Authored]
    GameEvent streamingRequestUpdated = null!;

    /// <summary>Broadcast when the followers have waited in vain, or when the stream let them down.</summary>
    [Authored]
    GameEvent streamingRequestFailed = null!;

    /// <summary>Of all followers, when the wish is at its height.</summary>
    [Authored]
    int percentSubsRequestingStream;

    /// <summary>Days in which the wish runs full, for a small channel and for a large one.</summary>
    [Authored]
    public int timeToFillRequestA = 7,
        timeToFillRequestB = 2;

    /// <summary>Followers of those two channels.</summary>
    [Authored]
    int subsRequestA,
        subsRequestB = 5_000_000;

    [Authored]
    public GameEvent OnStartStreamingEvent { get; private set; } = null!;

    [Authored]
    public GameEvent OnDisplayNewStreamingCommentEvent { get; private set; } = null!;

    [Authored]
    public GameEvent OnUpdateViewersEvent { get; private set; } = null!;

    [Authored]
    public TimeEvent dayEndsEvent { get; private set; } = null!;

    [Authored]
    public StreamingVideoCreator videoCreator { get; private set; } = new();

    /// <summary>The figures of the present stream, or else of the last one.</summary>
    public Streaming? streamingInfo { get; set; }

    static DAO Db => DataManager.get.db;
    static GameRandom Chance => GameHost.Current.Random;
    static int Followers => DataManager.get.vidoraChannel.followers;

    static float Request
    {
        get => DataManager.get.saveGame.streaming_request;
        set => DataManager.get.saveGame.streaming_request = value;
    }

    public void Init()
    {
        hourlyEvent.AddListener(this);
        streamers.Clear();
    }

    public void End() => hourlyEvent.RemoveListener(this);

    public void OnBroadcast(GameEventData data)
    {
        // Their wish is being granted.
        if (GameStateManager.get.currentState is not GameStateChannelStream)
            IncreaseStreamingRequest();
    }

    public string? GetObjectName() => "DataManager.StreamingManager";

    public int GetSubsRequestingStreaming() => (int)(percentSubsRequestingStream / 100.0 * Followers * Request / FullRequest);

    /// <summary>Lets the wish for a stream grow by an hour.</summary>
    public void IncreaseStreamingRequest()
    {
        if (!Gates.LiveApp.IsSet)
            return;
        float days = MathHelpers.SetRange(
            Math.Clamp(Followers, subsRequestA, subsRequestB),
            subsRequestA,
            subsRequestB,
            timeToFillRequestA,
            timeToFillRequestB
        );
        int hours = Math.Max(1, (int)(days * (TimeManager.get.HourDayEnds - TimeManager.get.HourDayStarts)));
        float before = Request;
        Request += FullRequest / hours;
        if (Request >= FullRequest)
            Disappoint("failed");
        else if (before < HotRequest && Request >= HotRequest)
            Comment("hot");
        else if (before < UrgentRequest && Request >= UrgentRequest)
            Comment("superhot");
        streamingRequestUpdated.Broadcast();
    }

    /// <param name="success">The stream reached all its goals.</param>
    public void ResetStreamingRequest(bool success)
    {
        Request = 0;
        if (success)
            Comment("goodstreaming");
        else
            Disappoint("badstreaming");
        streamingRequestUpdated.Broadcast();
    }

    static void Comment(string mood) =>
        SocivaPostDBDAO.PublishNotificationHUD(ClipcasterID.Random, $"_subsengagement_comment_streamrequest_{mood}_{Chance.Range(0, FeedbackVariants)}");

    void Disappoint(string mood)
    {
        Request = 0;
        DataManager.get.subs.RegisterAction(EngagementAction.StreamingNotDone);
        streamingRequestFailed.Broadcast();
        Comment(mood);
    }
}
