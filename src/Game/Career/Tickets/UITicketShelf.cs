/*
 * Runs a tab of ticket offers, for which the derived class makes the offers and describes the
 * chosen one. Enabling the tab stocks it once and selects the first offer; entering an offer's
 * button focuses it, and clicking asks to buy it. Buying goes through PurchaseQuestion, which is
 * handed the offer's Buy and a return to Select.
 */
using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Career;

/// <summary>A tab that sells for tickets: its offers at one side, and the selected one told about at the other.</summary>
public abstract class UITicketShelf<TOffer> : Component
    where TOffer : UITicketOffer
{
    readonly List<TOffer> offers = [];

    [Authored]
    UIScreen parentScreen = null!;

    [Authored]
    UICommonShortcuts shortcuts = null!;

    /// <summary>Makes the offers, when the tab is first shown.</summary>
    protected abstract IEnumerable<TOffer> Stock();

    protected abstract void Describe(TOffer offer);

    protected override void WhenEnabled()
    {
        // Stocking again would double the rows and their listeners, so a filled list is kept when
        // the tab is enabled again.
        if (offers.Count == 0)
            foreach (var offer in Stock())
            {
                offer.Get<UIButtonBase>()!.onEnter.AddListener(() => Focus(offer));
                offer.Get<UIButtonBase>()!.onClick.AddListener(() => AskToBuy(offer));
                offers.Add(offer);
            }
        if (offers is [var first, ..])
            Select(first);
    }

    void Select(TOffer offer)
    {
        // All offers are refreshed, not just the chosen one, because a purchase leaves fewer
        // tickets and can put the others out of reach.
        offers.ForEach(each => each.Refresh());
        parentScreen.SetFirstSelected(offer.Object, forceSelection_keyboard: true);
        Focus(offer);
    }

    void Focus(TOffer offer)
    {
        offers.ForEach(each => each.MarkChosen(each == offer));
        Describe(offer);
        // The old hint would still buy the offer focused before, so it goes first; an offer too
        // dear gets no new one.
        shortcuts.HideShortcut(InputManager.inputs.UI.Submit);
        if (offer.IsAffordable)
            shortcuts.ShowSubmitHint("_ui_shortcuts_unlock", () => AskToBuy(offer));
    }

    void AskToBuy(TOffer offer)
    {
        // With 50 tickets, a price of 50 asks, 80 gives the error, and a null price does nothing,
        // as nothing is left to buy.
        if (offer.IsAffordable)
            PurchaseQuestion.Ask(offer.Question, offer.Buy, () => Select(offer));
        else if (offer.Price != null)
            NotificationManager.get.AddError("_tickets_not_enough");
    }
}
