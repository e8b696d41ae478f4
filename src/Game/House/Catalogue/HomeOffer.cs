using Clipcaster.Game.Items;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.House;

public enum OfferKind
{
    ForSale,

    /// <summary>The player has it, and may put it to use for nothing.</summary>
    Owned,
    InUse,
    Locked,
}

/// <summary>How a piece or a part is offered to the player.</summary>
public readonly record struct HomeOffer(OfferKind Kind, string? Remark = null)
{
    public bool CanBeTaken => Kind is OfferKind.ForSale or OfferKind.Owned;

    /// <summary>The price of a piece, the same wherever it is shown, checked or charged.</summary>
    public static int PriceOf(Item item) => DataManager.get.db.ItemDiscounts.GetShopPrice(item);

    public static HomeOffer Of(OfferKind kind, string remark, params string[] values) => new(kind, LocaleManager.getLiteral(remark, values));

    /// <summary>For sale, unless the player's channel is too small for it.</summary>
    public static HomeOffer ToBuy(Item item) =>
        DataManager.get.vidoraChannel.clipcaster_level < item.RequiredLevel ? Of(OfferKind.Locked, "_ui_housing_needs_followers") : new(OfferKind.ForSale);

    /// <summary>Asks before buying, or says at once that the player has too little money.</summary>
    public static void AskToBuy(Item item, Action buy)
    {
        if (!DataManager.get.money.CanSpendMoney(PriceOf(item)))
        {
            NotificationManager.get.AddError("_error_not_enough_money");
            return;
        }
        string question = PurchaseQuestion.Buy(item.id.Locale, PurchaseQuestion.Coins(PriceOf(item)));
        var covered = HouseEditor.Instance?.WhatItCovers(item);
        if (covered != null)
            question += "\n" + LocaleManager.getLiteral("_ui_question_covering", new ItemID(covered.id_item).Locale);
        UIManager.get.popups.Confirm(question, buy, losesSomething: covered != null);
    }
}
