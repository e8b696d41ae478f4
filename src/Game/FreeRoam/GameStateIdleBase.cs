using Clipcaster.Game.Core;

namespace Clipcaster.Game.FreeRoam;

/// <summary>The states in which the player walks around freely.</summary>
public abstract class GameStateIdleBase : GameStateBase
{
    LockInputPriority lockPriority;

    /// <summary>Whether the player's hands are tied for the moment.</summary>
    public bool lockInput { get; private set; }

    /// <summary>A low request does nothing while a high one holds.</summary>
    public void SetLockInput(bool lockInput, LockInputPriority lockPriority)
    {
        if (lockPriority != LockInputPriority.High && this.lockPriority == LockInputPriority.High)
            return;
        this.lockInput = lockInput;
        this.lockPriority = lockPriority;
    }

    public override void OnEnterImpl()
    {
        lockPriority = LockInputPriority.Low;
        lockInput = false;
    }

    public override void OnUpdateImpl() { }

    public override void OnExitImpl() { }
}
