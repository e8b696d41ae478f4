/*
 * Pairs an event channel with an authored payload that puts a clipcaster's ID and a social
 * interaction together.
 */
using Clipcaster.Engine.Assets;
using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Core.Events;

public sealed class SocialInteractionEvent : GameEvent<SocialInteractionEventData>;

public sealed class SocialInteractionEventData : GameEventData
{
    [Authored]
    public ClipcasterID clipcasterID;

    [Authored]
    public SocialInteraction socialInteraction;
}
