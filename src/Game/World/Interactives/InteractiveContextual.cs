using Clipcaster.Game.Input;

namespace Clipcaster.Game.World;

/// <summary>Offers one thing to do.</summary>
public class InteractiveContextual : InteractiveWithHints
{
    [Authored]
    LocaleKey label = new();

    /// <summary>Offers itself once and never again during this visit.</summary>
    [Authored]
    bool onlyOneTime;

    [Authored]
    PresenceMark? presence;

    /// <summary>What it does, once the player has taken their place.</summary>
    [Authored]
    AuthoredEvent onExecute = new();

    /// <summary>The state to go on with; empty to stay on foot.</summary>
    [Authored]
    StateName nextState;

    readonly Action finish;
    bool onlyOneTimeDone;

    public InteractiveContextual() => finish = Finish;

    public override bool CanEnter => !onlyOneTimeDone && base.CanEnter;

    /// <summary>Calls it something else from now on, also in a hint that shows just now.</summary>
    public void SetLabel(LocaleKey text)
    {
        if (label.key == text.key)
            return;
        label = LocaleKey.Parse(text.key);
        if (State == EState.In)
            OnEnter();
    }

    /// <summary>Offers itself again, even if it was for one time only.</summary>
    public void OfferAnew(bool onlyOnce) => (onlyOneTime, onlyOneTimeDone) = (onlyOnce, false);

    protected override void OnEnter() => ShowHint(InputManager.inputs.Walking.Interact, label.key, finish);

    /// <summary>What a kind of its own does besides.</summary>
    protected virtual void Execute() { }

    void Finish()
    {
        onlyOneTimeDone = onlyOneTime;
        presence?.Activate();
        onExecute.Invoke();
        Execute();
        if (nextState != "")
            GameStateManager.get.ChangeGameState(nextState);
    }
}
