namespace Clipcaster.Game.Npcs;

/// <summary>Follows how the player gets on with the people of the town.</summary>
public sealed partial class SocialRelationsManager
{
    [Authored]
    SocialRelationEvent relationChangedEvent = null!;

    [Authored]
    SocialInteractionEvent interactionEvent = null!;

    /// <summary>The package that the player carries for an order.</summary>
    [Authored]
    public ItemID key_item_delivery_mission { get; private set; } = new();

    static DAO Db => DataManager.get.db;

    /// <summary>The people of the story who are at least so close to the player.</summary>
    public List<ClipcasterRow> GetContactsList(SocialRelationLevel minimum = SocialRelationLevel.Hater) =>
        Db.Clipcaster.All(character => character.isStoryNPC && character.id != ClipcasterID.you && character.relation_level >= minimum);

    public ClipcasterRow? GetFavouriteClipcaster() => GetContactsList().MaxBy(character => (character.relation_level, character.relation_points));

    /// <summary>One level up or down.</summary>
    /// <param name="activateHSNextDay">The change comes tonight.</param>
    public void ModifyRelation(ClipcasterRow character, bool upgrade, bool activateHSNextDay = false) =>
        character.ModifyRelationLevel(ClipcasterRow.StepFrom(character.relation_level, upgrade), activateHSNextDay);

    /// <summary>Relation levels reached in heart scenes take effect.</summary>
    public void ActivateDelayedHeartScenes()
    {
        foreach (var character in GetContactsList())
        {
            if (!character.HasPendingLevel || !Db.ClipcasterHeartScene.IsHeartSceneViewed(character.id, character.relation_level))
                continue;
            if (character.next_relation_level == SocialRelationLevel.Married)
                Db.Clipcaster.Marry(character);
            else
                character.CommitNewRelationLevel();
        }
    }

    /// <summary>Tells everybody who cares about a new relation level.</summary>
    public void ReallyChangedRelation(ClipcasterRow character, SocialRelationLevel before)
    {
        if (Db.TrendData.GetByCharacter(character.id) is { } trend)
        {
            trend.GetVariation().forced_popularity_curve = ClipcasterRow.PointsOf(character.relation_level)?.forced_curve ?? "";
            trend.UpdateVariation(reloadCurve: true);
        }
        if (character.relation_level == SocialRelationLevel.Married)
            NamePartner(Db);
        DataManager.get.network.LeaveIfHater(character);
        relationChangedEvent.Broadcast(
            new SocialRelationEventData
            {
                clipcaster = character.id,
                previousRelation = before,
                newRelation = character.relation_level,
            }
        );
    }

    /// <summary>Lets texts call the one whom the player has married by name.</summary>
    public static void NamePartner(DAO db) =>
        LocaleManager.SetGameVar("partner", db.Clipcaster.GetSpouse() is { } spouse ? LocaleManager.getLiteral(spouse.name) : null);

    internal void Interacted(ClipcasterID character, SocialInteraction interaction) =>
        interactionEvent.Broadcast(new SocialInteractionEventData { clipcasterID = character, socialInteraction = interaction });
}
