using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Game.Characters;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Videos;

/// <summary>
/// A seat before a desk or a screen, which swings round to the room for whoever sits down or gets up, and while the drone
/// films. Stands beside its anchor.
/// </summary>
public sealed class SwivelSeat : Component
{
    const float TurnTime = 0.5f;

    /// <summary>The chair, which turns as a whole.</summary>
    [Authored]
    SceneObject chair = null!;

    /// <summary>The chair's turn within its corner while it faces the room.</summary>
    [Authored]
    Quaternion facingRoom = Quaternion.Identity;

    Quaternion facingDesk;
    PositionAnchor seat = null!;

    public bool IsFacingRoom => MathF.Abs(Quaternion.Dot(chair.LocalRotation, facingRoom)) > 0.999f;

    /// <summary>How somebody in the seat is turned then.</summary>
    public Quaternion FacingRoom => (chair.Parent?.Rotation ?? Quaternion.Identity) * facingRoom * Quaternion.Conjugate(chair.Rotation) * seat.GetRotation();

    /// <summary>Tells the seconds that it takes.</summary>
    public float TurnToRoom() => Turn(facingRoom);

    public void TurnBack() => Turn(facingDesk);

    protected override void WhenCreated()
    {
        (seat, facingDesk) = (Get<PositionAnchor>()!, chair.LocalRotation);
        seat.OnExitEvent.AddListener(TurnBack);
    }

    float Turn(Quaternion turn)
    {
        Tween.KillAll(chair);
        if (chair.LocalRotation == turn)
            return 0;
        chair.TurnLocallyTo(turn, TurnTime).Eased(Ease.InOutSine).EachStep(CarryOccupant);
        return TurnTime;
    }

    void CarryOccupant()
    {
        if (seat.Occupant is { } occupant && occupant.Get<CharacterBase>() is { isAnchored: true } body && body.currentPositionAnchor == seat)
            (occupant.Position, occupant.Rotation) = (seat.GetPosition(), seat.GetRotation());
    }
}
