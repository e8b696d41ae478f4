using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Interface;
using SkiaSharp;

namespace Clipcaster.Game.Ui;

/// <summary>
/// The player's energy. The bar is as long as the player's maximum; it can show what an action would cost, and says
/// when there is not enough.
/// </summary>
public sealed class UICommonEnergy : Component
{
    const string NotEnoughKey = "_ui_common_not_energy";
    const float AlertLasts = 2;

    /// <summary>Length of the bar for the lowest and the highest maximum there is.</summary>
    [Authored]
    float MinWidth = 283;

    [Authored]
    float MaxWidth = 566;

    [Authored]
    Slider slider = null!;

    /// <summary>Shows the energy now, while the other shows what an action would leave.</summary>
    [Authored]
    Slider? extraSlider;

    /// <summary>Shown while the player is exhausted.</summary>
    [Authored]
    Entrance? noEnergyAnim;

    [Authored]
    Label? alertText;

    [Authored]
    Bar energyBarImage = null!;

    [Authored]
    SKColor normalEnergyBar = Theme.Sun;

    [Authored]
    SKColor exaustedEnergyBar = Theme.Coral;

    [Authored]
    UICommonNumberUpdater? energyUpdater;

    /// <summary>Seconds for a change as large as the maximum.</summary>
    [Authored]
    float maxAnimDuration = 2;

    float prevEnergy;
    bool isExausted;
    Tween? lerpEnergy;
    FrameTask? hideAlertText;

    public float CurrentEnergySize => GetEnergySize(Energy?.GetCurrentMaxEnergy ?? 0);

    static EnergyDataManager? Energy => DataManager.get is { saveGame: not null } game ? game.energy : null;

    public float GetEnergySize(float energyValue) =>
        Energy is { } energy
            ? MinWidth + (MaxWidth - MinWidth) * Math.Clamp(MathHelpers.SetRange(energyValue, energy.BaseEnergy, energy.MaxEnergy, 0, 1), 0, 1)
            : MinWidth;

    public void SetEnergySize(float width)
    {
        if (Get<Area>() is { } area)
            area.Size = area.Size with { X = width };
    }

    public void SetCurrentEnergySize() => SetEnergySize(CurrentEnergySize);

    public void OnEnergyUpdated(GameEventData? data)
    {
        UpdateEnergy();
        CheckExaustState();
    }

    public void UpdateEnergy()
    {
        if (Energy is not { } energy)
            return;
        float now = energy.CurrentEnergy;
        float maximum = energy.GetMaximEnergy;
        SetRange(maximum);
        if (lerpEnergy is { IsActive: true })
            lerpEnergy.Kill();
        if (now != prevEnergy && maximum > 0)
            lerpEnergy = Tween
                .Value(slider, () => slider.Value, value => slider.Value = value, now, MathF.Abs(now - prevEnergy) * maxAnimDuration / maximum)
                .Eased(Ease.OutSine);
        else
            slider.Value = now;
        prevEnergy = now;
        energyUpdater.OrNull()?.UpdateValue((int)now);
    }

    public void CheckExaustState()
    {
        if (Energy is not { } energy)
            return;
        energyBarImage.Colour = energy.IsExhaust ? exaustedEnergyBar : normalEnergyBar;
        if (energy.IsExhaust == isExausted)
            return;
        isExausted = energy.IsExhaust;
        if (!noEnergyAnim.Exists())
            return;
        if (isExausted)
        {
            noEnergyAnim.Object.SetActive(true);
            noEnergyAnim.Play();
        }
        else
            noEnergyAnim.Leave();
    }

    /// <summary>Shows what an action would cost.</summary>
    public void ShowConsumeEnergy(float consumeEnergy)
    {
        if (Energy is not { } energy)
            return;
        SetRange(energy.GetMaximEnergy);
        slider.Value = MathF.Max(energy.CurrentEnergy - consumeEnergy, 0);
        if (extraSlider.Exists())
            extraSlider.Value = energy.CurrentEnergy;
    }

    public void OnEnergyNotEnough(GameEventData data)
    {
        if (!alertText.Exists() || !IsActive)
            return;
        alertText.Text = LocaleManager.getLiteral(NotEnoughKey);
        alertText.Object.SetActive(true);
        hideAlertText?.Stop();
        hideAlertText = Run(HideAlert());
    }

    protected override void WhenEnabled()
    {
        if (Energy is not { } energy)
            return;
        prevEnergy = energy.CurrentEnergy;
        // The player may have rested while this was out of sight.
        isExausted = false;
        noEnergyAnim.OrNull()?.Object.SetActive(false);
        SetCurrentEnergySize();
        OnEnergyUpdated(null);
    }

    protected override void WhenStarted() => alertText.OrNull()?.Object.SetActive(false);

    protected override void WhenDisabled()
    {
        // The task that would hide it ends with this object.
        if (hideAlertText is { IsFinished: false })
            alertText.OrNull()?.Object.SetActive(false);
    }

    IEnumerator<Wait?> HideAlert()
    {
        yield return Yielder.RealSeconds(AlertLasts);
        alertText.OrNull()?.Object.SetActive(false);
        hideAlertText = null;
    }

    void SetRange(float maximum)
    {
        foreach (var bar in new[] { slider, extraSlider })
            if (bar.Exists())
                (bar.Minimum, bar.Maximum) = (0, maximum);
    }
}
