using Clipcaster.Engine.Interface;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;
using Material.Icons;

namespace Clipcaster.Game.Videos;

/// <summary>The face of a reaction card. One the player does not own only tells how to get it.</summary>
public sealed class UIDeckCard : Component
{
    [Authored]
    Picture icon = null!;

    [Authored]
    CardArt art = null!;

    /// <summary>The tier's plain ground, in place of the art of a card that is not owned.</summary>
    [Authored]
    Picture background = null!;

    [Authored]
    Picture qualityImage = null!;

    /// <summary>Marks the cards that open or close a video.</summary>
    [Authored]
    Icon typeIcon = null!;

    /// <summary>Marks a card the player has not looked at yet.</summary>
    [Authored]
    SceneObject newCardGO = null!;

    /// <summary>Shown if the card has a special effect.</summary>
    [Authored]
    SceneObject effectRoot = null!;

    [Authored]
    Label nameLabel = null!;

    [Authored]
    Label requeriments = null!;

    [Authored]
    UIMoodRow moods = null!;

    /// <summary>The flame of a card that carries a trend, with how hot that is.</summary>
    [Authored]
    SceneObject trendMark = null!;

    Action<Reaction>? onClickCard;
    Action<Reaction>? onCardSelected;
    Action<Reaction>? onCardExited;

    public Reaction? Reaction { get; private set; }

    public void Setup(Reaction reaction, Action<Reaction>? onClick, Action<Reaction>? onCardEntered, Action<Reaction>? onCardExitted, bool showNewCardEffect)
    {
        var owned = DataManager.get.db.ReactionUnlocked.GetByReaction_Name(reaction.Name);
        (onClickCard, onCardSelected, onCardExited) = (owned != null ? onClick : null, onCardEntered, onCardExitted);
        Show(reaction, isKnown: owned != null);
        newCardGO.SetActive(showNewCardEffect && owned is { viewed: false });
    }

    /// <summary>Shows what it would give now. An effect may have dealt a card that the player does not own.</summary>
    public void ShowInHand(ReactionState state, List<GoalChange> changes)
    {
        Show(state.Reaction, isKnown: true);
        moods.ShowChanges(state.Emojies, changes);
    }

    /// <summary>Called when the player turns to the card, which then no longer counts as new.</summary>
    public void OnCardEnter()
    {
        onCardSelected?.Invoke(Reaction!);
        if (!newCardGO.ActiveSelf || DataManager.get.db.ReactionUnlocked.GetByReaction_Name(Reaction!.Name) is not { viewed: false } owned)
            return;
        owned.viewed = true;
        NotificationManager.get.RemoveOneNotificationOfType(NotificationQueueType.NotificationApp, AppNews.IsFor(RecordingStates.Deck), removedCallback: false);
    }

    public void OnCardExit()
    {
        onCardExited?.Invoke(Reaction!);
        newCardGO.SetActive(false);
    }

    public void OnClickCard() => onClickCard?.Invoke(Reaction!);

    static string RequirementOf(Reaction reaction)
    {
        if (reaction.unlockSubs > 0)
            return LocaleManager.getLiteral("_ui_album_card_needs_subs", LocaleManager.formatNumber(reaction.unlockSubs));
        if (reaction.book != null)
            return LocaleManager.getLiteral("_ui_album_card_in_book", reaction.book.Locale);
        string missions = LocaleManager.getLiteral("_ui_album_card_found_missions");
        if (reaction.clipcasterGiver == ClipcasterID.None || DataManager.get.db.Clipcaster.GetByID(reaction.clipcasterGiver) is not { } giver)
            return missions;
        string name = LocaleManager.getLiteral(giver.initial_name);
        return reaction.missionName.IsEmpty ? LocaleManager.getLiteral("_ui_album_card_from", name) : $"{missions}\n({name})";
    }

    void Show(Reaction reaction, bool isKnown)
    {
        Reaction = reaction;
        qualityImage.Sprite = IconsManager.get.GetCardFrameIcons(reaction.Tier);
        background.Sprite = reaction.reactionTier.backgroundImage;
        background.Object.SetActive(!isKnown);
        art.Object.SetActive(isKnown);
        (art.Backdrop, art.Colour, icon.Sprite) = (reaction.backdrop, reaction.colour, reaction.icon);
        nameLabel.Text = isKnown ? reaction.reactionName.locale : "";
        moods.ShowAmounts(isKnown ? reaction.emojis : []);
        effectRoot.SetActive(isKnown && reaction.effectID > 0);
        typeIcon.Object.SetActive(reaction.reactionType != ReactionType.Mid);
        typeIcon.Glyph = reaction.reactionType == ReactionType.Start ? MaterialIconKind.Play : MaterialIconKind.Stop;
        ShowTrend(isKnown ? DataManager.get.db.TrendData.GetByTrend(reaction.TrendName) : null);
        requeriments.Object.SetActive(!isKnown);
        requeriments.Text = isKnown ? "" : RequirementOf(reaction);
        Object.SetActive(true);
    }

    void ShowTrend(TrendData? trend)
    {
        trendMark.SetActive(trend != null);
        int popularity = Math.Max(0, trend?.GetPopularity(show_combo: false) ?? 0);
        trendMark.Get<Panel>()!.Colour = popularity > 0 ? Theme.CoralDeep : Theme.Ink2;
        trendMark.GetInChildren<Label>(includeInactive: true)!.Text = LocaleManager.formatNumber(popularity);
    }
}
