namespace Clipcaster.Game.Ui;

/// <summary>A list that keeps its entries in the order of their values, the highest first, while those change.</summary>
public class UICommonLiveSort : Component
{
    /// <summary>Carries a <see cref="UICommonLiveSortItem"/>.</summary>
    [Authored]
    Template itemTemplate = null!;

    protected List<UICommonLiveSortItem> instaces { get; private set; } = [];

    public void Init(IEnumerable<UICommonLifeSortItemData> entries)
    {
        foreach (var entry in entries.OrderByDescending(entry => entry.value))
        {
            var item = itemTemplate.Instantiate<UICommonLiveSortItem>(Object)!;
            item.Init(entry, instaces.Count);
            instaces.Add(item);
        }
    }

    public void UpdateNumbers() => instaces.ForEach(item => item.ShowDataValue());

    public void UpdatePositions()
    {
        instaces = [.. instaces.OrderByDescending(item => item.data.value)];
        foreach (var (index, item) in instaces.Index())
            item.SetNewIndex(index);
    }
}

public class UICommonLifeSortItemData
{
    public int value;
}
