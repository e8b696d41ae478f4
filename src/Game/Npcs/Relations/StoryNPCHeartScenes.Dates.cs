namespace Clipcaster.Game.Npcs;

/// <summary>
/// What a character's affection opens, each time that a level is full. An invitation to a date stays open until the date has taken
/// place. What comes at which level stands in the file of each person in "Npcs/Cast".
/// </summary>
public sealed class StoryNPCHeartScenes : Component
{
    [Authored]
    List<HeartSceneEntry> entries = [];

    /// <summary>Levels at which something of this kind waits.</summary>
    public List<SocialRelationLevel> GetSocialRelationLevels(HeartSceneType type) =>
        [.. entries.Where(entry => entry.type == type && entry.IsAssigned).Select(entry => entry.level)];

    /// <summary>What comes once this level is full, if anything.</summary>
    public HeartSceneType? WhatOpensAfter(SocialRelationLevel level) => entries.Find(entry => entry.level == level && entry.IsAssigned)?.type;

    /// <summary>The date to which the character has invited the player and which is still to come.</summary>
    public HeartSceneEntry? FindAwaitedDate(ClipcasterRow character) =>
        entries.Find(entry =>
            entry.type == HeartSceneType.HeartScene
            && entry.level == character.relation_level
            && DataManager.get.db.ClipcasterHeartScene.IsHeartSceneActive(character.id, entry.level)
        );

    /// <summary>Opens what belongs to the level that has just been filled; true if the next level has to wait for it.</summary>
    public bool HoldsBack(ClipcasterRow character)
    {
        var (scenes, level) = (DataManager.get.db.ClipcasterHeartScene, character.relation_level);
        if (entries.Find(entry => entry.level == level && entry.IsAssigned) is not { } reached)
            return false;
        if (scenes.ReachedHeartScene(character.id, level))
            reached.Open(character.id);
        if (reached.type is HeartSceneType.HeartScene or HeartSceneType.FriendshipQuest)
            return scenes.IsHeartSceneActive(character.id, level);
        if (scenes.IsHeartSceneActive(character.id, level))
            scenes.HeartSceneViewed(character.id, level);
        return false;
    }
}
