using Clipcaster.Game.Characters;
using Clipcaster.Game.Input;
using Clipcaster.Game.Items;
using Clipcaster.Game.Videos;

namespace Clipcaster.Game.World;

/// <summary>One of several things to do with an object.</summary>
public sealed class InteractiveAction
{
    /// <summary>The key, one of the four for interactions.</summary>
    [Authored]
    public InputActionKey key { get; private set; } = new();

    [Authored]
    public LocaleKey label { get; private set; } = new();

    /// <summary>At a recording spot, offered in place of the label while the drone can't film there. Trying it tells why.</summary>
    [Authored]
    LocaleKey? labelIfRefused;

    /// <summary>Offered only while the player carries nothing.</summary>
    [Authored]
    bool onlyEmptyHands;

    /// <summary>With any rule in it, only somebody can do it who carries one of these.</summary>
    [Authored]
    ValidItemsFilter validItems = new();

    /// <summary>The conditions that must all hold for it to be offered.</summary>
    [Authored]
    List<GlobalVarCondition> requirements = [];

    /// <summary>Offered only to who has learnt this screenplay; to everybody when there is none.</summary>
    [Authored]
    Screenplay? learntScreenplay;

    /// <summary>Done from where the player stands, though the object is a seat.</summary>
    [Authored]
    public bool isDoneStanding { get; private set; }

    [Authored]
    PresenceMark? presence;

    [Authored]
    AuthoredEvent onExecute = new();

    /// <summary>It does something with the very thing that the player carries.</summary>
    public bool IsForWhatIsHeld => validItems.hasItems;

    public bool IsOffered =>
        (PlayerManager.get.EquippedItem is { } held ? !onlyEmptyHands && validItems.IsValid(held.id) : !validItems.hasItems)
        && requirements.TrueForAll(condition => condition.CheckConditionFlag())
        && (learntScreenplay == null || DataManager.get.db.ScreenplayDiscovery.IsDiscovered(learntScreenplay.Name));

    /// <param name="spot">Where the action belongs to, if that is a recording spot.</param>
    public string LabelAt(MapPin? spot) => (spot is { IsRefused: true } ? labelIfRefused ?? label : label).key;

    public void Execute()
    {
        presence?.Activate();
        onExecute.Invoke();
    }
}

/// <summary>Offers up to four things to do, each with a key of its own.</summary>
public sealed class InteractiveMultipleContextual : InteractiveWithHints
{
    readonly List<InteractiveAction> shown = [];

    [Authored]
    List<InteractiveAction> actions = [];

    public override bool CanEnter => actions.Exists(action => action.IsOffered) && base.CanEnter;

    protected override void OnEnter()
    {
        shown.Clear();
        shown.AddRange(actions.Where(action => action.IsOffered));
        // On a keyboard, a single choice takes the usual Interact key in place of its own.
        bool isOnly = shown.Count == 1 && !InputManager.get.ControllerActive;
        foreach (var action in shown)
            if ((isOnly ? InputManager.inputs.Walking.Interact : InputManager.GetInputAction(KeyOf(action))) is { } key)
                ShowHint(key, action.LabelAt(Get<MapPin>()), action.Execute, takesPlace: !action.isDoneStanding);
    }

    /// <summary>Whoever brings something that belongs here came for that, so it changes keys with what is usually first.</summary>
    InputActionKey KeyOf(InteractiveAction action)
    {
        var usual = shown[0];
        foreach (var brought in shown)
            if (brought.IsForWhatIsHeld)
                return action == brought ? usual.key
                    : action == usual ? brought.key
                    : action.key;
        return action.key;
    }

    protected override void EachFrame()
    {
        // The player may take something in hand, or put it away.
        if (State != EState.In || ShowsWhatIsOffered())
            return;
        OnExit();
        OnEnter();
    }

    bool ShowsWhatIsOffered()
    {
        foreach (var action in actions)
            if (action.IsOffered != shown.Contains(action))
                return false;
        return true;
    }
}
