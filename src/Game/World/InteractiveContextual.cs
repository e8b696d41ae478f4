using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Scenes;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Core;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Ui.Shortcuts;

namespace Clipcaster.Game.World;

/// <summary>Offers one thing to do, with a hint that names the key. Where the object has a place for it, the player takes that first.</summary>
public class InteractiveContextual : Interactive
{
    [Authored]
    string label = "";

    /// <summary>Offers itself once and never again during this visit.</summary>
    [Authored]
    bool onlyOneTime;

    /// <summary>What it does, once the player has taken their place.</summary>
    [Authored]
    AuthoredEvent onExecute = new();

    /// <summary>The state to go on with; empty to stay on foot.</summary>
    [Authored]
    string nextState = "";

    bool onlyOneTimeDone;

    /// <summary>A seat that somebody has is not offered.</summary>
    public override bool CanEnter => !onlyOneTimeDone && Get<PositionAnchor>() is not { IsOccupied: true } && base.CanEnter;

    protected virtual InputAction Action => InputManager.inputs.Walking.Interact;

    protected override void OnEnter()
    {
        if (UIManager.get.popups.ShowPopup(PopupType.UIShortcutButtons) is not UIShortcutsPopup popup)
            return;
        popup.ClearAll();
        popup.PointAt(Get<InteractiveSpot>()?.HintPoint);
        popup.ShowShortcut(Action, label, OnExecute);
    }

    protected override void OnExit()
    {
        if (UIManager.get.OrNull()?.popups.GetPopup(PopupType.UIShortcutButtons) is not UIShortcutsPopup popup)
            return;
        popup.HideShortcut(Action);
        if (!popup.IsAnyShortcutShowing())
            UIManager.get.popups.HidePopup(PopupType.UIShortcutButtons);
    }

    /// <summary>The player uses it.</summary>
    public void OnExecute()
    {
        if (State == EState.Out || GameStateManager.get.currentState is GameStateIdleBase { lockInput: true })
            return;
        if (Get<PositionAnchor>() is not { } anchor)
        {
            Finish();
            return;
        }
        anchor.CheckOccupation();
        // Somebody sits there already.
        if (anchor.IsOccupied)
            return;
        GameStateManager.get.LockInputIfIdle(true, LockInputPriority.Low);
        ExitAction();
        PlayerManager.get.WarpToPositionAnchor(
            anchor,
            applyAnchorPosition: true,
            () =>
            {
                GameStateManager.get.LockInputIfIdle(false, LockInputPriority.Low);
                Finish();
            }
        );
    }

    protected virtual void Execute() { }

    void Finish()
    {
        onlyOneTimeDone = onlyOneTime;
        MarkUsed();
        onExecute.Invoke();
        Execute();
        if (nextState != "")
            GameStateManager.get.ChangeGameState(nextState);
    }
}
