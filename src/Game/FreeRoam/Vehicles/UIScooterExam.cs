using Clipcaster.Engine.Interface;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Input;
using Clipcaster.Game.Logic;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.FreeRoam;

/// <summary>Stands in for the HUD during the scooter exam: which ring is next, and the key that gets off.</summary>
public sealed class UIScooterExam : Component, IChecked
{
    [Authored]
    MissionLogic mission = null!;

    /// <summary>From this step of the mission on, each is a ring.</summary>
    [Authored]
    string firstRing = "";

    /// <summary>An icon for each ring.</summary>
    [Authored]
    SceneObject rings = null!;

    [Authored]
    Label count = null!;

    /// <summary>Leads to the next ring, since the first lies out of sight of both scooter stands.</summary>
    [Authored]
    UIWorldTooltipsArrow arrow = null!;

    [Authored]
    UICommonShortcuts shortcuts = null!;

    int? shown;

    public void OfferGettingOff(Action getOff) => shortcuts.ShowShortcut(InputManager.inputs.Walking.Unequip, "_ui_scooter_get_off", getOff);

    public string? FindProblem() => mission.FindStepProblem(firstRing);

    protected override void WhenEnabled() => PlayerManager.get.Interactor!.IsBusy = true;

    protected override void WhenDisabled() => PlayerManager.get.OrNull()?.Interactor?.IsBusy = false;

    protected override void EachFrame()
    {
        if (MissionManager.get.GetOpenMissionByName(mission.Name) is not { } exam)
            return;
        int passed = exam.value - exam.FindStep(firstRing);
        if (passed == shown)
            return;
        if (shown != null)
            SoundManager.get.PlaySound("gain", pitch: 0.9f + 0.1f * passed);
        shown = passed;
        arrow.SetTooltip(Host.Scenes.FindAll<MissionFind>().Find(ring => ring.IsSought)?.Object);
        count.Text = LocaleManager.getLiteral(
            "_ui_scooter_exam_ring",
            LocaleManager.formatNumber(passed + 1),
            LocaleManager.formatNumber(rings.Children.Count)
        );
        foreach (var (index, ring) in rings.Children.Index())
            ring.Get<Icon>()!.Colour =
                index < passed ? Theme.Teal
                : index == passed ? Theme.Sun
                : Theme.Faded;
    }
}
