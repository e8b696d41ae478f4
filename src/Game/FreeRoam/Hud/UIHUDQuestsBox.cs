using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Input;
using Clipcaster.Game.Logic;
using Clipcaster.Game.Missions;
using Clipcaster.Game.World;

namespace Clipcaster.Game.FreeRoam;

/// <summary>One mission on the HUD: its title, what to do next, how far it is and how long there is left.</summary>
public sealed class UIHUDQuestsBox : Component, IGameEventListener
{
    /// <summary>No event tells that somebody has gone indoors or a shop has opened, so it looks again.</summary>
    const float SecondsBetweenLooks = 2;

    const float CrowdedFontSize = 14;

    [Authored]
    Label m_title = null!,
        step = null!,
        m_progress = null!,
        m_timeLeft = null!;

    [Authored]
    MissionLook look = null!;

    [Authored]
    Bar _sliderProgress = null!,
        timeSlider = null!;

    /// <summary>The lines of the count and of the time, for missions that have them.</summary>
    [Authored]
    SceneObject progressLine = null!,
        timeLine = null!;

    [Authored]
    SceneObject _newMissionIcon = null!,
        _lastMissionShortcutIcon = null!;

    /// <summary>Marks the mission to which the arrow in the world leads.</summary>
    [Authored]
    SceneObject followedIcon = null!;

    /// <summary>Says that a door is shut or somebody is away.</summary>
    [Authored]
    Label obstacle = null!;

    int minutesShown = -1;
    float untilNextLook;
    (int Value, int Goal, EMapSpot Spot, Obstacle? Obstacle, bool IsAsUsual)? shownFor;

    public MissionLogic mission { get; private set; } = null!;

    /// <summary>Everything that can change the texts of the box while the player walks about.</summary>
    (int, int, EMapSpot, Obstacle?, bool) Facts =>
        (mission.value, mission.GetGoal(), MissionPlaces.SpotOf(mission), MissionPlaces.FindObstacle(mission), MissionPlaces.IsAsUsual(mission));

    /// <summary>Opens the log, unless the player's hands are busy.</summary>
    public static void OpenMission(MissionLogic? mission)
    {
        if (FreeRoamWays.AreHandsFree)
            UIQuestsData.OpenLog(mission);
    }

    public void Initialize(MissionLogic shown)
    {
        mission = shown;
        m_title.Text = LocaleManager.StripTags(mission.GetTitle());
        look.Show(mission.missionType);
        _newMissionIcon.SetActive(!mission.missionState!.mission_seen);
        timeLine.SetActive(mission.missionState.date_expiry > 0);
        ShowProgress();
    }

    /// <summary>Takes less height, so that a full column ends above the messages.</summary>
    public void MakeRoom() => step.FontSize = CrowdedFontSize;

    public void ShowShortcut() => _lastMissionShortcutIcon.SetActive(true);

    public void OnClick() => OpenMission(mission);

    /// <summary>Content binds this to the progress of missions.</summary>
    public void UpdateMission(GameEventData data)
    {
        if (data is not MissionEventData update || update.mission != mission)
            return;
        ShowProgress();
        Object.LocalScale = new Vector3(1.06f);
        Object.ScaleTo(Vector3.One, 0.25f);
    }

    /// <summary>The player has taken up another device, and the step may name its keys or buttons.</summary>
    public void OnBroadcast(GameEventData data) => ShowProgress();

    protected override void WhenEnabled()
    {
        (shownFor, untilNextLook) = (null, 0);
        InputManager.get.currentDeviceChanged?.AddListener(this);
    }

    protected override void WhenDisabled() => InputManager.get.OrNull()?.currentDeviceChanged?.RemoveListener(this);

    protected override void EachFrame()
    {
        bool isFollowed = Object.GetInParents<MissionSignpost>()?.Followed == mission;
        if (followedIcon.ActiveSelf != isFollowed)
            followedIcon.SetActive(isFollowed);
        if ((untilNextLook -= Host.Clock.Delta) <= 0)
        {
            untilNextLook = SecondsBetweenLooks;
            if (shownFor != Facts)
                ShowProgress();
        }
        if (mission.missionState is not { date_expiry: > 0, complete: false } state)
            return;
        float left = MathF.Max(0, state.date_expiry - TimeManager.get.Time.Value);
        int minutes = (int)MathF.Ceiling(GameDateTime.TimeToMinutes(left));
        if (minutes == minutesShown)
            return;
        minutesShown = minutes;
        m_timeLeft.Text = GameDateTime.TimeToHoursAndMinutesSimplified(left);
        timeSlider.Value = state.ShareOfTimeLeft(TimeManager.get.Time.Value);
        // The mission manager ends missions only once an hour, so the box asks it to look now.
        if (left == 0)
            MissionManager.get.CheckMissionStatus();
    }

    void ShowProgress()
    {
        shownFor = Facts;
        int goal = mission.GetGoal();
        // The colours of trends are meant for paper, and cannot be read on glass.
        step.Text = LocaleManager.StripColours(mission.GetNextStep());
        obstacle.Text = MissionPlaces.WhyNotNow(mission) ?? "";
        obstacle.Object.SetActive(obstacle.Text != "");
        progressLine.SetActive(mission.IsCounted);
        m_progress.Text = $"{LocaleManager.formatCount(mission.value)}/{LocaleManager.formatCount(goal)}";
        _sliderProgress.Value = goal > 0 ? Math.Clamp((float)mission.value / goal, 0, 1) : 0;
    }
}
