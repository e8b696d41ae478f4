/*
 * Passes the range and value of some work to a slider, which alone holds them: ShowProgress sets
 * the range and starts at 0, then UpdateProgress moves the value.
 */
using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.Ui;

/// <summary>How far some work has come.</summary>
public sealed class UIWorldTooltipsSlider : UIWorldTooltipsBase
{
    [Authored]
    Slider slider = null!;

    public float GetProgress => slider.Value;

    public void ShowProgress(float minValue, float maxValue)
    {
        (slider.Minimum, slider.Maximum) = (minValue, maxValue);
        slider.Value = 0;
        slider.Object.SetActive(true);
    }

    public void UpdateProgress(float newValue)
    {
        slider.Value = newValue;
    }
}
