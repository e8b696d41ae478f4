/*
 * Tells VisualLogic.Interaction which EntryInteractionNodes to run, by matching their
 * interactionType.
 */
namespace Clipcaster.Game.Logic;

public enum InteractionType
{
    Enter = 0,
    Interact = 1,
    Exit = 2,
}
