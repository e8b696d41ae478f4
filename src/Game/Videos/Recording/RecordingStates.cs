namespace Clipcaster.Game.Videos;

/// <summary>The states of a recording that code asks for: where one begins, and the steps that all pass.</summary>
public static class RecordingStates
{
    public static readonly StateName CapturableConsole = new("GameStateCapturableConsole");
    public static readonly StateName CapturableCooking = new("GameStateCapturableCooking");
    public static readonly StateName ChooseGame = new("GameStateUIGameSelection");
    public static readonly StateName Prepare = new("GameStateCaptureVideoPrepare");
    public static readonly StateName Cards = new("GameStateCaptureVideoPoses");
    public static readonly StateName Results = new("GameStateCaptureVideoResults");
    public static readonly StateName Deck = new("GameStateUIReactionsDeck");
}
