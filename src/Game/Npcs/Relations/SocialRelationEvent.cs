/*
 * Announces a changed relation level with its old and new value;
 * SocialRelationsManager.ReallyChangedRelation broadcasts it last, after its other updates.
 */
namespace Clipcaster.Game.Npcs;

public sealed class SocialRelationEvent : GameEvent<SocialRelationEventData>;

public sealed class SocialRelationEventData : GameEventData
{
    [Authored]
    public ClipcasterID clipcaster;

    [Authored]
    public SocialRelationLevel previousRelation;

    [Authored]
    public SocialRelationLevel newRelation;
}
