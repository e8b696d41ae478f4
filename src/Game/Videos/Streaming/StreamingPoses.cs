using Clipcaster.Game.Characters;

namespace Clipcaster.Game.Videos;

/// <summary>How the player, and whoever streams with them, take the ups and downs of a stream.</summary>
public sealed class StreamingPoses : DataAsset
{
    [Authored]
    public AnimationDefinition poseHappy = new();

    [Authored]
    public AnimationDefinition poseAngry = new();

    /// <summary>Held from the moment the player is worn out, and their goodbye then.</summary>
    [Authored]
    public AnimationDefinition poseExhausted = new();

    [Authored]
    public AnimationDefinition poseByeExhausted = new();

    /// <summary>With a guest: at the second and the third combo multiplier, and after a miss.</summary>
    [Authored]
    public AnimationDefinition poseExtra1 = new();

    [Authored]
    public AnimationDefinition poseExtra2 = new();

    [Authored]
    public AnimationDefinition poseExtra3 = new();

    /// <summary>The poses of the guest at the same three moments.</summary>
    [Authored]
    public AnimationDefinition pPoseTargetExtra1 = new();

    [Authored]
    public AnimationDefinition pPoseTargetExtra2 = new();

    [Authored]
    public AnimationDefinition pPoseTargetExtra3 = new();

    /// <summary>The guest's goodbye after a stream that failed, and to a player who is worn out.</summary>
    [Authored]
    public AnimationDefinition pPoseTargetByeBad = new();

    [Authored]
    public AnimationDefinition pPoseTargetByeExhaust = new();
}
