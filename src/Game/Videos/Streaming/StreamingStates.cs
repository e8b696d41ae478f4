namespace Clipcaster.Game.Videos;

/// <summary>The states of a live stream that code asks for.</summary>
public static class StreamingStates
{
    public static readonly StateName Outdoors = new("GameStateStremableIRL");
    public static readonly StateName Cooking = new("GameStateStremableCooking");
    public static readonly StateName Prepare = new("GameStatePrepareStream");
    public static readonly StateName Live = new("GameStateChannelStream");
    public static readonly StateName ClosingScene = new("GameStateStreamingResult");
    public static readonly StateName Result = new("GameStateStreamingResultScreen");
    public static readonly StateName App = new("GameStateUIStreamingApp");
}
