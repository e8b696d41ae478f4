/*
 * Aims the camera's pose at a character's position plus an offset, and leaves the rotation as it
 * came until QuorelController is initialized and the character is found.
 */
using System.Numerics;
using Clipcaster.Engine.Cameras;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Input;

/// <summary>A camera that keeps an eye on a character, wherever they are.</summary>
public sealed class LookAtClipcasterComposer : CameraStage
{
    [Authored]
    ClipcasterID clipcaster;

    [Authored]
    Vector3 offset;

    SceneObject? character;

    public override CameraStageKind Kind => CameraStageKind.Aim;
    public override bool IsValid => Enabled && clipcaster != ClipcasterID.None;

    public override void Apply(ref CameraPose pose, float delta)
    {
        if (QuorelController.Instance is not { IsInitialized: true })
            return;
        // The found object is kept between calls and looked up again once it no longer exists, so
        // a missing character is retried each time.
        if (!character.Exists())
            character = ReferencesManager.GetCharacter(clipcaster)?.Object;
        if (character.Exists() && SceneObject.TurnAlong(character.Position + offset - pose.Position) is { } rotation)
            pose.Rotation = rotation;
    }
}
