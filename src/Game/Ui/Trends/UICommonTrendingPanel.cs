using Clipcaster.Engine.Interface;
using Clipcaster.Game.Trends;

namespace Clipcaster.Game.Ui;

/// <summary>
/// Shows trends as chips, each once. A full panel gives the place of its least popular chip to a more popular newcomer.
/// </summary>
public sealed class UICommonTrendingPanel : Component, IGameEventListener
{
    readonly Dictionary<TrendName, UICommonTrendingPanelTrend> _trends = [];
    readonly Dictionary<string, int> _repeatedTrendType = [];

    /// <summary>The chips hang on this object.</summary>
    [Authored]
    SceneObject m_anchor = null!;

    /// <summary>Makes one chip.</summary>
    [Authored]
    Template m_trendBox = null!;

    /// <summary>Whether the most popular trend comes first.</summary>
    [Authored]
    bool sorted = true;

    /// <summary>Most chips of the same kind; below 1 any number.</summary>
    [Authored]
    int limitReapeatedTrendType = -1;

    /// <summary>Leaves out what nobody talks about, when it lists today's trends.</summary>
    [Authored]
    bool m_removeGrayTrends = true;

    /// <summary>Explains the mark of those that were in a video today, as long as there is such a chip.</summary>
    [Authored]
    SceneObject? spentNote;

    [Authored]
    GenericEvent? endedHackingEvent;

    public int GetNumTrends() => _trends.Count;

    public List<TrendName> GetTrends() => [.. _trends.Keys];

    public bool HasAnyTrendWithGlimmoIcon() => Chips.Any(chip => chip.HasGlimmoIcon);

    public bool HasAnyTrendWithCapturableIcon() => Chips.Any(chip => chip.IsCapturable);

    IEnumerable<UICommonTrendingPanelTrend> Chips => _trends.Values.Where(chip => chip.Exists());

    static DAO? Tables => DataManager.get.db;

    /// <summary>Adds a chip if the filters allow. Answers its colour, or that of the one already there; 0 when there is none.</summary>
    /// <param name="onlyTop">Only what many talk about.</param>
    /// <param name="limit">Most chips in the panel; 0 or less for any number.</param>
    public int AddTrend(
        TrendName trend,
        bool onlyTop = false,
        int limit = -1,
        bool removeGreys = false,
        bool has_combo = false,
        bool show_combo = true,
        int forced_popularity = -1,
        bool showtrendAsWasted = true
    )
    {
        if (trend == TrendName.None)
            return 0;
        if (_trends.GetValueOrDefault(trend) is { } known && known.Exists())
            return known.TrendPopularity;
        if (Tables?.TrendData.GetByTrend(trend) is not { } row)
            return 0;
        // Whether the newcomer may come at all is settled before anybody has to go.
        int popularity = row.GetPopularity();
        if (!has_combo && ((removeGreys && popularity <= 0) || (onlyTop && popularity <= 2)))
            return 0;
        string kind = row.Category;
        if (limitReapeatedTrendType > 0 && !row.capturable && _repeatedTrendType.GetValueOrDefault(kind) >= limitReapeatedTrendType)
            return 0;
        if (limit > 0 && _trends.Count >= limit)
        {
            if (Chips.Where(chip => chip.TrendPopularity < popularity).MinBy(chip => chip.TrendPopularity) is not { } least)
                return 0;
            RemoveTrend(least.GetTrend());
        }
        var chip = m_trendBox.Instantiate<UICommonTrendingPanelTrend>(m_anchor)!;
        _repeatedTrendType[kind] = _repeatedTrendType.GetValueOrDefault(kind) + 1;
        int colour = chip.SetTrend(trend, show_combo, forced_popularity, showtrendAsWasted);
        _trends[trend] = chip;
        ExplainSpentChips();
        if (sorted)
            Sort();
        return colour;
    }

    public void AddTrends(List<TrendName>? trends, bool onlyTop = false, int limit = -1, bool removeGreys = false)
    {
        if (trends == null)
            return;
        if (sorted)
            // Trends without a row come last.
            trends.Sort((a, b) => PopularityOf(b).CompareTo(PopularityOf(a)));
        foreach (var trend in trends.ToArray())
            AddTrend(trend, onlyTop, limit, removeGreys);
    }

