using Clipcaster.Game.Characters;
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Input;
using Clipcaster.Game.Items;
using Clipcaster.Game.Logic;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Npcs;

/// <summary>Stopping for the player, and talking.</summary>
public abstract partial class NPCController
{
    /// <summary>What they say when the player speaks to them as a stranger.</summary>
    [Authored]
    DialogueGraph? introduction;

    /// <summary>What they say when there is nothing else.</summary>
    [Authored]
    DialogueGraph smallTalk = null!;

    DialogueGraph? forcedDialogue;

    /// <summary>The last of those that the player has heard, and the day.</summary>
    (DialogueGraph Talk, int Day)? heard;

    /// <summary>Raised when they go on with their own business after the player has left them.</summary>
    public event Action? onReactiveWalk;

    /// <summary>Whether they have stopped for the player.</summary>
    public bool IsInteracting => Patience.IsWaiting;

    protected InteractiveMultipleContextualCustom Offers => field ??= Get<InteractiveMultipleContextualCustom>()!;

    /// <summary>What their routine has them say at this hour.</summary>
    protected virtual DialogueGraph? RoutineDialogue => null;

    NPCInteractor Interactor => field ??= Get<NPCInteractor>()!;
    Patience Patience => field ??= new(this, () => Interactor.IsActiveStartup);

    /// <summary>What they have to say before anything else; none if the player has heard it, or only hears from them.</summary>
    public DialogueGraph? IntroduceThemselves()
    {
        if (Row.IsIntroduced || CharBase.IsHiding)
            return null;
        Row.owes_introduction = false;
        return introduction;
    }

    /// <summary>Takes the place of all that they could say, but for what a mission waits to hear; none ends that.</summary>
    public void SetForcedDialogue(DialogueGraph? graph) => forcedDialogue = graph;

    /// <summary>What they say has changed since the player heard it today.</summary>
    public void HaveNews() => heard = null;

    /// <summary>Called when the player has come near.</summary>
    public void InteractionEnter()
    {
        if (GameStateManager.get.currentState is GameStateIdleBase)
            Hold();
        // Hides the sign, since the hints stand in its place.
        Marker.Show(null);
        (UIManager.get.popups.GetPopup(PopupType.UIShortcutButtons) as UIShortcutsPopup)?.ShowRelation(ClipcasterId);
    }

    public void InteractionExit() => Patience.PlayerLeft();

    public void Talk() => Approach(Converse);

    /// <summary>What the second key does; none while it does nothing.</summary>
    protected virtual LocaleKey? SecondOffer => Held != null && !GivesFirst ? NPCTexts.Give : null;

    /// <summary>Whether something takes the place of their usual talk that the player has not heard today.</summary>
    bool HasNews => forcedDialogue != null && heard != (forcedDialogue, Today);

    static int Today => (int)TimeManager.get.Time.Value;

    /// <summary>
    /// Whether the first key hands over what the player holds. Anything else stays with whoever only wants a word, such as what
    /// they have just bought.
    /// </summary>
    bool GivesFirst => WantsWhatIsHeld || (Held is { } item && item.id == DataManager.get.network.collaboratorBadge);

    /// <summary>Whether the player holds what a mission brings them.</summary>
    bool WantsWhatIsHeld =>
        Held is { } item
        && (IsExpecting(item.id) || (item.id == DataManager.get.relations.key_item_delivery_mission && MissionManager.get.IsThisDeliveryForMe(ClipcasterId)));

    protected virtual void AddOffers()
    {
        var keys = InputManager.inputs.Walking;
        Offers.Entered += InteractionEnter;
        Offers.Exited += InteractionExit;
        Offers.AddListener(keys.InteractionSouth, () => (GivesFirst ? NPCTexts.Give : NPCTexts.Talk).key, TalkOrGive);
        Offers.AddListener(keys.InteractionWest, () => SecondOffer?.key, TakeSecondOffer);
    }

    protected virtual void TakeSecondOffer() => GiveWhatIsHeld();

    /// <summary>Called when they stop what they are doing for the player.</summary>
    protected virtual void WhenHeld() { }

    /// <summary>Called now and then while they have a sign over their head.</summary>
    protected virtual void WaitForPlayer() { }

    /// <summary>Called when they are free to go on.</summary>
    protected virtual void WhenReleased() { }

    /// <summary>Forgets the player, because something else needs them.</summary>
    protected void StopInteracting()
    {
        Interactor.StopInteraction(complete: false);
        Attention.StopFacing();
        Patience.Stop();
    }

    protected void Approach(Action then)
    {
        Hold();
        Interactor.StartInteraction(then);
    }

    protected void Hold()
    {
        if (!IsInteracting)
            WhenHeld();
        Patience.Wait(
            Patience.OfFriends,
            () =>
            {
                WhenReleased();
                onReactiveWalk?.Invoke();
            }
        );
    }

    void TalkOrGive()
    {
        if (GivesFirst)
            Give(Held!);
        else
            Talk();
    }

    void Converse()
    {
        PlayerManager.get.PutAsideForNow();
        var missions = MissionManager.get;
        var dialogue = missions.IsThereADialogueForMe(ClipcasterId, null) ?? forcedDialogue;
        if (dialogue != null && dialogue == forcedDialogue)
            heard = (dialogue, Today);
        var own = dialogue == null ? missions.GetOpenMissionFromNPC(ClipcasterId) : null;
        dialogue ??= own?.pendingDialogue ?? (Row.IsIntroduced ? null : introduction) ?? RoutineDialogue ?? smallTalk;
        GameStateDialogue.LaunchDialogue(dialogue, ClipcasterId, applyTalk: true, whenOver: () => TellClue(own));
    }

    void TellClue(NPCMissionLogic? mission)
    {
        if (HasParcelForThem)
            NotificationManager.get.AddDroneRemark("_order_delivery_clue");
        if (mission?.droneClue is { key.Length: > 0 } clue && MissionManager.get.IsActiveMission(mission))
            NotificationManager.get.AddDroneClue(clue.key, mission);
    }
}
