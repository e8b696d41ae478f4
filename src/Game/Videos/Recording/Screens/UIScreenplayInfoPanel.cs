using Clipcaster.Engine.Interface;
using Clipcaster.Game.Channels;
using Clipcaster.Game.Ui;
using SkiaSharp;

namespace Clipcaster.Game.Videos;

/// <summary>A screenplay to choose: its level, its goals and what it costs; or why it cannot be chosen.</summary>
public sealed class UIScreenplayInfoPanel : Component
{
    /// <summary>A stream takes its energy bit by bit, so this share of its cost is shown.</summary>
    const float StreamShare = 0.1f;

    [Authored]
    Picture m_screenplayIcon = null!;

    [Authored]
    Label m_nameText = null!;

    [Authored]
    Label m_levelText = null!;

    /// <summary>That of the screenplay itself, and how popular it is today.</summary>
    [Authored]
    UICommonTrendingPanelTrend m_trend = null!;

    [Authored]
    SceneObject _blockedGO = null!;

    [Authored]
    SceneObject m_panelStats = null!;

    [Authored]
    UIMoodRow goals = null!;

    [Authored]
    SceneObject m_timerBox = null!;

    [Authored]
    Label m_timerText = null!;

    [Authored]
    Label m_energyText = null!;

    [Authored]
    Picture m_subsEngagementIcon = null!;

    /// <summary>Tells how often the item must have been filmed before.</summary>
    [Authored]
    Label m_numRequiredText = null!;

    [Authored]
    SceneObject bonuses = null!;

    [Authored]
    Template tierTemplate = null!;

    Action<Screenplay, bool>? onClick;
    Action<Screenplay>? onFocus;
    bool hasEnergy;

    public Screenplay Screenplay { get; private set; } = null!;

    public static string NameOf(ScreenplayLevel level) => $"{LocaleManager.getLiteral("_common_level")} {level.level}";

    public static int EnergyShownFor(Screenplay screenplay) =>
        EnergyDataManager.IsFree
            ? 0
            : Math.Max(1, (int)MathF.Round(screenplay.CurrentLevel!.GetEnergyCost() * (UIDronPreparationPanel.IsStreaming ? StreamShare : 1)));

    /// <param name="click">Told whether the player has the energy.</param>
    public void Init(
        Screenplay screenplay,
        bool isDiscovered,
        Action<Screenplay, bool> click,
        Action<Screenplay> focus,
        int numItemUses,
        bool ignoreScreenplayRequeriments
    )
    {
        bool numVideosOk = ignoreScreenplayRequeriments || screenplay.ValidItemUses(numItemUses);
        (Screenplay, onClick, onFocus) = (screenplay, isDiscovered && numVideosOk ? click : null, focus);
        Object.Name = screenplay.Name;
        m_screenplayIcon.Sprite = screenplay.icon;
        m_screenplayIcon.Colour = SKColors.White.WithAlpha(isDiscovered ? byte.MaxValue : (byte)90);
        (m_nameText.Text, m_nameText.Quiet) = (screenplay.screenplayName.locale, !isDiscovered);
        m_levelText.Text = LocaleManager.getLiteral(Gates.SkillsApp.IsSet ? "_ui_screenplay_learn_in_skills" : "_ui_screenplay_not_discovered");
        _blockedGO.SetActive(onClick == null);
        m_panelStats.SetActive(isDiscovered);
        m_trend.Object.SetActive(isDiscovered);
        m_numRequiredText.Object.SetActive(isDiscovered && !numVideosOk);
        m_numRequiredText.Text = LocaleManager.getLiteral("_ui_screenplay_needs_uses", screenplay.GetRequiredItemUses());
        if (!isDiscovered)
            return;
        m_trend.SetTrend(screenplay.trend, show_combo: true, forced_popularity: -1, showCapturedAsWasted: true);
        ShowLevel(screenplay.CurrentLevel!);
        foreach (var bonus in DataManager.get.ScreenplayTrees.GetBonusTiers(screenplay))
            tierTemplate.Instantiate<UIScreenplayInfoPanelTier>(bonuses)!.Init(bonus.IsUnlocked, bonus.Description, bonus.Icon);
    }

    public void OnClick() => onClick?.Invoke(Screenplay, hasEnergy);

    public void OnFocus() => onFocus?.Invoke(Screenplay);

    void ShowLevel(ScreenplayLevel level)
    {
        bool isStreaming = UIDronPreparationPanel.IsStreaming;
        hasEnergy = Screenplay.HasEnergy;
        m_levelText.Text = NameOf(level);
        if (Screenplay.channelType == ChannelType.vidora)
            m_levelText.Text += $" · {LocaleManager.getLiteral("_ui_profile_scripts_clips_title")} {level.nReactEvts}";
        goals.ShowMoods(level.emojisAmount.Select(goal => goal.emoji));
        m_timerBox.SetActive(!isStreaming && GameStateCaptureVideoPoses.TakesTime);
        m_timerText.Text = LocaleManager.formatNumber(level.timeCostHr) + "h";
        m_energyText.Text = EnergyDataManager.IsFree
            ? LocaleManager.getLiteral("_ui_vod_free")
            : (isStreaming ? "~" : "") + LocaleManager.formatNumber(EnergyShownFor(Screenplay));
        m_energyText.Colour = hasEnergy ? null : Theme.CoralDeep;
        // The first two engagement icons are the displeased faces.
        m_subsEngagementIcon.Sprite = IconsManager.get.GetSubscribersEngagementIcon((int)level.subsEngagement + 2);
    }
}
