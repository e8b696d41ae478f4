using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.Ui;

/// <summary>
/// A tab of <see cref="UICommonTopNavigation"/>. Chosen it grows, changes its picture and shows its title; a tab without
/// a picture always shows it.
/// </summary>
public sealed class UICommonToggle : Component
{
    Toggle? _privateToggle;
    Tween? _tween;
    Action<int>? onClick;

    [Authored]
    float _lerpDuration = 0.2f;

    [Authored]
    Picture? _image;

    [Authored]
    Label _text = null!;

    /// <summary>Lifts the chosen tab above its neighbours.</summary>
    [Authored]
    Canvas? _canvas;

    [Authored]
    StateValue _normalState = new();

    [Authored]
    StateValue _selectedState = new();

    public int index { get; private set; }

    public Toggle? Toggle => _privateToggle ??= Get<Toggle>();

    /// <summary>Set while the row of tabs switches the toggle, since the row raises its own event.</summary>
    internal bool IsSilent { get; set; }

    public void Init(int index, Action<int>? onClick) => (this.index, this.onClick) = (index, onClick);

    public void Init(Sprite? normalIcon, Sprite? selectedIcon, string title, int index, Action<int>? onClick)
    {
        Init(index, onClick);
        _normalState ??= new StateValue();
        _selectedState ??= new StateValue();
        (_normalState.Image, _selectedState.Image) = (normalIcon, selectedIcon);
        if (_text.Get<LocaleTextReplacer>() is { } replacer)
            replacer.SetLocale(title);
        else
            _text.Text = title;
        ShowNow();
    }

    /// <summary>Puts on the look of the toggle's state, whatever it is told.</summary>
    public void OnValueChanged(bool value)
    {
        if (Toggle is not { } toggle)
            return;
        if (_tween is { IsActive: true })
            _tween.Kill();
        if (!toggle.IsOn)
        {
            Show(_normalState, chosen: false);
            _tween = Object.ScaleTo(_normalState.Scale, _lerpDuration).WhenDone(() => _tween = null);
            return;
        }
        _tween = Object
            .ScaleTo(_selectedState.Scale, _lerpDuration)
            .WhenDone(() =>
            {
                _tween = null;
                Show(_selectedState, chosen: true);
            });
        if (!IsSilent)
            onClick?.Invoke(index);
    }

    protected override void WhenEnabled()
    {
        Toggle?.OnChanged.AddListener(OnValueChanged);
        // Brought up to date, since the row may have chosen another tab while this one was hidden.
        ShowNow();
    }

    protected override void WhenDisabled() => Toggle?.OnChanged.RemoveListener(OnValueChanged);

    void ShowNow()
    {
        if (Toggle is not { } toggle)
            return;
        Object.LocalScale = (toggle.IsOn ? _selectedState : _normalState).Scale;
        Show(toggle.IsOn ? _selectedState : _normalState, toggle.IsOn);
    }

    void Show(StateValue state, bool chosen)
    {
        if (_image.Exists())
            _image.Sprite = state.Image;
        if (_canvas.Exists())
            _canvas.Order = chosen ? 1 : 0;
        _text.Object.SetActive(chosen || !_image.Exists() || state.Image == null);
    }
}
