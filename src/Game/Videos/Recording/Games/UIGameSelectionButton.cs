using Clipcaster.Engine.Interface;
using Clipcaster.Game.Items;

namespace Clipcaster.Game.Videos;

/// <summary>One game on the shelf.</summary>
public sealed class UIGameSelectionButton : Component
{
    /// <summary>The popularity, of 5, from which a trend is in today.</summary>
    const int InToday = 2;

    [Authored]
    Picture m_icon = null!;

    [Authored]
    Label title = null!;

    /// <summary>Marks a game that an open order asks for.</summary>
    [Authored]
    SceneObject m_icon_assigment = null!;

    [Authored]
    SceneObject unplayableMark = null!;

    /// <summary>Marks a game that many talk about today.</summary>
    [Authored]
    SceneObject trendingMark = null!;

    Action<Inventory>? _onFocus;
    Action<Inventory>? _onClick;

    public Inventory Inventory { get; private set; } = null!;

    /// <param name="onClick">None for a game whose console is missing.</param>
    public void Init(Inventory game, Action<Inventory> onFocus, Action<Inventory>? onClick, bool isOrdered)
    {
        (Inventory, _onFocus, _onClick) = (game, onFocus, onClick);
        var item = game.LoadItem();
        (m_icon.Sprite, title.Text) = (item?.icon, item?.Data.NameLocale ?? "");
        m_icon_assigment.SetActive(isOrdered);
        unplayableMark.SetActive(onClick == null);
        trendingMark.SetActive(item?.Trends.Any(trend => DataManager.get.db.TrendData.GetByTrend(trend)?.GetPopularity() >= InToday) == true);
    }

    public void OnFocusButton() => _onFocus?.Invoke(Inventory);

    public void OnClickButton() => _onClick?.Invoke(Inventory);
}
