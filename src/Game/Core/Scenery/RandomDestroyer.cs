namespace Clipcaster.Game.Core;

/// <summary>Lets the object stay only once in a while.</summary>
public sealed class RandomDestroyer : Component
{
    /// <summary>The object survives one time in this many.</summary>
    [Authored]
    int OccursEach = 3;

    protected override void WhenCreated()
    {
        if (Host.Random.Range(0, OccursEach) != 0)
            Object.Destroy();
    }
}
