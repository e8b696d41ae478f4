using System.Numerics;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.FreeRoam;

/// <summary>A task that takes a while on the spot: a bar fills over the player, the energy is spent at the end.</summary>
public class GameStateWorkProgress : GameStateBase
{
    /// <summary>Without that much energy it does not begin.</summary>
    [Authored]
    float EnergyCost;

    /// <summary>Seconds of play.</summary>
    [Authored]
    float TimeTask = 3;

    [Authored]
    bool showProgress = true;

    /// <summary>Broadcast every frame with the progress of the work.</summary>
    [Authored]
    WorkEvent? _workEvent;

    /// <summary>What the player does meanwhile; without it they stand or lie still.</summary>
    [Authored]
    AnimationName? animation;

    /// <summary>Over the player's head, from where they stand or lie.</summary>
    [Authored]
    Vector3 progressOffset = new(0, 1.9f, 0);

    UIWorldTooltipsSlider? _tooltip;
    float progress;
    bool running;

    public override void OnEnterImpl()
    {
        running = false;
        if (EnergyCost > DataManager.get.energy.CurrentEnergy)
        {
            NotificationManager.get.AddError("_error_message_not_enough_energy");
            GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
            return;
        }
        (running, progress) = (true, 0);
        InputManager.get.EnableActionMap(InputManager.inputs.UI);
        var player = PlayerManager.get;
        player.DisableWalking();
        if (animation is { } movement)
            player.animator!.CrossFade(movement, 0.25f);
        UIManager.get.ShowWorldTooltips();
        if (showProgress && player.Player.OrNull() is { } body)
        {
            _tooltip = UIManager.get.WorldTooltips?.GetWorldSlider(body.Id, body.Position + progressOffset);
            _tooltip?.ShowProgress(0, 1);
            _tooltip?.Object.SetActive(true);
        }
        UIShortcutsPopup.Offer(InputManager.inputs.UI.Cancel, "_ui_shortcuts_cancel", OnCancel);
    }

    public override void OnUpdateImpl()
    {
        if (!running)
            return;
        progress += GameHost.Current.Clock.Delta;
        float share = TimeTask > 0 ? Math.Clamp(progress / TimeTask, 0, 1) : 1;
        _tooltip.OrNull()?.UpdateProgress(share);
        OnProgressChanged(share);
        _workEvent?.Broadcast(new WorkEventData { Progress = share });
        var energy = DataManager.get.energy;
        // The work ends early when the energy runs out.
        if (!running || (share < 1 && energy.CurrentEnergy > 0))
            return;
        running = false;
        energy.ModifyEnergy(-EnergyCost);
        if (OnProgressCompleted())
            GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
    }

    public override void OnExitImpl()
    {
        running = false;
        _tooltip.OrNull()?.Hide();
        _tooltip = null;
        UIShortcutsPopup.HideAll();
        UIManager.get.HideWorldTooltips();
    }

    /// <param name="progress">From 0 to 1.</param>
    protected virtual void OnProgressChanged(float progress) { }

    /// <summary>Answers whether the player is free again; otherwise another state has taken over.</summary>
    protected virtual bool OnProgressCompleted() => true;

    protected virtual void OnCancelProgress() { }

    /// <summary>Leaves the work undone; it costs nothing.</summary>
    void OnCancel()
    {
        OnCancelProgress();
        GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
    }
}
