using System.Text;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Trends;

namespace Clipcaster.Game.Ui;

/// <summary>
/// One trend as a chip: icon and hashtag on the colour of its popularity, with marks for what the player has made of it
/// today.
/// </summary>
public class UICommonTrendingPanelTrend : Component
{
    const string KEY_APPEND = " + ";
    const string KEY_SLASH = " / ";
    const string Hacked = "H4CK3D";
    const byte Faded = 184;

    readonly HashSet<CanvasGroup> faded = [];
    string originalName = "";
    bool showingInfo;
    bool showCombo;

    [Authored]
    protected Label m_name = null!;

    /// <summary>What kind of thing it is, and where.</summary>
    [Authored]
    Label? m_info;

    [Authored]
    protected Panel? background;

    /// <summary>Tell the popularity to whoever does not see the colour.</summary>
    [Authored]
    TrendBars? bars;

    [Authored]
    Picture icon = null!;

    /// <summary>It can be photographed and has not been today; it has been; the photo was used in a video.</summary>
    [Authored]
    SceneObject? bufoActive,
        bufoUsed,
        bufoWasted;

    [Authored]
    Icon? wastedImage;

    /// <summary>The mark that somebody has posted about the trend.</summary>
    [Authored]
    SceneObject? glimmoInfo;

    /// <summary>The colour it shows; 0 until it shows a trend.</summary>
    public int TrendPopularity { get; protected set; }
    public TrendData? Data { get; private set; }

    /// <summary>Whether it shows that the trend was in a video today, and would earn more if it had not been.</summary>
    public bool IsSpent { get; private set; }

    public virtual TrendName GetTrend() => Data?.trend ?? TrendName.None;

    internal bool IsCapturable => bufoActive is { ActiveSelf: true } || bufoUsed is { ActiveSelf: true };
    internal bool HasGlimmoIcon => glimmoInfo is { ActiveSelf: true };

    protected static DataManager Game => DataManager.get;

    static bool IsHacked => Game.hackerEffects.currentHackerEffect == HackerEffect.HackedTrends;

    /// <summary>Fills the chip and answers its colour.</summary>
    public virtual int SetTrend(TrendName trendId, bool show_combo, int forced_popularity, bool showCapturedAsWasted)
    {
        TrendPopularity = 0;
        showCombo = show_combo;
        Data = Find(trendId);
        if (Data is not { } trend)
            return 0;
        // A card or a spot in the world shows one trend after another on the same chip.
        foreach (var part in faded)
            part.OrNull()?.Alpha = 1;
        faded.Clear();
        showingInfo = false;
        RefreshTrendText();
        Paint(forced_popularity >= 0 ? forced_popularity : trend.GetPopularity(show_combo));
        ShowCapture(trend, showCapturedAsWasted);
        ShowInfo(trend);
        glimmoInfo.OrNull()?.SetActive(Gates.SocivaApp.IsSet && trend.HasPost());
        return TrendPopularity;
    }

    /// <summary>Shows a trend with a popularity other than today's.</summary>
    public void SetCustomTrend(TrendData trendData, TrendPopularity trendPopularity)
    {
        Data = trendData;
        ShowIcon();
        m_name.Text = IsHacked ? Hacked : trendData.GetHashtag();
        Paint((int)trendPopularity);
    }

    public void RefreshTrendText()
    {
        if (Data is not { } trend)
            return;
        ShowIcon();
        var name = trend.GetHashtag();
        if (!showCombo && trend.GetVariation() is { combo_trend: not TrendName.None } variation && Find(variation.combo_trend) is { } combo)
            name += KEY_APPEND + combo.GetTrendLiteral();
        m_name.Text = IsHacked ? Hacked : name;
    }

    /// <summary>Swaps the hashtag for the kind of trend, and back.</summary>
    public void ToggleTrendInfo()
    {
        if (Data == null)
            return;
        if (!showingInfo)
            originalName = m_name.Text;
        m_name.Text = showingInfo ? originalName : LocaleManager.getLiteral(Data.GetCategoryName());
        showingInfo = !showingInfo;
    }

    /// <summary>Marks the trend as published today, so that it earns nothing more.</summary>
    public void SetTrendTextAsWasted()
    {
        Fade(m_name);
        Fade(icon);
        Fade(bars);
        if (background.Exists())
            background.Colour = background.Colour?.WithAlpha(Faded);
    }

    public void SetCapturedTrendUsedOnVideo()
    {
        bufoActive.OrNull()?.SetActive(false);
        bufoUsed.OrNull()?.SetActive(false);
        bufoWasted.OrNull()?.SetActive(true);
    }

    public void SetGlimmoIconFaded() => Fade(glimmoInfo.OrNull()?.Get<Graphic>());

    public void SetWastedIconFaded() => Fade(wastedImage);

    protected static TrendData? Find(TrendName trend) => Game.db.TrendData.GetByTrend(trend);

    protected void Paint(int popularity)
    {
        TrendPopularity = TrendColours.IndexOf(popularity);
        if (bars.Exists())
            bars.Popularity = TrendRatingDAO.GradeOf(TrendPopularity);
        if (background.Exists() && TrendColours.Of(TrendPopularity) is { } colour)
            background.Colour = colour;
    }

    /// <summary>Half as strong, whatever colour it has or takes from its ground.</summary>
    void Fade(Graphic? graphic)
    {
        if (!graphic.Exists())
            return;
        var part = graphic.Object.GetOrAdd<CanvasGroup>();
        part.Alpha = Faded / 255f;
        faded.Add(part);
    }

    void ShowIcon()
    {
        if (Data != null)
            icon.Sprite = IconsManager.get.GetTrendIcon(Data);
    }

    void ShowCapture(TrendData trend, bool showCapturedAsWasted)
    {
        var trends = Game.trends;
        bool published = trends.HasTrendBeenPublishedToday(trend.trend);
        IsSpent = published && showCapturedAsWasted && TrendPopularity > 0;
        if (bufoActive.Exists() && bufoUsed.Exists() && bufoWasted.Exists())
        {
            bool used = trend.capturable && trends.IsUsedTrendToday(trend.trend) && !IsWanted();
            bufoActive.SetActive(trend.capturable && !used);
            bufoUsed.SetActive(used);
            bufoWasted.SetActive(false);
            if (used && showCapturedAsWasted && trends!.DailytrendsUsedInVideos.Contains(trend.trend))
            {
                SetCapturedTrendUsedOnVideo();
                if (published)
                    SetWastedIconFaded();
            }
            if (used)
                SetGlimmoIconFaded();
        }
        if (!published || !showCapturedAsWasted)
            return;
        SetTrendTextAsWasted();
        SetGlimmoIconFaded();
        if (IsSpent && !IsWanted())
            SetCapturedTrendUsedOnVideo();

        // For a job it can be photographed again.
        bool IsWanted() => trend.capturable && trends.IsWanted(trend.trend);
    }

    void ShowInfo(TrendData trend)
    {
        if (!m_info.Exists())
            return;
        var info = new StringBuilder(LocaleManager.getLiteral(trend.GetCategoryName()));
        if (
            trend.sub_type is TrendSubType.VideoGame or TrendSubType.RetroVideoGame
            && Game.db.ItemData.GetByTrend(trend.trend) is { id_item_required: not "" } game
        )
            info.Append(KEY_SLASH).Append(new ItemID(game.id_item_required).Locale);
        if (trend.map_spot != 0 && Game.db.WorldMapSpot.GetByID(trend.map_spot) is { } spot)
            info.Append(KEY_SLASH).Append(LocaleManager.getLiteral(spot.locale_name));
        m_info.Text = info.ToString();
    }
}