    /// <summary>Adds what people talk about today.</summary>
    public void AddActiveTrens(int limit)
    {
        foreach (var row in DataManager.get.trends.GetActiveTrends())
            AddTrend(row.trend, limit: limit, removeGreys: m_removeGrayTrends, has_combo: row.HasCombo());
        m_anchor.Get<HorizontalWrapLayoutGroup>()?.Recalc();
    }

    /// <summary>Shows these trends and no others, as far as the filters allow.</summary>
    public void UpdateTrends(List<TrendName> activeTrends, bool onlyTop = false, int limit = -1, bool removeGreys = false)
    {
        foreach (var trend in _trends.Keys.Except(activeTrends).Reverse().ToArray())
            RemoveTrend(trend);
        foreach (var trend in activeTrends.ToArray())
            AddTrend(trend, onlyTop, limit, removeGreys);
    }

    /// <summary>Shows the most popular of these trends, and tells how many others there are.</summary>
    public void ShowBest(IReadOnlyCollection<TrendName> activeTrends, int most, Label others)
    {
        // The line that counts them would take the place of a single one.
        int shown = activeTrends.Count <= most + 1 ? activeTrends.Count : most;
        UpdateTrends([.. activeTrends.OrderByDescending(PopularityOf).Take(shown)]);
        others.Object.SetActive(activeTrends.Count > shown);
        others.Text = $"+{activeTrends.Count - shown}";
    }

    /// <summary>Hides the last chips that have no room in the panel, and tells how many they are.</summary>
    /// <param name="rest">A label on the panel, behind its chips.</param>
    public void ShowWhatFits(Label rest)
    {
        var panel = Get<Area>()!;
        var shown = Chips.OrderBy(chip => chip.Object.SiblingIndex).ToList();
        int all = shown.Count;
        rest.Object.SetActive(false);
        panel.Canvas!.Update();
        while (shown.Count > 0 && panel.RectOf((rest.Object.ActiveSelf ? rest.Object : shown[^1].Object).Get<Area>()!).Bottom > panel.Height + 1)
        {
            shown[^1].Object.SetActive(false);
            shown.RemoveAt(shown.Count - 1);
            rest.Text = $"+{all - shown.Count}";
            rest.Object.SetActive(true);
            panel.Canvas.Update();
        }
    }

    public void RemoveTrend(TrendName trend)
    {
        if (!_trends.Remove(trend, out var chip) || !chip.Exists())
            return;
        if (chip.Data is { } row && _repeatedTrendType.TryGetValue(row.Category, out int count))
            _repeatedTrendType[row.Category] = Math.Max(0, count - 1);
        chip.Object.Destroy();
        ExplainSpentChips();
    }

    public void ClearTrends()
    {
        foreach (var chip in Chips)
            chip.Object.Destroy();
        _trends.Clear();
        _repeatedTrendType.Clear();
        ExplainSpentChips();
    }

    public void ToggleTrendsInfo()
    {
        foreach (var chip in Chips)
            chip.ToggleTrendInfo();
    }

    public void RefreshTrendsText()
    {
        foreach (var chip in Chips)
            chip.RefreshTrendText();
    }

    /// <summary>When an attack by hackers ends, the names come back.</summary>
    public void OnBroadcast(GameEventData data)
    {
        if (data.GetEvent() == endedHackingEvent)
            RefreshTrendsText();
    }

    protected override void WhenEnabled() => endedHackingEvent?.AddListener(this);

    protected override void WhenDisabled() => endedHackingEvent?.RemoveListener(this);

    static int PopularityOf(TrendName trend) => Tables?.TrendData.GetByTrend(trend)?.GetPopularity() ?? int.MinValue;

    void ExplainSpentChips() => spentNote.OrNull()?.SetActive(Chips.Any(chip => chip.IsSpent));

    void Sort()
    {
        int place = 0;
        foreach (var chip in Chips.OrderByDescending(chip => chip.TrendPopularity).ToArray())
            chip.Object.SiblingIndex = place++;
    }
}
