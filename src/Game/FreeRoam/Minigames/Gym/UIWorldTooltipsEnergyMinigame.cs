using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Particles;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.FreeRoam;

/// <summary>Floats beside whoever exercises: the bar to fill, and how many exercises are done of those that raise the energy.</summary>
public sealed class UIWorldTooltipsEnergyMinigame : UIWorldTooltipsBase
{
    /// <summary>What is called out, each up to a height of the bar.</summary>
    static readonly (float UpTo, LocaleKey Words)[] cheers =
    [
        (0.2f, LocaleKey.Parse("_ui_gym_cheer_sinking")),
        (0.55f, LocaleKey.Parse("_ui_gym_go")),
        (0.8f, LocaleKey.Parse("_ui_gym_cheer_half")),
        (1, LocaleKey.Parse("_ui_gym_cheer_nearly")),
    ];

    int stage = 1;

    [Authored]
    Bar timeSlider = null!,
        energySlider = null!;

    [Authored]
    Label title = null!,
        count = null!;

    /// <summary>Jumps with each tap.</summary>
    [Authored]
    SceneObject m_iconPad = null!;

    [Authored]
    AreaParticles sweat = null!,
        sparks = null!;

    /// <summary>Also says that no more energy can be won, to whoever has the most there is.</summary>
    public void ShowExercises(int done, int needed)
    {
        bool canGrow = DataManager.get.energy is var energy && energy.GetCurrentMaxEnergy < energy.MaxEnergy;
        energySlider.Object.SetActive(canGrow);
        energySlider.Value = (float)done / needed;
        count.Text = LocaleManager.getLiteral(
            canGrow ? "_ui_gym_count" : "_ui_gym_fittest",
            LocaleManager.formatNumber(done),
            LocaleManager.formatNumber(needed)
        );
    }

    public void SetExerciseValue(float value) => timeSlider.Value = value;

    public void Cheer(float value)
    {
        // The bar sinks between two taps, and the words must not flicker with it.
        const float Slack = 0.08f;
        int reached = Array.FindIndex(cheers, cheer => value <= cheer.UpTo);
        if (reached == stage || (reached < stage && value > cheers[reached].UpTo - Slack))
            return;
        stage = reached;
        title.Text = cheers[stage].Words.locale;
        Tween.KillAll(title.Object, complete: true);
        title.Object.PunchScale(0.25f, new(0.15f, 0.15f, 0));
    }

    public void ActivePulse()
    {
        sweat.Play();
        Tween.KillAll(m_iconPad, complete: true);
        m_iconPad.PunchScale(0.15f, new(0.3f, 0.3f, 0));
    }

    public void ShowResult(bool success)
    {
        title.Text = LocaleManager.getLiteral(success ? "_ui_gym_done" : "_ui_gym_failed");
        timeSlider.Colour = success ? Theme.Teal : Theme.Faded;
        if (success)
            sparks.Play();
    }
}
