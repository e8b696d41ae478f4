using Clipcaster.Engine.Cameras;

namespace Clipcaster.Game.Input;

/// <summary>Sits on the right wall of a room that comes in several widths, and keeps the follow camera clear of it.</summary>
public sealed class FollowLimit : Component
{
    /// <summary>Metres from the wall at which the camera stops, and at which the point it looks at does.</summary>
    [Authored]
    float camera = 3.4f,
        aim = 3.3f;

    protected override void WhenStarted()
    {
        if (CameraManager.get?.cameras[CameraType.FollowCam] is not { } follow)
            return;
        var (body, look) = (follow.Get<FollowStage>()!, follow.Get<LookAtStage>()!);
        body.To = body.To with { X = Object.Position.X - camera };
        look.To = look.To with { X = Object.Position.X - aim };
    }
}
