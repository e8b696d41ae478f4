using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.World;
using SkiaSharp;

namespace Clipcaster.Game.Ui;

/// <summary>A slider over a few texts, such as quality levels or languages: the chosen one stands between two arrows.</summary>
public sealed class UISlider : Component
{
    const float Blink = 0.1f;

    readonly List<string> _values = [];
    Slider? _thisSlider;
    int _lastSliderValue;
    bool isFilling;

    /// <summary>The colour in which an arrow flashes after a step.</summary>
    [Authored]
    SKColor _selectedColor = Theme.Coral;

    [Authored]
    Icon _arrowLeft = null!,
        _arrowRight = null!;

    [Authored]
    Label _textValue = null!;

    /// <summary>Called with the new position.</summary>
    public Action<int>? OnSliderChanged { get; set; }

    public Slider ThisSlider => _thisSlider ??= Object.GetOrAdd<Slider>();
    public int LastSliderValue => _lastSliderValue;

    public void AddValue(string newValue)
    {
        if (!string.IsNullOrWhiteSpace(newValue))
            _values.Add(newValue);
        SetRange();
    }

    public void AddValues(IEnumerable<string> newValues)
    {
        foreach (string value in newValues)
            AddValue(value);
    }

    public void ClearValues()
    {
        _values.Clear();
        SetRange();
    }

    /// <summary>Moves the slider, and tells of it only when asked to.</summary>
    public void SetIndex(int indexValue, bool upfateSlider)
    {
        ThisSlider.SetSilently(indexValue);
        Apply(indexValue, upfateSlider);
    }

    protected override void WhenCreated()
    {
        // The arrows can also be clicked.
        _arrowLeft.Get<UIButtonBase>()?.onClick.AddListener(() => ThisSlider.TakeStep(-1));
        _arrowRight.Get<UIButtonBase>()?.onClick.AddListener(() => ThisSlider.TakeStep(1));
    }

    protected override void WhenEnabled() => ThisSlider.OnChanged.AddListener(WhenMoved);

    protected override void WhenDisabled() => ThisSlider.OnChanged.RemoveListener(WhenMoved);

    void WhenMoved(float value)
    {
        if (!isFilling)
            Apply(value, notify: true);
    }

    /// <summary>Another range may move the slider, which is not the player's doing.</summary>
    void SetRange()
    {
        isFilling = true;
        ThisSlider.Minimum = 0;
        ThisSlider.Maximum = Math.Max(0, _values.Count - 1);
        isFilling = false;
    }

    void Apply(float sliderValue, bool notify)
    {
        int value = (int)MathF.Round(sliderValue);
        ShowValue(value);
        // A panel that opens sets several at once, which would make one loud click.
        if (!notify)
            return;
        SoundManager.get.PlaySound("onSelectableFocus");
        OnSliderChanged?.Invoke(value);
    }

    void ShowValue(int value)
    {
        if (value < 0 || value >= _values.Count)
            return;
        if (value == _lastSliderValue)
        {
            Show(_arrowLeft, value > 0);
            Show(_arrowRight, value < _values.Count - 1);
        }
        else
        {
            // Where it wraps, the first value comes after the last.
            bool right = ThisSlider.Wraps ? value == (_lastSliderValue + 1) % _values.Count : value > _lastSliderValue;
            Show(right ? _arrowLeft : _arrowRight, true);
            if (right)
                Flash(_arrowRight, () => _lastSliderValue < _values.Count - 1);
            else
                Flash(_arrowLeft, () => _lastSliderValue > 0);
            Pulse(_textValue);
        }
        _textValue.Text = _values[value];
        _lastSliderValue = value;
    }

    /// <summary>The arrow answers the step; at the last value it then goes.</summary>
    void Flash(Icon? arrow, Func<bool> staysVisible)
    {
        if (!arrow.Exists())
            return;
        // Ends the last flash first, so that the arrow has its own colour again.
        Tween.KillAll(arrow.Object, complete: true);
        var before = arrow.Colour;
        arrow
            .Object.ScaleTo(2, Blink)
            .Repeated(2, yoyo: true)
            .WhenDone(() =>
            {
                arrow.Object.LocalScale = Vector3.One;
                arrow.Colour = before;
                Show(arrow, staysVisible());
            });
        arrow.Colour = _selectedColor;
    }

    void Show(Icon? arrow, bool visible)
    {
        if (arrow.Exists())
            arrow.Enabled = visible || ThisSlider.Wraps;
    }

    static void Pulse(Label? label)
    {
        if (!label.Exists())
            return;
        Tween.KillAll(label.Object, complete: true);
        label.Object.ScaleTo(1.1f, Blink).Repeated(2, yoyo: true);
    }
}
