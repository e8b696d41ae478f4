using Clipcaster.Engine.Interface;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>The hand of cards. One of them is always raised, and one is played each round.</summary>
public sealed class UIReactionOptions : Component
{
    readonly List<UIReaction> cards = [];

    [Authored]
    Template cardTemplate = null!;

    [Authored]
    UICardBender UiCardBender = null!;

    /// <summary>A card let go in here is played.</summary>
    [Authored]
    Area throwArea = null!;

    /// <summary>Where a played card flies to.</summary>
    [Authored]
    Area landing = null!;

    VODGame game = null!;
    Action<ReactionState> onFocus = null!;
    Action onThrown = null!;
    Action<ReactionState> onLanded = null!;
    UIReaction? raised;

    /// <summary>Whether a card can be played now.</summary>
    public bool IsOpen { get; private set; }

    public IReadOnlyList<UIReaction> Cards => cards;

    /// <summary>The card that rises now does so by itself, not by the player's choice.</summary>
    public bool IsDealing { get; private set; }

    public void Setup(VODGame running, Action<ReactionState> onReactionFocus, Action onReactionThrown, Action<ReactionState> onReactionSelected)
    {
        (game, onFocus, onThrown, onLanded) = (running, onReactionFocus, onReactionThrown, onReactionSelected);
        game.reactionOptions.OnReactionsOptionsLoaded += ShowReactions;
    }

    /// <summary>Takes away whatever is still in the hand.</summary>
    public void HideReactions()
    {
        IsOpen = false;
        cards.ForEach(card => card.Leave());
        cards.Clear();
        raised = null;
    }

    /// <summary>Called when the player turns to a card, which then rises.</summary>
    public void Raise(UIReaction card)
    {
        if (!IsOpen || card == raised)
            return;
        raised?.Lower();
        raised = card;
        // Cards lie the further in front, the nearer they are to the raised one.
        foreach (var other in cards.OrderByDescending(other => Math.Abs(cards.IndexOf(other) - cards.IndexOf(card))))
            other.Object.SiblingIndex = Object.Children.Count - 1;
        card.Rise();
        onFocus(card.ReactionState);
    }

    /// <summary>Called when the player lets go of a dragged card. Below a question, such as that of a window that is being closed, none is played.</summary>
    public void CheckCardDrop(UIReaction card)
    {
        if (throwArea.Contains(card.Area.Centre) && !UIManager.get.popups.IsAsking)
            Play(card);
        else if (card == raised)
            card.Rise();
        // Meanwhile a key has turned to another card.
        else if (IsOpen)
            card.Lower();
    }

    public void Play(UIReaction card)
    {
        if (!IsOpen)
            return;
        Raise(card);
        onFocus(card.ReactionState);
        cards.Remove(card);
        HideReactions();
        onThrown();
        card.FlyTo(landing.Centre, () => onLanded(card.ReactionState));
    }

    /// <summary>The keys mean the raised card, also after a click beside the hand or a question has taken the focus.</summary>
    protected override void EachFrame()
    {
        if (IsOpen && !EventSystem.Current.Selected.Exists() && !UIManager.get.popups.IsAsking)
            raised?.Select();
    }

    void ShowReactions(IReadOnlyList<ReactionState> hand)
    {
        HideReactions();
        foreach (var state in hand)
        {
            cards.Add(cardTemplate.Instantiate<UIReaction>(Object)!);
            cards[^1].Setup(this, state, game.Preview(state));
        }
        UiCardBender.Bend(cards);
        IsOpen = true;
        IsDealing = true;
        if (cards.Count > 0)
            cards[(cards.Count - 1) / 2].Select();
        IsDealing = false;
    }
}
