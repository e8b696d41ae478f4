using Clipcaster.Engine.Interface;
using Clipcaster.Game.Input;
using Clipcaster.Game.Logic;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Missions;

/// <summary>The mission log: a tab for each kind, what a mission asks and pays, and which ones the HUD follows.</summary>
public sealed class UIQuests : UIScreen
{
    static readonly MissionType[] tabs = [MissionType.Main, MissionType.Secondary, MissionType.Order, MissionType.Friendship];

    readonly List<UIQuestsItem> entries = [];

    [Authored]
    UICommonTopNavigation m_topNavigation = null!;

    /// <summary>The dot on each tab that has something new.</summary>
    [Authored]
    List<SceneObject> topNavig_newMission = [];

    [Authored]
    UICommonShortcuts m_shortcuts = null!;

    [Authored]
    Label _textTrackingQuests = null!;

    /// <summary>The notes that a tab has nothing open, for the story's tab and for the others.</summary>
    [Authored]
    SceneObject m_noMainMissionsTitle = null!,
        m_noMissionsTitle = null!;

    /// <summary>After it the story has nothing more to come.</summary>
    [Authored]
    MissionLogic finalMission = null!;

    /// <summary>The lists of open and finished missions. Only the story's tab shows finished ones.</summary>
    [Authored]
    SceneObject m_anchorInProgressQuest = null!,
        m_anchorCompletedQuest = null!;

    [Authored]
    Template m_questItem = null!;

    [Authored]
    UIQuestInformation m_questInformation = null!;

    UIQuestsItem? selected;

    static MissionManager Missions => MissionManager.get;

    protected override void WhenStarted()
    {
        if (Missions.IsCompletedMission(finalMission))
            m_noMainMissionsTitle.GetInChildren<LocaleTextReplacer>(includeInactive: true)!.SetLocale("_ui_quest_story_told");
        if (!Missions.Opened.Any(mission => Missions.CanMissionBeTrackedManually(mission) && !mission.missionState!.mission_seen))
            NotificationManager.get.RemoveNotificationQueue(NotificationQueueType.NotificationApp, AppNews.IsFor(MissionStates.Log), removedCallback: false);
        m_topNavigation.selectedToggleChanged += tab => Load(tabs[tab], null);
        m_shortcuts.ShowShortcut(InputManager.inputs.UI.CancelClick, "_ui_shortcuts_back", OnDoCancelAction);

        var wanted = UIQuestsData.Take();
        int first = Math.Max(0, Array.IndexOf(tabs, wanted?.missionType ?? MissionType.Main));
        m_topNavigation.SetSelectedIndex(first, isInit: true);
        Load(tabs[first], wanted);
    }

    void Load(MissionType type, MissionLogic? wanted)
    {
        entries.ForEach(entry => entry.Object.Destroy());
        entries.Clear();
        var open = Missions.GetOpenedMissions(type);
        var done = type == MissionType.Main ? Missions.GetClosedMissions(type) : [];
        List(open.OrderByDescending(mission => mission.missionState!.date_created), m_anchorInProgressQuest);
        List(done.OrderByDescending(mission => mission.missionState!.date_completed), m_anchorCompletedQuest);
        m_anchorInProgressQuest.SetActive(open.Count > 0);
        m_anchorCompletedQuest.SetActive(done.Count > 0);
        m_noMainMissionsTitle.SetActive(open.Count == 0 && type == MissionType.Main);
        m_noMissionsTitle.SetActive(open.Count == 0 && type != MissionType.Main);

        Select(entries.Find(entry => entry.Mission == wanted) ?? entries.FirstOrDefault());
        SetFirstSelected(selected?.Object, forceSelection_keyboard: true);
    }

    void List(IEnumerable<MissionLogic> missions, SceneObject list)
    {
        foreach (var mission in missions)
        {
            var entry = m_questItem.Instantiate<UIQuestsItem>(list)!;
            // A press only shows what it is about: who looks up the next step would otherwise lose it from the HUD.
            entry.Initialize(mission, () => Select(entry), onClick: null);
            entries.Add(entry);
        }
    }

    void Select(UIQuestsItem? entry)
    {
        selected = entry;
        m_questInformation.Object.SetActive(entry != null);
        if (entry != null)
        {
            Missions.MarkSeen(entry.Mission.missionState!);
            m_questInformation.UpdateInformation(entry.Mission);
        }
        Refresh();
    }

    void ToggleTracking(UIQuestsItem entry)
    {
        if (entry.Mission.missionState is not { complete: false } state)
            return;
        if (!Missions.SetTrackingMission(entry.Mission, !state.tracking, Missions.CanMissionBeTrackedManually))
            NotificationManager.get.AddError(
                LocaleManager.getLiteral("_ui_quest_max_tracking_alert", LocaleManager.formatNumber(MissionManager.MAX_QUEST_TRACKING))
            );
        state.tracked_by_hand = state.tracking;
        Select(entry);
    }

    void Refresh()
    {
        entries.ForEach(entry => entry.Refresh(isChosen: entry == selected));
        foreach (var (type, dot) in tabs.Zip(topNavig_newMission))
            dot.SetActive(Missions.GetOpenedMissions(type).Exists(mission => !mission.missionState!.mission_seen));
        _textTrackingQuests.Text = $"{Missions.GetTrackedMissions().Count}/{MissionManager.MAX_QUEST_TRACKING}";

        var follow = InputManager.inputs.UI.AlternateButton2;
        m_shortcuts.HideShortcut(follow);
        if (selected is { Mission.missionState: { complete: false } state } entry)
            m_shortcuts.ShowShortcut(follow, state.tracking ? "_ui_quest_untracking" : "_ui_quest_tracking", () => ToggleTracking(entry));
    }
}
