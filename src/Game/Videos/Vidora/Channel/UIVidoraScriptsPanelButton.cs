using Clipcaster.Engine.Interface;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>How far the player has come with a screenplay, and on which days its audience is largest.</summary>
public sealed class UIVidoraScriptsPanelButton : Component
{
    [Authored]
    SceneObject _panelUnknown = null!,
        panelKnown = null!;

    [Authored]
    Picture icon = null!;

    [Authored]
    Label m_name = null!,
        m_level = null!,
        m_highPopularity = null!;

    [Authored]
    UICommonTrendingPanel m_trendPanel = null!;

    public static bool IsKnown(Screenplay screenplay) =>
        screenplay.discoveryType != ScreenplayDiscoveryType.NeedsLearning || DataManager.get.db.ScreenplayDiscovery.GetByID(screenplay.Name) != null;

    public void Init(Screenplay screenplay)
    {
        _panelUnknown.SetActive(!IsKnown(screenplay));
        panelKnown.SetActive(IsKnown(screenplay));
        if (!IsKnown(screenplay))
            return;
        int made = DataManager.get.db.ScreenplayDiscovery.GetByID(screenplay.Name)?.num_videos_total ?? 0;
        icon.Sprite = screenplay.icon;
        m_name.Text = LocaleManager.getLiteral(screenplay.screenplayName.key);
        m_level.Text = LocaleManager.getLiteral(
            "_ui_vidora_script_level",
            LocaleManager.formatNumber(screenplay.CurrentLevel?.level ?? 1),
            LocaleManager.formatNumber(made)
        );
        var days = screenplay.audienceCalendarsBonus.SelectMany(calendar => calendar.timeFrame.GetDays()).Distinct();
        string names = string.Join(", ", days.Select(day => LocaleManager.getLiteral("_common_day_" + day)));
        m_highPopularity.Text = names == "" ? "" : LocaleManager.getLiteral("_ui_vidora_script_days", names);
        m_trendPanel.AddTrend(screenplay.trend, removeGreys: true);
    }
}
