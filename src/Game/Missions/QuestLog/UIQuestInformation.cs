using Clipcaster.Engine.Interface;
using Clipcaster.Game.Career;
using Clipcaster.Game.Channels;
using Clipcaster.Game.Logic;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Missions;

/// <summary>All about one mission: who wants what, where, until when, and what it pays. A line that has nothing to say is hidden.</summary>
public sealed class UIQuestInformation : Component
{
    [Authored]
    Label m_questTitle = null!,
        m_questDescription = null!,
        whoText = null!;

    /// <summary>The giver's face, or else the tile of the mission's kind.</summary>
    [Authored]
    Picture m_friendship_npc_image = null!;

    [Authored]
    MissionLook look = null!;

    [Authored]
    Caption stepLine = null!,
        placeLine = null!,
        progressLine = null!,
        timeLine = null!;

    [Authored]
    Bar progressSlider = null!,
        timeSlider = null!;

    [Authored]
    UICommonTrendingPanel m_trendsPanel = null!;

    [Authored]
    SceneObject m_reward_GO = null!,
        m_questObjectiveRewardsTrans = null!;

    [Authored]
    UINetworkOrdersReward moneyBox = null!,
        m_reward_bonus_box = null!;

    [Authored]
    Template m_questObjectiveRewardsBoxItem = null!;

    public void UpdateInformation(MissionLogic mission)
    {
        var state = mission.missionState!;
        m_questTitle.Text = mission.GetTitle();
        m_questDescription.Text = mission.GetDescription();
        if (mission is OrderLogic { IsNDA: true })
            m_questDescription.Text += " " + LocaleManager.getLiteral("_quest_promo_nda");
        if (!state.complete && AdviceOn(mission) is { } advice)
            m_questDescription.Text += " " + LocaleManager.getLiteral(advice);
        ShowGiver(mission);
        Show(stepLine, state.complete || mission.CurrentStep == null ? null : mission.GetNextStep());
        Show(placeLine, state.complete ? null : Whereabouts(mission));

        int goal = mission.GetGoal();
        int value = state.complete ? goal : Math.Min(state.value, goal);
        Show(progressLine, mission.IsCounted ? $"{LocaleManager.formatNumber(value)}/{LocaleManager.formatNumber(goal)}" : null);
        progressSlider.Value = goal > 0 ? (float)value / goal : 0;

        ShowTime(mission, state);
        m_trendsPanel.ClearTrends();
        m_trendsPanel.Object.SetActive(mission is OrderLogic { trendsRequired.Count: > 0 });
        m_trendsPanel.AddTrends((mission as OrderLogic)?.trendsRequired);
        ShowRewards(mission);
    }

    static void Show(Caption line, string? text)
    {
        line.Object.SetActive(!string.IsNullOrEmpty(text));
        line.Text = text;
    }

    static TrendData? TrendOf(MissionLogic mission) =>
        mission is OrderLogic { trendsRequired: [var first, ..] } ? DataManager.get.db.TrendData.GetByTrend(first) : null;

    /// <summary>The key of a text on how to get its trend into a video or a stream.</summary>
    static string? AdviceOn(MissionLogic mission) =>
        TrendOf(mission) switch
        {
            { capturable: true } when mission is VideoRequestLogic { channelType: ChannelType.streemo } => "_order_photo_counts_live",
            { capturable: true } => "_order_photo_counts",
            { type: TrendType.Item } => "_order_game_counts",
            _ => null,
        };

    /// <summary>Where to go and whether that is any use now; for an order, also what kind of thing its trend is.</summary>
    static string Whereabouts(MissionLogic mission)
    {
        var trend = TrendOf(mission);
        var spot = MissionPlaces.SpotOf(mission) is not EMapSpot.None and var own ? own : trend?.map_spot ?? EMapSpot.None;
        string? place = DataManager.get.db.WorldMapSpot.GetByID(spot)?.locale_name;
        string?[] keys = trend != null && place == null ? ["_order_anywhere"] : [trend?.GetCategoryName(), place];
        string? obstacle = MissionPlaces.WhyNotNow(mission);
        var parts = keys.OfType<string>()
            .Select(key => LocaleManager.getLiteral(key))
            .Where(part => obstacle?.Contains(part, StringComparison.Ordinal) != true);
        return string.Join(" · ", obstacle == null ? parts : parts.Append(obstacle));
    }

    void ShowGiver(MissionLogic mission)
    {
        var giver = (mission as NPCMissionLogic)?.clipcasterGiver ?? (mission as OrderLogic)?.Applicant ?? ClipcasterID.None;
        var brand = (mission as PromotionLogic)?.BrandIdReward ?? BrandID.None;
        string kind = MissionLook.NameOf(mission.missionType);
        look.Show(mission.missionType);
        string? name =
            giver != ClipcasterID.None ? DataManager.get.db.Clipcaster.GetClipcasterName(giver) : DataManager.get.db.Brand.GetByID(brand)?.brand_name;
        whoText.Text = name == null ? kind : $"{kind} · {LocaleManager.getLiteral(name)}";
        m_friendship_npc_image.Object.SetActive(name != null);
        if (name != null)
            m_friendship_npc_image.Sprite =
                giver != ClipcasterID.None
                    ? IconsManager.get.GetClipcasterIcon(giver, m_friendship_npc_image)
                    : IconsManager.get.GetBrandIcon(brand, m_friendship_npc_image);
    }

    void ShowTime(MissionLogic mission, MissionState state)
    {
        float now = TimeManager.get.Time.Value;
        // An order on offer has no date yet, and tells how long it would have from now.
        bool isOffer = state.date_expiry <= 0;
        float expiry = isOffer ? MathF.Floor(now) + MissionManager.TimeLimit(mission.CompletionTime) : state.date_expiry;
        bool isTimed = !state.complete && (!isOffer || mission.CompletionTime > 0);
        Show(timeLine, isTimed ? GameDateTime.TimeToHoursAndMinutes(MathF.Max(0, expiry - now)) : null);
        timeSlider.Value = isOffer ? 1 : state.ShareOfTimeLeft(now);
    }

    void ShowRewards(MissionLogic mission)
    {
        m_reward_GO.SetActive(mission.PromisedMoney > 0 || mission.ItemsReward.Count > 0);
        moneyBox.Show(mission.PromisedMoney);
        m_reward_bonus_box.Show((mission as OrderLogic)?.GetBonusMoneyReward() ?? 0);
        foreach (var old in m_questObjectiveRewardsTrans.GetAllInChildren<UIQuestsRewardBoxItem>(includeInactive: true))
            old.Object.Destroy();
        foreach (var item in mission.ItemsReward)
            m_questObjectiveRewardsBoxItem.Instantiate<UIQuestsRewardBoxItem>(m_questObjectiveRewardsTrans)!.SetValue(item);
    }
}
