using Clipcaster.Game.Characters;
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.Input;

namespace Clipcaster.Game.FreeRoam;

/// <summary>The hub of play: on foot, hands free.</summary>
public sealed class GameStateIdle : GameStateIdleBase
{
    /// <summary>Seconds in which the player comes to their senses after a theft.</summary>
    const float BeforeBadNews = 0.2f;

    double timeEnterIdleBreak;
    float breakLength;
    double lastTimeMove;
    double timeStartComboCheats;
    int countComboCheats;
    bool isIdle;

    /// <summary>Switches the lamps of the home.</summary>
    [Authored]
    GenericEvent onChangeHouseLights = null!;

    /// <summary>What the drone says after a theft.</summary>
    [Authored]
    DialogueGraph dialogueTheft = null!;

    [Authored]
    GenericEvent? onPlayerMovementIdle;

    [Authored]
    GenericEvent? onPlayerMovementMoving;

    /// <summary>Broadcast when the player has little energy left.</summary>
    [Authored]
    EnergyEvent exhaustEvent = null!;

    /// <summary>The clock's event for the hour at which the player gets sleepy.</summary>
    [Authored]
    TimeEvent timeEventExhaust = null!;

    /// <summary>Seconds of standing after which the player does one of these, never the same twice in a row.</summary>
    [Authored]
    float maxTimeIdleBreak = 20;

    [Authored]
    List<AnimationDefinition> animationIdleBreaks = [];

    AnimationDefinition? lastBreak;

    static double Now => GameHost.Current.Clock.Time;

    public override void OnEnterImpl()
    {
        if (GameStateVehicleBase.Resume() || GameStatePositionAnchor.Resume())
            return;
        isIdle = false;
        lastTimeMove = Now;
        base.OnEnterImpl();
    }

    public override void OnUpdateImpl()
    {
        base.OnUpdateImpl();
        if (GameStateManager.get.currentState != this)
            return;
        // Sitting, picking something up or dancing does not count as standing idle.
        if (Player.CharacterBase.OrNull() is not { } body || body.IsOnOrMovingToAnchor || body.thirdPersonCharacter is not { Enabled: true })
            lastTimeMove = Now;
        else if (WantsToMove(body))
            EndIdleBreak(moving: true);
        else if (isIdle)
        {
            if (Now - timeEnterIdleBreak >= breakLength)
                EndIdleBreak(moving: false);
        }
        else if (Now - lastTimeMove >= maxTimeIdleBreak && animationIdleBreaks.Count > 0 && !DataManager.get.energy.IsExhaust && Player.EquippedItem == null)
            BeginIdleBreak(body);
    }

    public override void OnExitImpl()
    {
        exhaustEvent.RemoveListener(this);
        timeEventExhaust.RemoveListener(this);
        countComboCheats = 0;
        base.OnExitImpl();
    }

    public override void OnBroadcast(GameEventData data)
    {
        if (!lockInput && (data.GetEvent() == exhaustEvent || data.GetEvent() == timeEventExhaust))
            Player.EnableWalking();
        base.OnBroadcast(data);
    }

    protected override void OnReallyEnterImp()
    {
        exhaustEvent.AddListener(this);
        timeEventExhaust.AddListener(this);
        Player.TakeUpAgain();
        if (DataManager.get.energy.IsExhaust || TimeManager.get.IsMoreThanExhaustHour)
            Player.EnableWalking();
        After(BeforeBadNews, () => Theft.Tell(dialogueTheft));
        GameStateMonocycle.PointOutIfNew();
    }

    protected override void AddInputs()
    {
        base.AddInputs();
        var walking = InputManager.inputs.Walking;
        Add(walking.ChangeHouseLights, () => onChangeHouseLights.Broadcast());
        Add(walking.Unequip, OnUnequip);
    }

    void OnUnequip()
    {
        if (!CanAct)
            return;
        Player.UnEquipItem();
        // Three presses within a second ask for the testers' menu, since a gamepad has no F12.
        double now = GameHost.Current.Clock.RealTime;
        if (countComboCheats == 0)
            (timeStartComboCheats, countComboCheats) = (now, 1);
        else if (now - timeStartComboCheats >= 1)
            countComboCheats = 0;
        else if (++countComboCheats == 3)
        {
            countComboCheats = 0;
            OnShowCheats();
        }
    }

    /// <summary>Keys, stick and drag all count, and so does one who still comes to rest.</summary>
    static bool WantsToMove(CharacterBase body) =>
        InputManager.inputs.Walking.Move.Vector != default
        || InputManager.get.IsPrimaryTouchActive()
        || body.thirdPersonCharacter is { GetForwardAmount: > 0.01f };

    void BeginIdleBreak(CharacterBase body)
    {
        isIdle = true;
        timeEnterIdleBreak = Now;
        onPlayerMovementIdle?.Broadcast();
        var chosen = lastBreak = GameHost.Current.Random.PickWhere(animationIdleBreaks, other => other != lastBreak)!;
        breakLength = Math.Max(chosen.Duration, 0.5f);
        chosen.ReplaceAnimatorAndPlay(body.animator, body.characterSex);
    }

    void EndIdleBreak(bool moving)
    {
        lastTimeMove = Now;
        if (!isIdle)
            return;
        isIdle = false;
        if (moving)
            onPlayerMovementMoving?.Broadcast();
        Player.SetDefaultAnimatorController();
        Player.CharacterBase.OrNull()?.PlayGrounded();
    }
}
