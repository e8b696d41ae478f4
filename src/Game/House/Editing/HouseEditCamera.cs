using System.Numerics;
using Clipcaster.Game.FreeRoam;

namespace Clipcaster.Game.House;

/// <summary>
/// Shows the whole room that the marker is in. The content places it for the first room. It stands still within a room,
/// or a piece in hand would never catch up with the pointer.
/// </summary>
public sealed class HouseEditCamera : Component
{
    const float Speed = 7;

    Vector3 overFirstRoom;

    Vector3 Wanted => overFirstRoom + (HouseEditor.Instance is { } home ? home.Plan.GetRoomOffset(home.currentRoom) : default);

    protected override void WhenCreated() => overFirstRoom = Object.Position;

    protected override void WhenEnabled() => Object.Position = Wanted;

    protected override void EachFrame()
    {
        Object.Position = Vector3.Lerp(Object.Position, Wanted, MathF.Min(1, Host.Clock.Delta * Speed));
        // The view stays behind the catalogues, which lead back to the editing.
        if (GameStateManager.get.currentState is not (GameStateHouseEdit or GameStateUIGeneric))
            Object.SetActive(false);
    }
}
