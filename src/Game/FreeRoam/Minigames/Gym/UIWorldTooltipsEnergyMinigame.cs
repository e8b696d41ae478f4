using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.FreeRoam;

/// <summary>Floats beside whoever exercises: the bar to fill, and how many exercises are done of those that raise the energy.</summary>
public sealed class UIWorldTooltipsEnergyMinigame : UIWorldTooltipsBase
{
    [Authored]
    Bar timeSlider = null!,
        energySlider = null!;

    [Authored]
    Label title = null!,
        count = null!;

    /// <summary>Jumps with each tap.</summary>
    [Authored]
    SceneObject m_iconPad = null!;

    public void ShowExercises(int done, int needed)
    {
        energySlider.Value = (float)done / needed;
        count.Text = LocaleManager.getLiteral("_ui_gym_count", LocaleManager.formatNumber(done), LocaleManager.formatNumber(needed));
    }

    public void SetExerciseValue(float value) => timeSlider.Value = value;

    public void ActivePulse()
    {
        Tween.KillAll(m_iconPad, complete: true);
        m_iconPad.PunchScale(0.15f, new(0.3f, 0.3f, 0));
    }

    public void ShowResult(bool success)
    {
        title.Text = LocaleManager.getLiteral(success ? "_ui_gym_done" : "_ui_gym_failed");
        timeSlider.Colour = success ? Theme.Teal : Theme.Faded;
    }
}
