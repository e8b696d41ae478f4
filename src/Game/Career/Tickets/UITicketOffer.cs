using Clipcaster.Engine.Interface;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Career;

/// <summary>The button of something that tickets buy.</summary>
public abstract class UITicketOffer : Component
{
    /// <summary>Hidden with its parent once there is nothing left to buy.</summary>
    [Authored]
    Label priceText = null!;

    [Authored]
    SceneObject ownedGO = null!;

    /// <summary>Marks the one that is told about.</summary>
    [Authored]
    SceneObject chosen = null!;

    /// <summary>The price in tickets; null once there is nothing left to buy.</summary>
    public abstract int? Price { get; }

    public bool IsAffordable => Price is { } price && Tickets.CanSpendVexoTickets(price);

    public string Question => PurchaseQuestion.Unlock(Title, LocaleManager.getLiteral("_tickets_price", LocaleManager.formatNumber(Price ?? 0)));

    protected abstract string Title { get; }

    protected static VexoTicketsManager Tickets => DataManager.get.vexoTicketsManager;

    public virtual void Refresh()
    {
        ownedGO.SetActive(Price == null);
        priceText.Object.Parent!.SetActive(Price != null);
        (priceText.Text, priceText.Colour) = (LocaleManager.formatNumber(Price ?? 0), IsAffordable ? null : Theme.CoralDeep);
    }

    public void MarkChosen(bool isChosen) => chosen.SetActive(isChosen);

    public void Buy()
    {
        if (Price is { } price && Tickets.SpendVexoTickets(price))
            Grant();
    }

    protected abstract void Grant();
}
