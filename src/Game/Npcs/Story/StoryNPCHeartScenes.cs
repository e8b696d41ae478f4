namespace Clipcaster.Game.Npcs;

/// <summary>The scenes that a character's affection opens.</summary>
/// <remarks>Not built yet: it answers as in a new game.</remarks>
public sealed class StoryNPCHeartScenes : Component
{
    /// <summary>Levels at which a scene of this kind waits.</summary>
    public List<SocialRelationLevel> GetSocialRelationLevels(HeartSceneType type) => [];
}
