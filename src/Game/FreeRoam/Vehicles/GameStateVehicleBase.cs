using Clipcaster.Game.Characters;
using Clipcaster.Game.Input;
using Clipcaster.Game.Items;
using Clipcaster.Game.Trends;
using Clipcaster.Game.World;

namespace Clipcaster.Game.FreeRoam;

/// <summary>Free roam on wheels, outdoors only. A ride that something interrupts goes on when the player is free again.</summary>
public abstract class GameStateVehicleBase : GameStateIdleBase
{
    /// <summary>Metres a second at which the sound is loudest and highest.</summary>
    const float FullSpeed = 4.8f;

    [Authored]
    float m_MoveSpeedMultiplier = 1;

    /// <summary>One of the body's sounds.</summary>
    [Authored]
    SoundName vehicleSound;

    [Authored]
    AnimationName vehicleAnimation;

    [Authored]
    Template vehiclePrefab = null!;

    Vehicle? vehicle;

    /// <summary>Set when the ride was refused, so that leaving the state undoes nothing.</summary>
    bool ignoreExit;

    /// <summary>The ride that is under way or interrupted.</summary>
    public static GameStateVehicleBase? lastVehicle
    {
        get => GameHost.Current.Get<Slot>().Ride;
        set => GameHost.Current.Get<Slot>().Ride = value;
    }

    /// <summary>What a photo of the rider shows.</summary>
    [Authored, Provides]
    public TrendName trend { get; private set; }

    public bool IsMounted => vehicle.Exists();

    protected virtual bool MayRide => SceneManager.get.IsOutdoors;

    /// <summary>Puts the player back on the ride that was interrupted, or forgets it where that cannot be.</summary>
    public static bool Resume()
    {
        var ride = lastVehicle;
        lastVehicle = null;
        if (ride == null || !SceneManager.get.IsOutdoors || Player.EquippedItem != null || GameStateManager.get.previousState is null or GameStateVehicleBase)
            return false;
        GameStateManager.get.ChangeGameState(ride.Name);
        return true;
    }

    public override void OnEnterImpl()
    {
        ignoreExit = !MayRide;
        if (ignoreExit)
        {
            OnReallyUnequip();
            return;
        }
        lastVehicle = this;
        Player.UnEquipItem();
        base.OnEnterImpl();
    }

    public override void OnUpdateImpl()
    {
        base.OnUpdateImpl();
        if (GameStateManager.get.currentState != this)
            return;
        if (Player.EquippedItem != null)
        {
            OnReallyUnequip();
            return;
        }
        MountWhenStanding(m_MoveSpeedMultiplier);
        float pace = Math.Clamp((vehicle.OrNull()?.Speed ?? 0) / FullSpeed, 0, 1);
        Player.CharacterBase.OrNull()?.soundManager?.setSoundVolumeAndPitch(vehicleSound, pace, 1 + 9 * pace * pace);
    }

    public override void OnExitImpl()
    {
        if (ignoreExit)
            return;
        base.OnExitImpl();
        if (Player.CharacterBase.OrNull() is not { Initialized: true } body)
            return;
        body.soundManager!.stopSound(vehicleSound);
        body.ResetVehicleSpeed();
        if (!StaysMountedIn(GameStateManager.get.nextState))
            Player.DespawnVehicle();
    }

    /// <summary>Gets on, unless the player rides already or is busy: sitting, posing, picking something up, walked by a script.</summary>
    public void MountWhenStanding(float speedMultiplier)
    {
        if (
            Player.CharacterBase.OrNull()
            is not {
                Initialized: true,
                IsOnOrMovingToAnchor: false,
                currentEmotion: null,
                customThirdPersonUserControl: { Enabled: true, AI_Controlled: false }
            } body
        )
            return;
        if (!body.animator!.IsPlaying(CharacterBase.animGrounded) && !body.animator.IsPlaying(CharacterBase.animTired))
            return;
        body.hooksManager!.DespawnHooks();
        body.SetVehicle(speedMultiplier, vehicleAnimation);
        vehicle = body.hooksManager.SpawnHook(body.animator.Object, vehiclePrefab)!.Get<Vehicle>()!;
        vehicle.Riding = vehicleAnimation;
        if (GameStateManager.get.currentState == this)
            body.soundManager!.playSound(vehicleSound);
    }

    /// <summary>Gets off for good.</summary>
    public void OnReallyUnequip() => GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);

    protected override void OnReallyEnterImp() => MountWhenStanding(m_MoveSpeedMultiplier);

    protected override void AddInputs()
    {
        base.AddInputs();
        Add(
            InputManager.inputs.Walking.Unequip,
            () =>
            {
                if (CanAct)
                    OnReallyUnequip();
            }
        );
    }

    static bool StaysMountedIn(GameStateBase? next) =>
        next is GameStateUIStorage or GameStateTakePhoto or GameStateChangeScene
        || next?.Name == FreeRoamStates.Phone.ToString()
        || next?.Name == FreeRoamStates.Pause.ToString();

    sealed class Slot
    {
        public GameStateVehicleBase? Ride;
    }
}
