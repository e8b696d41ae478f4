using Clipcaster.Game.Characters;
using Clipcaster.Game.Input;
using Clipcaster.Game.Items;
using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.World;

/// <summary>
/// Offers one thing to do. Where it is a seat and a passer-by with something to say has it, it offers that first; across a
/// counter one can also talk to its keeper, with the first key if they have a sign over their head, and hand them a present.
/// </summary>
public class InteractiveContextual : InteractiveWithHints
{
    [Authored]
    LocaleKey label = new();

    /// <summary>Whether it offers itself only once during a visit.</summary>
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
    InteractiveSpot? occupant;
    RandomCharacterController? sitter;
    StoryNPCController? keeper;
    Action? talkToKeeper,
        giveToKeeper;
    bool isKeeperSought,
        isPresentAwaited,
        hasPresent;

    public InteractiveContextual() => finish = Finish;

    /// <summary>A taken seat's hints float over whoever sits there: higher up they would seem to mean somebody behind them.</summary>
    protected override InteractiveSpot? HintSpot => occupant ?? base.HintSpot;

    public override bool CanEnter => !onlyOneTimeDone && base.CanEnter;

    /// <summary>What the hint says, as the key of a text or in words.</summary>
    protected virtual string Label => label.key;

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

    InteractiveSpot? Sitting => Get<PositionAnchor>() is { IsSettled: true } seat ? seat.Occupant!.Get<InteractiveSpot>() : null;
    RandomCharacterController? TalkativeSitter => Sitting?.Get<RandomCharacterController>() is { HasSomethingToSay: true } person ? person : null;

    StoryNPCController? Keeper => Get<CatalogueBehaviour>()?.Keeper;

    /// <summary>Whoever has a sign over their head is talked to first.</summary>
    bool IsKeeperSought => keeper?.Get<InteractiveSpot>() is { IsMarked: true };
    bool IsPresentAwaited => keeper?.Get<InteractiveSpot>() is { WantsWhatIsHeld: true };
    bool HasPresent => keeper != null && PlayerManager.get.EquippedItem != null;

    protected override void OnEnter()
    {
        var keys = InputManager.inputs.Walking;
        KeepInSight(Sitting);
        sitter = TalkativeSitter;
        if (sitter != null)
            ShowHint(keys.InteractionSouth, NPCTexts.Talk.key, sitter.Talk, takesPlace: false);
        if (Keeper is { } person && person != keeper)
            (talkToKeeper, giveToKeeper) = (person.Talk, person.GiveWhatIsHeld);
        keeper = Keeper;
        (isKeeperSought, isPresentAwaited, hasPresent) = (IsKeeperSought, IsPresentAwaited, HasPresent);
        ShowHint(
            sitter != null ? keys.InteractionWest
                : keeper == null ? keys.Interact
                : isKeeperSought || isPresentAwaited ? keys.InteractionEast
                : keys.InteractionSouth,
            // They get up, which nobody expects of "Sit down" while the chair opposite is free.
            occupant != null
                ? NPCTexts.AskForSeat.key
                : Label,
            finish
        );
        if (isPresentAwaited)
            ShowHint(keys.InteractionSouth, NPCTexts.Give.key, giveToKeeper!, takesPlace: false);
        else if (keeper != null)
            ShowHint(isKeeperSought ? keys.InteractionSouth : keys.InteractionEast, NPCTexts.Talk.key, talkToKeeper!, takesPlace: false);
        if (hasPresent && !isPresentAwaited)
            ShowHint(keys.InteractionWest, NPCTexts.Give.key, giveToKeeper!, takesPlace: false);
    }

    protected override void OnExit()
    {
        KeepInSight(null);
        base.OnExit();
    }

    protected override void EachFrame()
    {
        // Somebody has sat down, got up or been heard, the keeper has come or gone, or the player has taken something in hand.
        if (
            State == EState.In
            && (
                Sitting != occupant
                || (sitter != null && TalkativeSitter != sitter)
                || Keeper != keeper
                || IsKeeperSought != isKeeperSought
                || IsPresentAwaited != isPresentAwaited
                || HasPresent != hasPresent
            )
        )
        {
            OnExit();
            OnEnter();
        }
    }

    /// <summary>Whoever has the seat does not fade before the camera: the hint would stand over an empty one.</summary>
    void KeepInSight(InteractiveSpot? person)
    {
        occupant.OrNull()?.IsOffered = false;
        occupant = person;
        occupant?.IsOffered = true;
    }

    /// <summary>Called when it is used, for what a derived class does.</summary>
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
