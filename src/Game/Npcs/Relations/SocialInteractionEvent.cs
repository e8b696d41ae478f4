/*
 * Carries who was involved and what was done; SocialRelationsManager.Interacted fills and
 * broadcasts it.
 */
namespace Clipcaster.Game.Npcs;

public sealed class SocialInteractionEvent : GameEvent<SocialInteractionEventData>;

public sealed class SocialInteractionEventData : GameEventData
{
    [Authored]
    public ClipcasterID clipcasterID;

    [Authored]
    public SocialInteraction socialInteraction;
}
