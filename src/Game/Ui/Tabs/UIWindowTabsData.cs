using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.Ui;

public sealed class UIWindowTabsData : DataAsset
{
    [Authored]
    public List<TabData> tabs { get; set; } = [];
}

public sealed class TabData
{
    [Authored]
    public LocaleKey label { get; set; } = new();

    [Authored]
    public Sprite? icon { get; set; }
}
