/*
 * Keys by which CameraManager finds its cameras; for ActionCam and OpenPackage it can frame two
 * characters.
 */
namespace Clipcaster.Game.Input;

public enum CameraType
{
    FollowCam = 0,
    ActionCam = 1,
    CaptureCam = 2,
    CapturePortraitCam = 3,
    WorkbenchCam = 4,
    CaptureBackCam = 5,
    GeneralSceneCam = 6,
    GeneralSceneCam2 = 7,
    GeneralSceneCam3 = 8,
    GeneralSceneCam4 = 9,
    GeneralSceneCam5 = 10,
    OpenPackage = 11,
}
