using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Videos;

/// <summary>Shows what a stream has brought. When the player leaves it, missions and orders hear of the stream.</summary>
public sealed class GameStateStreamingResultScreen : GameStateUIGeneric
{
    [Authored]
    StreamingEvent OnEndStreamingEvent = null!;

    /// <summary>Whether the player has kept the stream as a video.</summary>
    public bool isSaved { get; set; }

    static StreamingManager Streams => DataManager.get.streaming;

    /// <param name="dayEnded">The night follows the result.</param>
    public static void Open(bool dayEnded)
    {
        GameStateManager.get.GetGameState<GameStateStreamingResultScreen>(StreamingStates.Result)!.GetData<UIStreamingResultData>()!.DayEnded = dayEnded;
        GameStateManager.get.ChangeGameState(StreamingStates.Result);
    }

    public override void OnEnterImpl()
    {
        isSaved = false;
        base.OnEnterImpl();
        if (Streams.streamingInfo is { } stream)
            SoundManager.get.PlaySound(Streams.IsPoor(stream) ? "video_result_bad" : "video_result_good");
    }

    public override void OnExitImpl()
    {
        base.OnExitImpl();
        Streams.streamingInfo?.isCanceled = !isSaved;
        OnEndStreamingEvent.Broadcast(new StreamingEventData { Streaming = Streams.streamingInfo });
    }
}

public sealed class UIStreamingResultData : UIGenericData
{
    public bool DayEnded { get; set; }

    public override void LoadGameData(DAO db) { }
}
