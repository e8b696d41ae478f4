using Clipcaster.Game.FreeRoam;

namespace Clipcaster.Game.Npcs;

/// <summary>How long somebody who has stopped for the player goes on waiting. It runs out only while the player roams freely or sits somewhere.</summary>
/// <param name="isOccupied">They are in the middle of something with the player.</param>
sealed class Patience(Component owner, Func<bool> isOccupied)
{
    /// <summary>Seconds for which somebody waits to be spoken to before they go on with their day.</summary>
    public const float OfFriends = 8,
        OfStrangers = 2;

    /// <summary>How many seconds they wait after the player has turned away.</summary>
    public const float WAIT_TIME_ON_INTERACT_EXIT = 3;

    FrameTask? waiting;
    float left;

    public bool IsWaiting => waiting is { IsFinished: false };

    /// <summary>Begins to wait, or waits longer.</summary>
    public void Wait(float seconds, Action goOn)
    {
        left = seconds;
        if (!IsWaiting)
            waiting = owner.Run(RunOut(goOn));
    }

    public void PlayerLeft() => left = MathF.Min(left, WAIT_TIME_ON_INTERACT_EXIT);

    /// <summary>Forgets what was to follow.</summary>
    public void Stop() => waiting?.Stop();

    IEnumerator<Wait?> RunOut(Action goOn)
    {
        while (left > 0)
        {
            yield return null;
            bool isFree = GameStateManager.get.currentState is (GameStateIdleBase or GameStatePositionAnchor) && !isOccupied();
            left = isFree ? left - owner.Host.Clock.Delta : MathF.Max(left, WAIT_TIME_ON_INTERACT_EXIT);
        }
        waiting = null;
        goOn();
    }
}
