using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.Ui;

/// <summary>How far some work has come.</summary>
public sealed class UIWorldTooltipsSlider : UIWorldTooltipsBase
{
    [Authored]
    Slider? slider;

    public float GetProgress => slider.OrNull()?.Value ?? 0;

    public void ShowProgress(float minValue, float maxValue)
    {
        if (!slider.Exists())
            return;
        (slider.Minimum, slider.Maximum) = (minValue, maxValue);
        slider.Value = 0;
        slider.Object.SetActive(true);
    }

    public void UpdateProgress(float newValue)
    {
        if (slider.Exists())
            slider.Value = newValue;
    }
}
