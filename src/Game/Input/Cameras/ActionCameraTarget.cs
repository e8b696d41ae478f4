using System.Numerics;
using Clipcaster.Engine.Cameras;
using Clipcaster.Engine.Navigation;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Input;

/// <summary>
/// What the action camera looks at while the player deals with someone or something. It turns a little when the three
/// would stand in one line.
/// </summary>
public sealed class ActionCameraTarget : Component
{
    const float Reach = 0.25f;

    /// <summary>Smallest angle between camera and player, as the other one sees them.</summary>
    [Authored]
    float angleNeeded = 30;

    SceneObject actionTarget = null!;

    public SceneObject CalibrateInteractCam(SceneObject? target, CameraType camType)
    {
        actionTarget.Rotation = Quaternion.Identity;
        if (SpawnerManager.get.Player.OrNull() is not { } player)
            return actionTarget;
        actionTarget.Position = (target.OrNull() ?? player).Position;
        if (!target.Exists() || CameraManager.get?.cameras.GetValueOrDefault(camType).OrNull()?.Get<FollowStage>() is not { } body)
            return actionTarget;
        float turn = TurnNeeded(target.Position, target.Position + body.Offset, player.Position, angleNeeded);
        actionTarget.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(turn));
        if (!HasRoom(player.Position + actionTarget.Forward * body.Offset.Z))
            actionTarget.Rotation = Quaternion.Identity;
        return actionTarget;
    }

    protected override void WhenCreated() => actionTarget = new SceneObject("ActionCamera Target");

    protected override void WhenDestroyed() => actionTarget.Destroy();

    /// <summary>Degrees about the vertical axis by which the camera has to go round the partner.</summary>
    public static float TurnNeeded(Vector3 partner, Vector3 camera, Vector3 player, float needed)
    {
        float aside = Heading(camera - partner) - Heading(player - partner);
        aside -= MathF.Round(aside / 360) * 360;
        // A player right behind the partner is as much in line as one right before.
        if (MathF.Abs(aside) > 90)
            aside -= MathF.CopySign(180, aside);
        return MathF.CopySign(MathF.Max(0, needed - MathF.Abs(aside)), aside);
    }

    static float Heading(Vector3 way) => float.RadiansToDegrees(MathF.Atan2(way.X, way.Z));

    /// <summary>Whether the camera would stand on walkable ground, not in a wall.</summary>
    bool HasRoom(Vector3 place) =>
        NavigationWorld.SamplePosition(place, Reach, out _) || NavigationWorld.SamplePosition(place with { Z = actionTarget.Position.Z }, Reach, out _);
}
