using System.Numerics;
using Clipcaster.Engine.Cameras;

namespace Clipcaster.Game.Input;

/// <summary>A camera that always looks the same way.</summary>
public sealed class FixedAimComposer : CameraStage
{
    [Authored]
    Quaternion quaternion = Quaternion.Identity;

    public override CameraStageKind Kind => CameraStageKind.Aim;

    public override void Apply(ref CameraPose pose, float delta) => pose.Rotation = quaternion;
}
