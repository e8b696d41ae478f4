using Clipcaster.Engine.Interface;
using Clipcaster.Game.Logic;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Missions;

/// <summary>One mission in a list: of the log, or of the day's orders.</summary>
public sealed class UIQuestsItem : Component
{
    [Authored]
    Label _questTitle = null!;

    [Authored]
    MissionLook look = null!;

    [Authored]
    SceneObject _trackedQuestIcon = null!,
        _newMissionIcon = null!,
        doneIcon = null!;

    /// <summary>Marks the one whose details show.</summary>
    [Authored]
    SceneObject _selectedImage = null!;

    public MissionLogic Mission { get; private set; } = null!;

    public void Initialize(MissionLogic mission, Action onSelect, Action? onClick)
    {
        Mission = mission;
        _questTitle.Text = LocaleManager.StripTags(mission.GetTitle());
        look.Show(mission.missionType);
        var button = Get<UIButtonBase>()!;
        button.onEnter.AddListener(onSelect);
        if (onClick != null)
            button.onClick.AddListener(onClick);
    }

    public void Refresh(bool isChosen)
    {
        var state = Mission.missionState!;
        _trackedQuestIcon.SetActive(state.tracking);
        _newMissionIcon.SetActive(!state.mission_seen && MissionManager.get.Opened.Contains(Mission));
        doneIcon.SetActive(state.complete);
        _selectedImage.SetActive(isChosen);
    }
}
