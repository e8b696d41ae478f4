namespace Clipcaster.Game.FreeRoam;

/// <summary>The player has thrown their last dart.</summary>
public sealed class DartsGameFinishedEvent : GameEvent<DartsGameFinishedEventData>;

public sealed class DartsGameFinishedEventData : GameEventData
{
    /// <summary>Darts in the bull.</summary>
    [Authored]
    public int dianas;

    [Authored]
    public int score;
}
