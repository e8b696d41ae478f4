using Clipcaster.Engine.Input;
using Clipcaster.Game.Input;
using Clipcaster.Game.Logic;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.FreeRoam;

/// <summary>The missions that the player follows, a box each, and the fanfares with which missions begin and end.</summary>
public sealed class UIHUDQuests : Component, INotificationWidget
{
    readonly List<UIHUDQuestsBox> _boxes = [];

    [Authored]
    SceneObject m_anchor = null!;

    [Authored]
    Template m_questBox = null!;

    [Authored]
    UIHUDInvitation invitation = null!;

    [Authored]
    UIHUDQuestsAnnouncement _startedQuest = null!,
        _successQuest = null!,
        _failedQuest = null!;

    /// <summary>The newest mission, at which the key opens the log.</summary>
    UIHUDQuestsBox? lastMission;

    /// <summary>Makes the boxes anew, the story's on top. Content binds this to the start and the end of a mission.</summary>
    public void Initialize()
    {
        _boxes.ForEach(box => box.Object.Destroy());
        _boxes.Clear();
        foreach (var mission in MissionManager.get.GetTrackedMissions().OrderBy(mission => mission.missionType != MissionType.Main))
        {
            _boxes.Add(m_questBox.Instantiate<UIHUDQuestsBox>(m_anchor)!);
            _boxes[^1].Initialize(mission);
        }
        bool isFull = _boxes.Count == MissionManager.MAX_QUEST_TRACKING;
        if (isFull)
            _boxes.ForEach(box => box.MakeRoom());
        invitation.PutLast(isFull);
        lastMission = _boxes.MaxBy(box => box.mission.missionState!.date_created);
        lastMission?.ShowShortcut();
    }

    public void ShowNotification(Notification notification, Action onComplete)
    {
        var news = MissionNews.Of(notification);
        var state = news.State;
        var mission = MissionManager.get.FindMission(state);
        bool isStart = notification.notification_queue == NotificationQueueType.StartedQuest;
        // That a mission has begun is no news once it is over.
        if (state == null || mission == null || (isStart && state.complete))
        {
            Seen();
            onComplete();
            return;
        }
        var announcement =
            isStart ? _startedQuest
            : state.successful ? _successQuest
            : _failedQuest;
        announcement.StartAnnouncement(mission.missionType, mission.GetTitle(), Seen, onComplete);

        void Seen() => NotificationManager.get.RemoveNotification(notification, removedCallback: false);
    }

    protected override void WhenEnabled()
    {
        // The HUD is made before a game is loaded, and also in the main menu, where there is none.
        Initialize();
        InputManager.get.RegisterInputAction(InputManager.inputs.Walking.OpenMission, OpenMission);
    }

    protected override void WhenDisabled() => InputManager.get.OrNull()?.RemoveInputAction(InputManager.inputs.Walking.OpenMission, OpenMission);

    void OpenMission(InputContext context) => UIHUDQuestsBox.OpenMission(lastMission?.mission);
}
