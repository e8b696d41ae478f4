using Clipcaster.Game.Trends;

namespace Clipcaster.Game.Videos;

/// <summary>How one live stream went.</summary>
public sealed class Streaming
{
    /// <summary>The new followers, before the factors of the result.</summary>
    public int gainedSubs;
    public float donations;
    public List<TrendName> trends = [];

    /// <summary>The share of the lines that were answered rightly.</summary>
    public float streamingScore;
    public int numCompletedEmoji;
    public int maxViewers;

    /// <summary>The place among those who were live, from 1; 0 when the night cut the stream short.</summary>
    public int finalRanking;

    /// <summary>How many followers had asked for a stream when this one began.</summary>
    public int waitingFollowers;

    /// <summary>The player's energy and the followers' mood when the stream began.</summary>
    public float energyBefore;
    public int moodBefore;

    /// <summary>Whether the stream was discarded rather than kept as a video.</summary>
    public bool isCanceled;
    public string screenplay = "";
}

public sealed class StreamingEvent : GameEvent<StreamingEventData>;

public sealed class StreamingEventData : GameEventData
{
    public Streaming? Streaming;
}
