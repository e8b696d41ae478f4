using Clipcaster.Game.World;

namespace Clipcaster.Game.Videos;

/// <summary>A part of a place into which the drone does not follow.</summary>
public sealed class DroneRestrictedArea : Interactive
{
    [Authored]
    bool notRestrictedIfStealthMode = true;

    /// <summary>The drone still films from where it waits.</summary>
    [Authored]
    bool canRecordInTheArea;

    protected override bool WorksInAnyState => true;

    static DroneDataManager Drones => DataManager.get.drone;

    protected override void InitImpl() => GameStateManager.get.OnGameStateChanged += OnGameStateChanged;

    protected override void WhenDestroyed()
    {
        GameStateManager.get.OrNull()?.OnGameStateChanged -= OnGameStateChanged;
        base.WhenDestroyed();
    }

    protected override void OnEnter()
    {
        if (!notRestrictedIfStealthMode || !Drones.IsFeatureUnlocked(DroneFeature.StealthMode))
            Drones.GetDrone()?.SetDetachedMode(detached: true, canRecordInTheArea);
    }

    protected override void OnExit() => DataManager.get.drone.GetDrone()?.SetDetachedMode(detached: false, canRecordAnyway: false);

    /// <summary>A talk may have brought a new drone, which knows nothing of this.</summary>
    void OnGameStateChanged(GameStateBase state)
    {
        if (State == EState.In)
            OnEnter();
    }
}
