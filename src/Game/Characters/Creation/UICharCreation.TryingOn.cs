using Clipcaster.Game.Items;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Characters;

/// <summary>As a shop, everything can be tried on; what is not bought goes back. So does what a tattoo needs bare.</summary>
public sealed partial class UICharCreation
{
    /// <summary>The outfit to go back to when the player leaves this kind without buying.</summary>
    Outfit? kept;

    /// <summary>Sells what the player does not own yet.</summary>
    [Authored]
    bool storeMode;

    [Authored]
    List<TattoPreviewClothes> tattoPreview = [];

    /// <summary>The present look, clothed also while a tattoo is chosen.</summary>
    Outfit Look =>
        currentSelectedSection is { } section && Wardrobe.Covering(section.Type).Length > 0 ? kept!.With(Body.GetBodyPart(section.Type)) : Outfit.Of(Body);

    /// <summary>Whether the shop still owns what was chosen last.</summary>
    bool IsTryingOn => storeMode && currentSelectedSection is { } section && Body.GetBodyPart(section.Type) is { } part && !Wardrobe.Has(part.ID);

    void Keep()
    {
        if (!IsTryingOn)
            kept = Look;
    }

    void PutBack(CharCreationButtonData section)
    {
        if (IsTryingOn || Wardrobe.Covering(section.Type).Length > 0)
            PutOn(currentSex, kept!);
        if (!storeMode)
            return;
        // Undo must not bring back clothes that were tried on but not bought.
        history.RemoveAll(step => !step.Outfit.Parts.All(part => Wardrobe.Has(part.ID)));
        while (history.Count > 0 && history[^1].Outfit.Matches(kept!))
            history.RemoveAt(history.Count - 1);
    }

    void ShowPurchaseHint()
    {
        if (!storeMode)
            return;
        var offer = IsTryingOn ? ButtonOf(Body.GetBodyPart(currentSelectedSection!.Type)!.ID) : null;
        if (offer is { IsItemUnlocked: true, CanBuyItem: true })
            confirmShortcut.ShowShortcut(Keys.AlternateButton2, "_ui_shortcuts_buy", () => AskToBuy(offer));
        else
            confirmShortcut.HideShortcut(Keys.AlternateButton2);
    }

    void AskToBuy(UICharCreationItemToggle offer)
    {
        if (UIManager.get.popups.IsAnyPopupActive())
            return;
        string question = PurchaseQuestion.Buy(offer.item!.id.Locale, PurchaseQuestion.Coins(offer.Price));
        Ask(question, "_common_yes", "_common_no", () => Buy(offer));
    }

    void Buy(UICharCreationItemToggle offer)
    {
        EnableScreenInteractive(true);
        var item = offer.item!;
        var status = DataManager.get.inventory.BuyItemFor(item, InventorySpace.CurrentDressing, 1, offer.Price);
        if (status != EPurchaseStatus.Success)
        {
            (UIManager.get.popups.ShowPopup(PopupType.UIAlert) as UIAlertPopup)?.Init(
                PopupType.UIAlert,
                InventoryManager.ReasonOf(status),
                "_ui_shortcuts_accept",
                null
            );
            return;
        }
        // A bought piece keeps the colours in which it was tried on.
        if (Wardrobe.RowOf(item.id) is { } row)
            (row.isNewCloth, row.skin_variant) = (false, Body.GetBodyPart(item.itemType)?.Variant ?? -1);
        Fill(offer, item);
        foreach (var button in instantiatedButtons[item.itemType])
            button.UpdatePriceColor();
        Keep();
        ShowHints();
        characterRawImage.Act(currentSelectedSection?.animChangeClothes, "love");
    }

    void BareSkin(InventoryItemType tattoo)
    {
        foreach (var bare in tattoPreview)
            if (bare.tattoType == tattoo && (currentSex == ESex.Male ? bare.malePart : bare.famelePart) is { } part)
                Body.LoadBodyPart(part);
    }
}
