using Clipcaster.Engine.Input;
using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Input;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.World;

/// <summary>Offers things to do, with hints that name their keys. Where the object has a place for it, the player takes that first.</summary>
public abstract class InteractiveWithHints : Interactive
{
    /// <summary>Seconds that a finger is on its way: a press so soon after a key has changed was meant for what it did before.</summary>
    const double Reaction = 0.25;

    readonly List<InputAction> hints = new(4);

    /// <summary>Looks at this object through another camera once it is used, until the player goes on.</summary>
    [Authored]
    CameraType switchCamera = CameraType.FollowCam;

    bool cameraSwitched;

    /// <summary>A hint and what its key does now. Each key has one at a time.</summary>
    sealed class Hint
    {
        public readonly Action Use;
        public InteractiveWithHints Owner = null!;
        public Action WhenUsed = null!;
        public bool TakesPlace;

        /// <summary>When its last owner let go of it, and from when on it is heard.</summary>
        public double Left = double.NegativeInfinity,
            HeardFrom;

        public Hint() =>
            Use = () =>
            {
                // Whoever waits for a seat does nothing else meanwhile.
                if (GameHost.Current.Clock.Time < HeardFrom || GameStateManager.get.currentState is GameStateIdleBase { lockInput: true })
                    return;
                if (TakesPlace)
                    Owner.Use(WhenUsed);
                else
                    WhenUsed();
            };
    }

    /// <summary>The hints by key. Those for walking are all made together with the first one.</summary>
    sealed class Hints
    {
        readonly Dictionary<InputAction, Hint> byKey = new(7);
        readonly Stack<Hint> unused = new([new(), new(), new(), new(), new()]);

        public Hint Of(InputAction key)
        {
            // Space goes by two names, and talking and sitting down may each have one of them.
            var walking = InputManager.inputs.Walking;
            key = key == walking.InteractionSouth ? walking.Interact : key;
            return byKey.GetValueOrDefault(key) ?? (byKey[key] = unused.TryPop(out var hint) ? hint : new());
        }
    }

    /// <summary>A seat that somebody has is offered only while a passer-by sits there, who gives way. Nobody's seat is free before they have got up.</summary>
    public override bool CanEnter => Get<PositionAnchor>() is null or { IsOccupied: false } or { IsOccupiedByRandNPC: true, IsSettled: true } && base.CanEnter;

    /// <summary>What the hints float over.</summary>
    protected virtual InteractiveSpot? HintSpot => Get<InteractiveSpot>();

    /// <param name="whenUsed">Best the same delegate each time: walking past things should make no garbage.</param>
    /// <param name="takesPlace">False for what is done from where the player stands, though the object has a place.</param>
    protected void ShowHint(InputAction key, string label, Action whenUsed, bool takesPlace = true)
    {
        if (UIManager.get.popups.ShowPopup(PopupType.UIShortcutButtons) is not UIShortcutsPopup popup)
            return;
        popup.Follow(HintSpot);
        var hint = Host.Get<Hints>().Of(key);
        double now = Host.Clock.Time;
        hint.HeardFrom = (hint.Owner, hint.WhenUsed) != (this, whenUsed) && now - hint.Left < Reaction ? now + Reaction : now;
        (hint.Owner, hint.WhenUsed, hint.TakesPlace) = (this, whenUsed, takesPlace);
        popup.ShowShortcut(key, label, hint.Use);
        hints.Add(key);
    }

    protected override void OnExit()
    {
        foreach (var key in hints)
            Host.Get<Hints>().Of(key).Left = Host.Clock.Time;
        if (UIManager.get.popups.GetPopup(PopupType.UIShortcutButtons) is UIShortcutsPopup popup)
        {
            foreach (var key in hints)
                popup.HideShortcut(key);
            if (!popup.IsAnyShortcutShowing())
                UIManager.get.popups.HidePopup(PopupType.UIShortcutButtons);
        }
        hints.Clear();
        // Another state has its own cameras, and free roam begins by following the player.
        if (cameraSwitched && GameStateManager.get.nextState is GameStateIdleBase)
            CameraManager.get?.BackToFollow();
        cameraSwitched = false;
    }

    /// <summary>Does what the player has chosen, once they have taken their place.</summary>
    protected void Use(Action then)
    {
        if (State == EState.Out || UILoading.IsActive)
            return;
        if (Get<PositionAnchor>() is not { } anchor)
        {
            Finish();
            return;
        }
        anchor.CheckOccupation();
        if (anchor is { IsOccupied: true, IsOccupiedByRandNPC: false })
            return;
        GameStateManager.get.LockInputIfIdle(hasToLock: true, LockInputPriority.Low);
        var state = GameStateManager.get.currentState;
        ExitAction();
        PlayerManager.get.DisableWalking();
        anchor.ForceFree(PlayerManager.get.Player, TakePlace);

        void TakePlace()
        {
            // The place has gone with its scene meanwhile.
            if (!anchor.Exists())
                return;
            PlayerManager.get.WarpToPositionAnchor(
                anchor,
                applyAnchorPosition: true,
                () =>
                {
                    // Somebody has spoken to the player on the way, and is not cut short.
                    if (GameStateManager.get.currentState != state)
                        return;
                    GameStateManager.get.LockInputIfIdle(hasToLock: false, LockInputPriority.Low);
                    if (anchor.trend != TrendName.None)
                        DataManager.get.trends.ShowTrendActivePoint(anchor.trend, showOnNextScene: false, moreThanOneTrend: false);
                    Finish();
                }
            );
        }

        void Finish()
        {
            MarkUsed();
            SwitchCamera();
            then();
        }
    }

    void SwitchCamera()
    {
        cameraSwitched = switchCamera != CameraType.FollowCam;
        if (!cameraSwitched)
            return;
        var target =
            switchCamera == CameraType.WorkbenchCam
                ? PlayerManager.get.PlayerGO
                : PlayerManager.get.actionCameraTarget?.CalibrateInteractCam(Object, switchCamera);
        CameraManager.get?.EnableCamera(switchCamera, target, target);
    }
}

/// <summary>Counts that the player has used something.</summary>
public sealed class PresenceMark
{
    bool presenceCalled;

    [Authored]
    PresenceID presenceId;

    [Authored]
    bool doOncePerScene;

    public void Activate()
    {
        if (presenceId == PresenceID.None || (doOncePerScene && presenceCalled))
            return;
        presenceCalled = true;
        PresenceManager.Get.ActivatePresence(presenceId);
    }
}
