using System.Numerics;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Cameras;
using Clipcaster.Engine.Navigation;
using Clipcaster.Engine.Rendering;
using Clipcaster.Engine.Scenes;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Input.Cameras;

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
        if (SpawnerManager.get.OrNull()?.Player.OrNull() is not { } player)
            return actionTarget;
        actionTarget.Position = (target.OrNull() ?? player).Position;
        if (!target.Exists() || Camera.Main is not { } camera)
            return actionTarget;
        float turn = TurnNeeded(target.Position, camera.Object.Position, player.Position, angleNeeded);
        actionTarget.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, turn * MathF.PI / 180);
        if (!HasRoom(player.Position, camType))
            actionTarget.Rotation = Quaternion.Identity;
        return actionTarget;
    }

    /// <summary>Looks at a workbench from where one works.</summary>
    public SceneObject CalibrateWorkbenchCam(SceneObject target)
    {
        actionTarget.Position = target.Position;
        actionTarget.Rotation = target.Rotation * Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI);
        return actionTarget;
    }

    protected override void WhenCreated() => actionTarget = new SceneObject("ActionCamera Target");

    protected override void WhenDestroyed() => actionTarget.Destroy();

    /// <summary>Degrees about the vertical axis.</summary>
    public static float TurnNeeded(Vector3 partner, Vector3 camera, Vector3 player, float needed)
    {
        var a = new Vector2(camera.X - partner.X, camera.Z - partner.Z);
        var b = new Vector2(player.X - partner.X, player.Z - partner.Z);
        float lengths = MathF.Sqrt(a.LengthSquared() * b.LengthSquared());
        float angle = lengths < 1e-15f ? 0 : MathF.Acos(Math.Clamp(Vector2.Dot(a, b) / lengths, -1, 1)) * 180 / MathF.PI;
        bool isOpposite = angle > 90;
        float missing = needed - (isOpposite ? 180 - angle : angle);
        return missing <= 0 ? 0 : (isOpposite ? b.X < 0 : b.X > 0) ? missing : -missing;
    }

    /// <summary>Whether the camera would stand on walkable ground, not in a wall.</summary>
    bool HasRoom(Vector3 player, CameraType camType)
    {
        if (CameraManager.get?.cameras.GetValueOrDefault(camType).OrNull()?.Get<FollowStage>() is not { } body)
            return true;
        var place = player + actionTarget.Forward * body.Offset.Z;
        return NavigationWorld.SamplePosition(place, Reach, out _) || NavigationWorld.SamplePosition(place with { Z = actionTarget.Position.Z }, Reach, out _);
    }
}
