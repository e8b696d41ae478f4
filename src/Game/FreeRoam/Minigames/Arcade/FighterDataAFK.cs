namespace Clipcaster.Game.FreeRoam;

/// <summary>The timing of a move, in seconds.</summary>
public class ActionDataAFK
{
    [Authored]
    public float coldDownDuration;

    /// <summary>The wind-up between the press and the effect.</summary>
    [Authored]
    public float delayDuration;
}

public sealed class AttackDataAFK : ActionDataAFK
{
    [Authored]
    public float damege,
        stunDuration;
}

public sealed class DefenseDataAFK : ActionDataAFK
{
    /// <summary>How long the guard stays up.</summary>
    [Authored]
    public float duration;

    /// <summary>The part of that time, from its beginning, in which the guard blocks.</summary>
    [Authored]
    public float percentValid;
}

/// <summary>The moves of both fighters.</summary>
public sealed class FighterDataAFK
{
    [Authored]
    public DefenseDataAFK defenseData = new();

    [Authored]
    public AttackDataAFK attackData = new();

    [Authored]
    public float lifeMaxAmount;
}
