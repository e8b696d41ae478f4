using System.Numerics;
using Clipcaster.Engine.Navigation;

namespace Clipcaster.Game.Videos;

/// <summary>Where a scene or a state wants the drone, whatever it would do by itself.</summary>
public sealed partial class Dron
{
    const float NearTarget = 0.2f;
    const float TalkingHeight = 1.55f;

    /// <summary>How exactly the drone must face its target: the cosine of 5 degrees.</summary>
    const float FacingTarget = 0.9962f;

    (Vector3 Place, Quaternion Turn, Action? OnComplete)? flight;
    float? toldHeight;
    bool hasArrived;

    /// <summary>Whether the drone stays where it was sent.</summary>
    public bool IsAIControlled { get; set; }

    public void ShowCosmetic(bool show) => cosmetic.SetActive(show);

    public void ShowMood(bool isGlad) => Move(isGlad ? Greeting : Sulking);

    public void Warp(Vector3 pos, Quaternion rot)
    {
        agent.Warp(pos);
        Object.Rotation = rot;
    }

    /// <summary>Flies to a place and turns there.</summary>
    /// <param name="height">Without one it flies as high as ever, above the heads.</param>
    public void SetTarget(Vector3 target, Quaternion rotation, Action? onComplete, float? height = null) =>
        (IsAIControlled, hasArrived, flight, toldHeight) = (true, false, (target, rotation, onComplete), height);

    public void TeleportToNest()
    {
        ShowCosmetic(true);
        if (!nest.Exists())
            return;
        Warp(nest.Position with { Y = Object.Position.Y }, nest.Rotation);
        cosmetic.LocalPosition = Object.ToLocal(nest.Position);
    }

    /// <summary>Leaves the dock for a talk, and flies to the side of the player on which there is more room.</summary>
    public void LeaveDockFor(Vector3 player)
    {
        if (!nest.Exists() || IsAIControlled || state != DronState.Active || !droneInstance.Exists())
            return;
        var place = new[] { -Beside, Beside }
            .Select(side => NavigationWorld.SamplePosition(player + Vector3.UnitX * side, Beside, out var ground) ? ground.Position : player)
            .MaxBy(ground => MathF.Abs(ground.X - player.X));
        Warp(place, Object.Rotation);
        cosmetic.LocalPosition = flyingPlace with { Y = TalkingHeight };
        Move(Waiting);
    }

    void FlyAsTold()
    {
        Glide(flyingPlace with { Y = toldHeight ?? flyingPlace.Y });
        if (flight is not var (place, turn, onComplete))
            return;
        hasArrived = hasArrived || FlyTo(place, NearTarget);
        Move(hasArrived ? Waiting : Flying);
        if (!hasArrived)
            return;
        agent.ResetPath();
        Object.Rotation = Quaternion.Slerp(Object.Rotation, turn, Share(rotationSpeed * 10));
        if (Vector3.Dot(Vector3.Transform(Vector3.UnitZ, Object.Rotation), Vector3.Transform(Vector3.UnitZ, turn)) < FacingTarget)
            return;
        flight = null;
        onComplete?.Invoke();
    }
}
