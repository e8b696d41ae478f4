using System.Numerics;
using Clipcaster.Engine.Cameras;

namespace Clipcaster.Game.House;

/// <summary>Keeps a camera on the open side of the room that its target is in. Its limits in the content are those of the first room and are shifted for the others.</summary>
public sealed class HouseCamConfiner : Component
{
    /// <summary>Metres by which the camera backs away for the room of a housemate, which lies before the first one.</summary>
    [Authored]
    float companionDepth;

    /// <summary>Metres by which it backs away in the half of the room with the stairs, whose foot the buttons would hide.</summary>
    [Authored]
    float stairsDepth;

    VirtualCamera camera = null!;
    FollowStage body = null!;
    LookAtStage aim = null!;
    (Vector3 From, Vector3 To) bodyLimits,
        aimLimits;

    protected override void WhenCreated()
    {
        (camera, body, aim) = (Get<VirtualCamera>()!, Get<FollowStage>()!, Get<LookAtStage>()!);
        (bodyLimits, aimLimits) = ((body.From, body.To), (aim.From, aim.To));
    }

    protected override void EachFrame()
    {
        if (HouseEditor.Instance is not { isInitialize: true } home || !camera.Follow.Exists())
            return;
        var room = home.Plan.GetRoomAt(camera.Follow.Position);
        var offset = home.Plan.GetRoomOffset(room);
        if (room == Room.B && home.Rooms.Count > 2)
        {
            // On the stairs the limits rise with the player.
            float climbed = camera.Follow.Position.Y / HouseEditorGrid.secondFloorOffset;
            float beside = Math.Clamp(camera.Follow.Position.X - offset.X + 1, 0, 1);
            offset = Vector3.Lerp(offset + Vector3.UnitZ * stairsDepth * beside, home.Plan.GetRoomOffset(Room.C), climbed);
        }
        var further = room == Room.A && home.HasCompanion ? Vector3.UnitZ * companionDepth : default;
        (body.From, body.To) = (bodyLimits.From + offset, bodyLimits.To + offset + further);
        (aim.From, aim.To) = (aimLimits.From + offset, aimLimits.To + offset + further);
    }
}
