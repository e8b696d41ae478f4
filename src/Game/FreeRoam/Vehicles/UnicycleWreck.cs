using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Navigation;

namespace Clipcaster.Game.FreeRoam;

/// <summary>A unicycle that has thrown its rider. It wobbles on alone, topples, and is gone when they are up again.</summary>
public sealed class UnicycleWreck : Component
{
    /// <summary>Metres, where nothing is in the way.</summary>
    const float Roll = 1.5f;

    public void RollAwayFrom(SceneObject rider)
    {
        (Object.Position, Object.Rotation) = (rider.Position, rider.Rotation);
        // Without room to roll it stays at the rider's feet.
        float way = NavigationWorld.IsClear(rider.Position, rider.Position + rider.Forward * Roll) ? Roll : 0.3f;
        var lying = rider.Rotation * Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(84));
        Tween
            .Sequence(this)
            .Then(Object.MoveTo(rider.Position + rider.Forward * way, 0.6f).Eased(Ease.OutSine))
            .Then(Object.TurnTo(lying, 0.7f).Eased(Ease.OutBounce))
            .Hold(1.3f)
            .Then(Object.ScaleTo(new Vector3(0.01f), 0.2f))
            .Call(Object.Destroy);
    }
}
