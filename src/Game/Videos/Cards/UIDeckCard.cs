/*
 * Fills a card from a reaction and from the player's row for it in ReactionUnlocked. With a row,
 * the card shows name, picture, trend and effect; without one, these stay empty or hidden and
 * RequirementOf supplies the text instead. Parts are reached through OrNull, so a layout may leave
 * some of them out.
 */
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>A reaction card to look at. One the player does not own only tells how to get it.</summary>
public class UIDeckCard : Component
{
    [Authored]
    Picture? icon,
        background,
        qualityImage;

    /// <summary>Marks a card the player has not looked at yet.</summary>
    [Authored]
    SceneObject? newCardGO;

    /// <summary>There when the card does something special.</summary>
    [Authored]
    SceneObject? effectRoot;

    [Authored]
    Label? nameLabel,
        requeriments;

    [Authored]
    UICommonTrendingPanelTrend? trendTrend;

    /// <summary>
    /// These are only stored here; derived classes can read and call them but not replace them.
    /// </summary>
    protected Action<Reaction>? onClickCard { get; private set; }
    protected Action<Reaction>? onCardSelected { get; private set; }
    protected Action<Reaction>? onCardExited { get; private set; }

    public Reaction? Reaction { get; private set; }

    public void Setup(Reaction reaction, Action<Reaction>? onClick, Action<Reaction>? onCardEntered, Action<Reaction>? onCardExitted, bool showNewCardEffect)
    {
        (Reaction, onCardSelected, onCardExited) = (reaction, onCardEntered, onCardExitted);
        // The frame is set for cards not owned too, and a reaction without a tier gets the Poor
        // one.
        qualityImage.OrNull()?.Sprite = IconsManager.get.OrNull()?.GetCardFrameIcons(reaction.reactionTier?.tier ?? ReactionTier.Poor);
        // No row means that the player does not own the card, and every choice below rests on
        // that.
        var owned = DataManager.get.db.ReactionUnlocked.First(row => row.reaction_name == reaction.Name);
        if (owned != null)
            onClickCard = onClick;
        bool hasTrend = owned != null && reaction.TrendName != TrendName.None;
        // The badge needs both the caller's wish and an owned card whose row is not yet viewed.
        newCardGO.OrNull()?.SetActive(showNewCardEffect && owned is { viewed: false });
        effectRoot.OrNull()?.SetActive(owned != null && reaction.effectID > 0);
        nameLabel.OrNull()?.Text = owned != null ? reaction.reactionName.locale : "";
        icon.OrNull()?.Sprite = owned != null ? reaction.icon : null;
        background.OrNull()?.Sprite = owned != null ? reaction.reactionTier?.backgroundImage : null;
        trendTrend.OrNull()?.Object.SetActive(hasTrend);
        if (hasTrend)
            trendTrend.OrNull()?.SetTrend(reaction.TrendName, false, -1, true);
        requeriments.OrNull()?.Object.SetActive(owned == null);
        if (owned == null)
            requeriments.OrNull()?.Text = RequirementOf(reaction);
        Object.SetActive(true);
    }

    /// <summary>
    /// A subscriber threshold above 0 wins over the missions text. Otherwise the giver's name
    /// follows on a second line, but only if one is set and found in the database.
    /// </summary>
    static string RequirementOf(Reaction reaction)
    {
        if (reaction.unlockSubs > 0)
            return LocaleManager.getLiteral("_ui_album_card_needs_subs", LocaleManager.formatNumber(reaction.unlockSubs));
        string text = LocaleManager.getLiteral("_ui_album_card_found_missions");
        return reaction.clipcasterGiver != ClipcasterID.None && DataManager.get.db.Clipcaster.GetByID(reaction.clipcasterGiver) is { } giver
            ? $"{text}\n({LocaleManager.getLiteral(giver.initial_name)})"
            : text;
    }
}
