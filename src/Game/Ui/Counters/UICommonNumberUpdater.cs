using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Ui;

/// <summary>A figure that counts up to its new value, while the difference floats beside it.</summary>
public sealed class UICommonNumberUpdater : Component
{
    const float MaxDuration = 1.2f;
    const float DifferenceLasts = 1.5f;

    [Authored]
    Label numberText = null!;

    /// <summary>Makes the floating difference.</summary>
    [Authored]
    Template? incrementValueShowPrefab;

    [Authored]
    SoundName audio_gain;

    [Authored]
    SoundName audio_lose;

    int currentValue;
    int goal;
    int? currentValueShown;
    ValueTween<int>? valueLerp;
    bool started;

    public int CurrentValue => currentValue;

    public void SetStartValue(int value)
    {
        started = true;
        valueLerp?.Pause();
        (currentValue, goal, currentValueShown) = (value, value, null);
        ApplyValueFormatted();
    }

    public void UpdateValue(int newVal)
    {
        if (!started)
        {
            SetStartValue(newVal);
            return;
        }
        // Several events may tell of one change.
        if (newVal == goal)
            return;
        goal = newVal;
        int difference = newVal - currentValue;
        CountTo(newVal, MathF.Min(0.5f * difference, MaxDuration));
        if (difference == 0)
            return;
        ShowDifference(difference);
        string sound = difference < 1 ? audio_lose : audio_gain;
        if (sound != "")
            SoundManager.get.PlaySound(sound, 0, 1);
    }

    public void ApplyValueFormatted()
    {
        if (currentValue == currentValueShown)
            return;
        currentValueShown = currentValue;
        numberText.Text = LocaleManager.formatNumber(currentValue);
    }

    protected override void WhenDestroyed() => valueLerp?.Kill();

    /// <summary>A loss is not drawn out: its time is zero, and the end stands there at once.</summary>
    void CountTo(int value, float seconds)
    {
        valueLerp?.Kill();
        valueLerp = Tween
            .Value(this, () => currentValue, reached => currentValue = reached, value, MathF.Max(0, seconds))
            .Eased(Ease.OutSine)
            .EachStep(ApplyValueFormatted);
        if (seconds > 0)
            return;
        currentValue = value;
        ApplyValueFormatted();
    }

    void ShowDifference(int difference)
    {
        if (incrementValueShowPrefab?.Instantiate<UICommonNumberUpdaterPrefab>(numberText.Object) is not { } shown)
            return;
        shown.Init(difference);
        shown.CallLater(DifferenceLasts, shown.Object.Destroy);
    }
}
