using System.Numerics;

namespace Clipcaster.Game.Items;

/// <summary>The item is a part of the computer. It works for some days, then may break.</summary>
public sealed class ItemActionComputerComponent : ItemActions
{
    [Authored]
    public int RenderPoints;

    /// <summary>Shortest and longest life in days.</summary>
    [Authored]
    public Vector2 LifeTime;

    /// <summary>The chance, 0 to 1, to outlive the end of that time.</summary>
    [Authored]
    public float Reliability;

    /// <summary>The badge that tells in shops how easily the part breaks.</summary>
    public BreakIcon BreakIcon =>
        Reliability switch
        {
            >= 1 => BreakIcon.None,
            >= 0.8f => BreakIcon.Low,
            >= 0.6f => BreakIcon.Middle,
            _ => BreakIcon.High,
        };
}
