using System.Numerics;
using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Items;

/// <summary>A counter or hatch: using it tells the shop's screen which catalogue to show.</summary>
public sealed class CatalogueBehaviour : QuorelInitializer
{
    /// <summary>Metres between a counter's front and whoever stands behind it.</summary>
    const float ArmsLength = 1.8f;

    [Authored, Provides]
    StoreCatalogue _catalogue = null!;

    /// <summary>The counter is there only when a visit begins within this.</summary>
    [Authored]
    CalendarEvent? m_calendar;

    /// <summary>Who runs the shop, while they stand behind this counter.</summary>
    public StoryNPCController? Keeper =>
        NPCManager.get.GetStoryNPCByID(_catalogue.manager) is { CharBase.IsHiding: false } keeper
        && Vector3.Distance(keeper.Object.Position, Object.Position) < ArmsLength
            ? keeper
            : null;

    /// <summary>For what is sold beside the counters of this place: at their price, if one sells it too.</summary>
    public static CatalogueItem OfferHere(Item item) =>
        GameHost.Current.Scenes.FindAll<CatalogueBehaviour>().Select(counter => counter.OfferOf(item.id)).FirstOrDefault(offer => offer != null)
        ?? new CatalogueItem(item.id, 1, item.price);

    /// <summary>The entry under which it sells an item today; none if it does not.</summary>
    CatalogueItem? OfferOf(ItemID item) => _catalogue.GetAvailableItems(DataManager.get.clipcaster.sex, TimeManager.get.Time).Find(entry => entry.Item == item);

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
