namespace Clipcaster.Game.Npcs;

/// <summary>Follows how the player gets on with the people of the town.</summary>
/// <remarks>Not built yet: it answers as in a new game.</remarks>
public sealed class SocialRelationsManager
{
    public void Enable() { }

    public void Disable() { }

    /// <summary>Relation levels reached in heart scenes take effect.</summary>
    public void ActivateDelayedHeartScenes() { }
}
