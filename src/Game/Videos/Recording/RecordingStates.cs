namespace Clipcaster.Game.Videos;

/// <summary>The states that every recording passes, whatever place it began at.</summary>
public static class RecordingStates
{
    public static readonly StateName Prepare = new("GameStateCaptureVideoPrepare");
    public static readonly StateName Cards = new("GameStateCaptureVideoPoses");
    public static readonly StateName Results = new("GameStateCaptureVideoResults");
    public static readonly StateName Deck = new("GameStateUIReactionsDeck");
}
