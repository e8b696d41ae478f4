namespace Clipcaster.Game.Items;

/// <summary>A counter or hatch: using it tells the shop's screen which catalogue to show.</summary>
public sealed class CatalogueBehaviour : QuorelInitializer
{
    [Authored, Provides]
    StoreCatalogue _catalogue = null!;

    /// <summary>The counter is there only when a visit begins within this.</summary>
    [Authored]
    CalendarEvent? m_calendar;

    public void ActiveCatalogue(bool activeCatalogue)
    {
        if (activeCatalogue)
            UIStoreData.Of(ItemStates.Store).Catalogue = _catalogue;
    }

    protected override void InitImpl()
    {
        if (m_calendar?.data is CalendarEventData calendar && !calendar.IsActiveIn(TimeManager.get.Time))
            Object.SetActive(false);
    }
}
