using Clipcaster.Game.Characters;

namespace Clipcaster.Game.Videos;

/// <summary>How people behave before the drone at one kind of place. Cards and screenplays bring gestures of their own.</summary>
public sealed class RecordingPoses : DataAsset
{
    /// <summary>The whole body, standing or seated; all else only moves trunk, head and arms.</summary>
    [Authored]
    public AnimationDefinition pPosePasive = new();

    /// <summary>Between two cards, where the screenplay has no pose.</summary>
    [Authored]
    public AnimationDefinition pPosePlaying = new();

    /// <summary>Follow the card's own pose when the audience loved the answer, or did not care for it.</summary>
    [Authored]
    public AnimationDefinition pPoseHit = new();

    [Authored]
    public AnimationDefinition pPoseMiss = new();

    /// <summary>The poses at the end of the take, by how it went.</summary>
    [Authored]
    public AnimationDefinition pPoseGreatScore = new();

    [Authored]
    public AnimationDefinition pPoseGoodScore = new();

    [Authored]
    public AnimationDefinition pPoseBadScore = new();

    /// <summary>The player greets whoever is filmed with them.</summary>
    [Authored]
    public AnimationDefinition pPostPlayerStartTarget = new();

    /// <summary>The poses of the other person while the player acts, between two cards, and at the end.</summary>
    [Authored]
    public AnimationDefinition pPoseTargetIdle = new();

    [Authored]
    public AnimationDefinition pPoseTargetThink = new();

    [Authored]
    public AnimationDefinition pPoseTargetBye = new();

    /// <summary>A small channel is glad of fewer stars.</summary>
    public AnimationDefinition ForStars(float stars) =>
        (stars / Math.Min((int)DataManager.get.vidoraChannel.clipcaster_level + 1, 5)) switch
        {
            >= 0.667f => pPoseGreatScore,
            <= 0.333f => pPoseBadScore,
            _ => pPoseGoodScore,
        };
}
