namespace Clipcaster.Game.Videos;

/// <summary>What outlasts a live stream: its result, the rivals, and the followers' growing wish for the next one.</summary>
public sealed partial class StreamingManager : IGameEventListener
{
    [Authored]
    TimeEvent hourlyEvent = null!;

    [Authored]
    GameEvent streamingRequestUpdated = null!;

    /// <summary>Broadcast when the followers have waited in vain, or when the stream let them down.</summary>
    [Authored]
    GameEvent streamingRequestFailed = null!;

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
}
