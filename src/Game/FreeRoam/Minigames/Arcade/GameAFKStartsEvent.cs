/*
 * Tells listeners which kind of match the arcade machine has just set up, with a human or without.
 */
namespace Clipcaster.Game.FreeRoam;

/// <summary>A game on a screen of the world starts playing itself.</summary>
public sealed class GameAFKStartsEvent : GameEvent<GameAFKStartsEventData>;

public sealed class GameAFKStartsEventData : GameEventData
{
    [Authored]
    public bool playervsAI;

    [Authored]
    public bool loopAIvsBot;

    /// <summary>
    /// Becomes true when a match that the player may not repeat is taken off the monitor.
    /// </summary>
    [Authored]
    public bool loopAIvsBotAfterPlayer;

    public GameAFKStartsEventData() { }

    public GameAFKStartsEventData(bool playervsAI, bool loopAIvsBot, bool loopAIvsBotAfterPlayer)
    {
        this.playervsAI = playervsAI;
        this.loopAIvsBot = loopAIvsBot;
        this.loopAIvsBotAfterPlayer = loopAIvsBotAfterPlayer;
    }
}
