using Clipcaster.Engine.Interface;
using Clipcaster.Game.Items;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>The head of a page of games: their console and the most popular of its trends.</summary>
public sealed class UIGameSelectionSnap : Component
{
    [Authored]
    Label m_text = null!;

    [Authored]
    UICommonTrendingPanel m_trends = null!;

    /// <param name="console">None for the games that lack theirs.</param>
    public void Init(Item? console)
    {
        m_text.Text = console?.Data.NameLocale ?? LocaleManager.getLiteral("_ui_gameselection_noconsole");
        m_trends.ClearTrends();
        m_trends.AddTrends(console?.Trends, limit: 1);
    }
}
