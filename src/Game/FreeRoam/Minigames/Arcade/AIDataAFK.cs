namespace Clipcaster.Game.FreeRoam;

/// <summary>How the machine fights, from its lowest level to its highest.</summary>
public sealed class AIDataAFK
{
    /// <summary>Seconds between two decisions to attack or not.</summary>
    [Authored]
    public float updateTimeDuration = 0.1f;

    /// <summary>How much each such decision adds to its urge.</summary>
    [Authored]
    public float minIncreaseAttack = 0.1f,
        maxIncreaseAttack = 0.2f;

    /// <summary>The chance of a guard in time.</summary>
    [Authored]
    public float minChancesDeffense = 0.1f,
        maxChancesDeffense = 0.5f;

    [Authored]
    public float minChancesCounterattack = 0.3f,
        maxChancesCounterattack = 0.85f;
}
