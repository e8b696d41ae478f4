namespace Clipcaster.Game.Npcs;

/// <summary>Follows how the player gets on with the people of the town.</summary>
/// <remarks>Not built yet: what heart scenes hold back until the next day.</remarks>
public sealed class SocialRelationsManager
{
    [Authored]
    SocialRelationEvent? relationChangedEvent;

    /// <summary>What the player carries for a delivery order.</summary>
    [Authored]
    public ItemID key_item_delivery_mission { get; private set; } = new();

    public void Enable() { }

    public void Disable() { }

    /// <summary>The people of the story.</summary>
    public List<ClipcasterRow> GetContactsList() => DataManager.get.db.Clipcaster.All(character => character.isStoryNPC && character.id != ClipcasterID.you);

    /// <summary>Relation levels reached in heart scenes take effect.</summary>
    public void ActivateDelayedHeartScenes() { }

    /// <summary>Tells everybody who cares about a new relation level.</summary>
    public void ReallyChangedRelation(ClipcasterRow character, SocialRelationLevel before)
    {
        if (character.relation_level == SocialRelationLevel.Married)
            LocaleManager.SetGameVar("partner", LocaleManager.getLiteral(character.name));
        relationChangedEvent?.Broadcast(
            new SocialRelationEventData
            {
                clipcaster = character.id,
                previousRelation = before,
                newRelation = character.relation_level,
            }
        );
    }
}
