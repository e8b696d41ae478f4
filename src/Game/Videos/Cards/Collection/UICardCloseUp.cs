using Clipcaster.Engine.Interface;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>A card at twice its size, and beside it in words what it brings and does.</summary>
public sealed class UICardCloseUp : Component
{
    [Authored]
    UIDeckCard closeUpCard = null!;

    [Authored]
    Label title = null!;

    [Authored]
    Label kind = null!;

    [Authored]
    Label moods = null!;

    [Authored]
    SceneObject closeUpCardEffectGO = null!;

    [Authored]
    Label closeUpCardEffectDesc = null!;

    [Authored]
    UICommonTrendingPanel trend = null!;

    public void Show(Reaction card)
    {
        closeUpCard.Setup(card, null, null, null, showNewCardEffect: false);
        title.Text = card.reactionName.locale;
        kind.Text = $"{LocaleManager.getLiteral("_ui_card_tier_" + card.Tier)} · {LocaleManager.getLiteral("_ui_card_type_" + card.reactionType)}";
        moods.Text = string.Join("\n", card.emojis.Select(own => $"<b>{own.amount}</b>  {own.emoji.emojiName.locale}"));
        closeUpCardEffectGO.SetActive(card.effect != null);
        closeUpCardEffectDesc.Text = card.effect?.GetDescription() ?? "";
        trend.UpdateTrends(card.TrendName != TrendName.None ? [card.TrendName] : []);
    }
}
