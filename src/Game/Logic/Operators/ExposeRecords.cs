/*
 * Opens up missions, times, clips, videos, posts and streams, so that graphs can read single facts
 * about them. Each node asks its one input again at every read of an output and gives null when
 * nothing is there. Nearly everything comes straight from the linked object; only a video's trends
 * and its first item are looked up in the database, by the video's id.
 */
using Clipcaster.Engine.Graphs;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Videos;

namespace Clipcaster.Game.Logic;

public sealed class ExposeMissionParamsNode : OperatorNode
{
    readonly InPort<MissionLogic> mission = new();

    [Output]
    MissionType? type => mission.Value?.missionType;
}

/// <summary>
/// Adding to null stays null, so dayOfSeason gives nothing without a time, while a DayOfSeason of 0
/// gives 1.
/// </summary>
public sealed class ExposeParamsTime : OperatorNode
{
    readonly InPort<GameDateTime> Time = new();

    /// <summary>The first year is 0.</summary>
    [Output]
    int? year => Time.Value?.Year;

    [Output]
    ESeasonOfYear? season => Time.Value?.Season;

    /// <summary>The first day is 1.</summary>
    [Output]
    int? dayOfSeason => Time.Value?.DayOfSeason + 1;

    /// <summary>Hours since the day began.</summary>
    [Output]
    int? hour => Time.Value?.Hour;

    /// <summary>The hour that the clock shows.</summary>
    [Output]
    int? hourUI => Time.Value?.GetHourUI;

    [Output]
    int? minute => Time.Value?.Minute;

    /// <summary>As a sentence takes it.</summary>
    [Output]
    string? clock => Time.Value?.GetHourInText();

    /// <summary>In days.</summary>
    [Output]
    float? value => Time.Value?.Value;
}

public sealed class ExposeClipParamsNode : OperatorNode
{
    readonly InPort<VideoClip> clip = new();

    /// <summary>
    /// A clip that scored 0 gives 0 and a missing clip gives null, so a graph can tell them apart.
    /// </summary>
    [Output]
    int? score => clip.Value?.score;
}

public sealed class ExposeVideoParamsNode : OperatorNode
{
    readonly InPort<Video> video = new();

    /// <summary>
    /// Also the key by which trends and itemID find their rows, so both give null when there is no
    /// video.
    /// </summary>
    [Output]
    int? videoID => video.Value?.id;

    [Output]
    int? followers => video.Value?.followers;

    [Output]
    int? views => video.Value?.views;

    [Output]
    float? money => video.Value?.money;

    [Output]
    VideoPublishState? state => video.Value?.state;

    [Output]
    string? screenPlay => video.Value?.screenplay;

    /// <summary>
    /// Queries VideoTrend at every read. A video without rows gives an empty list, not null.
    /// </summary>
    [Output]
    List<TrendName>? trends => videoID is { } id ? Data.db.VideoTrend.All(row => row.id_video == id).ConvertAll(row => row.trend) : null;

    /// <summary>The first item that it shows.</summary>
    [Output]
    ItemID? itemID => videoID is { } id && Data.db.VideoItem.GetFirst(id) is { } shown ? new ItemID(shown.id_item) : null;
}

public sealed class ExposePostParams : OperatorNode
{
    readonly InPort<SocivaPost> Post = new();

    [Output]
    LocaleKey? Locale => Post.Value?.Locale;

    [Output]
    ClipcasterID? Author => Post.Value?.Author;

    [Output]
    SocivaContent? ContentType => Post.Value?.ContentType;

    /// <summary>
    /// ToList builds a new list at every read, so changing the result leaves the post's own Trends
    /// as they are. Only a missing post is caught by the null check; a post must have its Trends
    /// set.
    /// </summary>
    [Output]
    List<TrendName>? Trends => Post.Value?.Trends.ToList();

    [Output]
    int? Likes => Post.Value?.Likes;
}

public sealed class ExposeStreamingParamsNode : OperatorNode
{
    readonly InPort<Streaming> Streaming = new();

    /// <summary>The share of right answers.</summary>
    [Output]
    float? Score => Streaming.Value?.streamingScore;

    [Output]
    float? Donations => Streaming.Value?.donations;

    [Output]
    List<TrendName>? Trends => Streaming.Value?.trends;

    [Output]
    int? maxViewers => Streaming.Value?.maxViewers;

    [Output]
    int? numEmojiCompleted => Streaming.Value?.numCompletedEmoji;

    [Output]
    int? gainedSubs => Streaming.Value?.gainedSubs;

    [Output]
    string? screenplay => Streaming.Value?.screenplay;

    /// <summary>Whether the stream was discarded rather than kept as a video.</summary>
    [Output]
    bool? isCanceled => Streaming.Value?.isCanceled;
}
