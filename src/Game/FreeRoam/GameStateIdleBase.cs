using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Scenes;
using Clipcaster.Game.Core;
using Clipcaster.Game.Core.Events;
using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.FreeRoam;

/// <summary>The states in which the player walks around freely.</summary>
public abstract class GameStateIdleBase : GameStateBase, IGameEventListener
{
    /// <summary>When it is heard, the player can no longer stay awake.</summary>
    [Authored]
    TimeEvent? timeEventDayEnds;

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

    public void ResetLockInput() => (lockInput, lockPriority) = (false, LockInputPriority.Low);

    public bool IsInputLocked() => lockInput;

    public override void OnEnterImpl()
    {
        ResetLockInput();
        UIManager.get.OrNull()?.ShowHUD();
        var clock = TimeManager.get;
        bool indoors = SceneManager.get.OrNull()?.sceneConfig is { sceneStyle: SceneStyle.Indoor };
        clock.indoorsTimeScale = indoors && clock.StopTimeIndoors ? ETimeScale.X0 : ETimeScale.X1;
        clock.TimeScale = ETimeScale.X1;
        timeEventDayEnds?.AddListener(this);
        if (CheckFaintPlayer())
            return;
        InputManager.get.EnableActionMap(InputManager.inputs.Walking);
    }

    public override void OnUpdateImpl() { }

    public override void OnExitImpl()
    {
        timeEventDayEnds?.RemoveListener(this);
        if (TimeManager.get.OrNull() is { } clock)
            clock.indoorsTimeScale = ETimeScale.X1;
    }

    public virtual void OnBroadcast(GameEventData data)
    {
        if (!lockInput && data.GetEvent() == timeEventDayEnds)
            GameStateManager.get.ChangeGameState("GameStatePlayAnimFaint");
    }

    public string? GetObjectName() => Name;

    /// <summary>Whether it is so late that the player falls asleep on the spot.</summary>
    public static bool CheckFaintPlayer()
    {
        if (!TimeManager.get.IsMoreThanEndDayHour)
            return false;
        GameStateManager.get.ChangeGameState("GameStatePlayAnimFaint");
        return true;
    }
}
