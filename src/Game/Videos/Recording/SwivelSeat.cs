using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Videos;

/// <summary>A seat before a desk or a screen, which swings round to face the room while the drone films. Stands beside its anchor.</summary>
public sealed class SwivelSeat : Component
{
    const float TurnTime = 0.7f;

    /// <summary>The chair, which turns as a whole.</summary>
    [Authored]
    SceneObject chair = null!;

    /// <summary>The chair's turn within its corner while it faces the room.</summary>
    [Authored]
    Quaternion facingRoom = Quaternion.Identity;

    Quaternion facingDesk;
    PositionAnchor seat = null!;

    public void TurnToRoom()
    {
        Tween.KillAll(chair);
        chair.TurnLocallyTo(facingRoom, TurnTime).Eased(Ease.InOutSine).EachStep(CarryOccupant);
    }

    protected override void WhenCreated()
    {
        (seat, facingDesk) = (Get<PositionAnchor>()!, chair.LocalRotation);
        seat.OnExitEvent.AddListener(TurnBack);
    }

    void TurnBack()
    {
        Tween.KillAll(chair);
        if (chair.LocalRotation != facingDesk)
            chair.TurnLocallyTo(facingDesk, TurnTime).Eased(Ease.InOutSine);
    }

    void CarryOccupant()
    {
        if (seat is { IsSettled: true, Occupant: { } occupant })
            (occupant.Position, occupant.Rotation) = (seat.GetPosition(), seat.GetRotation());
    }
}
