using Clipcaster.Game.Items;

namespace Clipcaster.Game.Ui;

/// <summary>Tells what an item is, what it needs, what it costs and which trends it serves.</summary>
public sealed class UICommonItemTooltip : UICommonTooltip
{
    [Authored]
    UICommonTrendingPanel? m_trendPanel;

    public void SetItem(Item item, bool sellingItem)
    {
        Show(m_title, item.id.Locale);
        Show(m_description, item.id.LocaleDesc);
        m_description.OrNull()?.Object.SetActive(item.id.LocaleDesc != "");
        if (m_icon.Exists())
            m_icon.Sprite = item.icon;
        ShowDetails(item);
        pricePanel.OrNull()?.SetActive(sellingItem);
        if (sellingItem)
            ShowPrice(item.price, DataManager.get.money.GetMoney() >= item.price);
        else
            Show(m_price, "");
        if (m_trendPanel.Exists())
        {
            m_trendPanel.ClearTrends();
            m_trendPanel.AddTrends(item.Trends, removeGreys: true);
            m_trendPanel.Object.SetActive(m_trendPanel.GetNumTrends() > 0);
        }
        Object.SetActive(true);
    }

    public void Hide() => Object.SetActive(false);

    void ShowDetails(Item item)
    {
        // A part for a workbench keeps the line its template carries.
        bool isPart = item.Get<WorkbenchPartParams>() != null;
        var needs = item.Get<ItemRequeriments>();
        increasesPanel.OrNull()?.SetActive(isPart || needs != null);
        if (!isPart && needs != null)
            Show(m_increases, string.Join(' ', needs.requiredItems.Select(id => id.Locale)));
    }
}
