/*
 * Selects the phase of the capture screen, which ShowUIDron hands to ChangePhase.
 */
namespace Clipcaster.Game.Videos;

public enum CapturePhaseMode
{
    Preparing = 0,
    ItemSelection = 1,
    PoseMinigame = 2,
    CaptureResults = 3,
    StreamingMode = 4,
}
