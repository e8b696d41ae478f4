using Clipcaster.Game.Channels;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;

namespace Clipcaster.Game.Videos;

/// <summary>
/// How the followers' wish for the next stream grows, and what they do when it is not granted. The days are in
/// "Videos/StreamPayAndViewers.xml".
/// </summary>
public sealed partial class StreamingManager
{
    const float FullRequest = 100;
    const int HotRequest = 75;
    const int UrgentRequest = 90;

    /// <summary>Of all followers, when the wish is at its height.</summary>
    [Authored]
    int percentSubsRequestingStream;

    /// <summary>Days in which the wish runs full, for a small channel and for a large one.</summary>
    [Authored]
    public int timeToFillRequestA,
        timeToFillRequestB;

    /// <summary>Followers of those two channels.</summary>
    [Authored]
    int subsRequestA,
        subsRequestB;

    static float Request
    {
        get => DataManager.get.saveGame.streaming_request;
        set => DataManager.get.saveGame.streaming_request = value;
    }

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
        SocivaPostDBDAO.PublishNotificationHUD(ClipcasterID.Random, ViewerComments.NextAbout($"_subsengagement_comment_streamrequest_{mood}_"));

    void Disappoint(string mood)
    {
        Request = 0;
        DataManager.get.subs.RegisterAction(EngagementAction.StreamingNotDone);
        streamingRequestFailed.Broadcast();
        Comment(mood);
    }
}
