using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Rendering;

namespace Clipcaster.Game.Core;

/// <summary>
/// Covers the game while managers and scenes come up. Nobody knows how long that takes, so the bar creeps towards a
/// ceiling that the loading parts raise, and fills up at the end.
/// </summary>
public sealed class UILoading : Component
{
    const float UPDATE_DELAY = 1 / 30f;
    const float MIN_END_DELAY = 0.4f;
    const float MAX_END_DELAY = 0.6f;
    const float MIN_WAIT_DELAY = 10;
    const float MAX_WAIT_DELAY = 20;
    const float MIN_PROGRESS = 0.2f;

    /// <summary>Lets a show and a hide of the same frame settle who is last.</summary>
    const float SwitchDelay = 0.01f;

    sealed class Slot
    {
        public UILoading? Instance;
    }

    readonly Queue<Action?> animsOnShow = new();
    readonly Queue<Action?> animsOnHide = new();

    [Authored]
    Label m_label = null!;

    [Authored]
    Slider m_slider = null!;

    [Authored]
    CanvasGroup m_fade = null!;

    [Authored]
    float showTime = 0.12f;

    [Authored]
    float hideTime = 0.15f;

    Tween? _tweener;
    Tween? lastStretch;
    Tween? fading;
    FrameTask? _routineLoading;
    int _progressValue;
    float _maxProgressValue = MIN_PROGRESS;
    bool _waitingAnimDisable;

    /// <summary>The one loading screen, made when first asked for.</summary>
    public static UILoading Get
    {
        get
        {
            var slot = GameHost.Current.Get<Slot>();
            return slot.Instance.Exists() ? slot.Instance : slot.Instance = Make();
        }
    }

    /// <summary>Whether it covers the game right now.</summary>
    public static new bool IsActive => GameHost.Current.Get<Slot>().Instance is { IsDestroyed: false, Object.ActiveInHierarchy: true };

    public event Action? OnLoadingShow;

    public void Show(bool autoStart = true, Action? onComplete = null)
    {
        m_label.Text = LocaleManager.getLiteral("_ui_common_loading");
        animsOnHide.Clear();
        animsOnShow.Enqueue(onComplete);
        if (_waitingAnimDisable || lastStretch != null)
        {
            // Stops a fade-out that is under way.
            fading?.Kill();
            SetAlpha(1);
            ResetProgress();
            if (autoStart)
                StartLoading();
        }
        _waitingAnimDisable = false;
        Host.Tasks.Start(ShowSoon(autoStart));
    }

    public void Hide(Action? onComplete = null)
    {
        animsOnShow.Clear();
        animsOnHide.Enqueue(onComplete);
        _waitingAnimDisable = true;
        Host.Tasks.Start(HideSoon());
    }

    public void StartLoading()
    {
        _routineLoading?.Stop();
        if (Object.ActiveInHierarchy)
            _routineLoading = Run(Loading());
    }

    /// <summary>Begins the last stretch of the bar, for one who knows that only a short wait is left.</summary>
    public void FillUp()
    {
        if (lastStretch != null)
            return;
        _routineLoading?.Stop();
        _maxProgressValue = 1;
        SetSliderValue(1);
        lastStretch = _tweener;
    }

    /// <summary>Uncovers the game as soon as the bar is full.</summary>
    public void FinishAndHideLoading()
    {
        FillUp();
        _waitingAnimDisable = true;
        if (lastStretch is { IsActive: true })
            lastStretch.WhenDone(() => Hide(null));
        else
            Hide(null);
    }

    public void SetMaxProgress(float progressValue) => _maxProgressValue = Math.Clamp(progressValue + MIN_PROGRESS, 0, 1);

    protected override void WhenDisabled()
    {
        ResetProgress();
        Host.Get<RenderWorld>().IsCovered = false;
    }

    static UILoading Make()
    {
        var made = GameHost.Current.Assets.Load<Template>("UILoading")!.Instantiate<UILoading>()!;
        made.Object.MoveTo(GameHost.Current.Scenes.Persistent);
        made.Object.SetActive(false);
        return made;
    }

    IEnumerator<Wait?> ShowSoon(bool autoStart)
    {
        yield return Yielder.RealSeconds(SwitchDelay);
        if (!this.Exists() || _waitingAnimDisable)
            yield break;
        if (Object.ActiveInHierarchy)
        {
            // If the screen is still fading in, it calls back once it covers the game.
            if (m_fade is not { Alpha: < 1 })
                AnimEnableScreen();
            yield break;
        }
        ResetProgress();
        Object.SetActive(true);
        m_fade.Alpha = 0;
        Fade(1, showTime, AnimEnableScreen);
        if (autoStart)
            StartLoading();
        OnLoadingShow?.Invoke();
    }

    IEnumerator<Wait?> HideSoon()
    {
        yield return Yielder.RealSeconds(SwitchDelay);
        if (!this.Exists() || !_waitingAnimDisable)
            yield break;
        Fade(0, Object.ActiveInHierarchy ? hideTime : 0, AnimDisableScreen);
    }

    void AnimEnableScreen() => CallAll(animsOnShow);

    void AnimDisableScreen()
    {
        _waitingAnimDisable = false;
        Object.SetActive(false);
        CallAll(animsOnHide);
    }

    void CallAll(Queue<Action?> callbacks)
    {
        while (callbacks.TryDequeue(out var callback))
            if (callback != null)
                Host.Guard(callback, this);
    }

    IEnumerator<Wait?> Loading()
    {
        AddProgress();
        yield return Yielder.RealSeconds(UPDATE_DELAY);
        while (true)
        {
            AddProgress();
            yield return Yielder.RealSeconds(1);
        }
    }

    /// <summary>Aims at 0, 1/2, 2/3, 3/4 ... of the ceiling, so the bar always has some way left.</summary>
    void AddProgress()
    {
        _progressValue++;
        SetSliderValue(_maxProgressValue * ((_progressValue - 1f) / _progressValue));
    }

    void SetSliderValue(float value)
    {
        _tweener?.Kill();
        float now = m_slider.Value;
        if (value < now)
        {
            m_slider.Value = value;
            return;
        }
        bool isLast = value >= 1;
        float seconds = isLast ? Math.Clamp(value - now, MIN_END_DELAY, MAX_END_DELAY) : Math.Clamp(value - now, MIN_WAIT_DELAY, MAX_WAIT_DELAY);
        _tweener = Tween
            .Value(this, () => m_slider.Value, progress => m_slider.Value = progress, value, seconds)
            .Eased(isLast ? Ease.InOutCubic : Ease.OutCubic)
            .InRealTime();
    }

    void ResetProgress()
    {
        _routineLoading?.Stop();
        _tweener?.Kill();
        lastStretch = null;
        m_slider.Value = 0;
        _progressValue = 0;
        _maxProgressValue = MIN_PROGRESS;
    }

    void Fade(float alpha, float seconds, Action? onComplete)
    {
        fading?.Kill();
        fading = Tween.Value(this, () => m_fade.Alpha, value => SetAlpha(value), alpha, seconds).InRealTime();
        if (onComplete != null)
            fading.WhenDone(onComplete);
    }

    void SetAlpha(float value)
    {
        m_fade.Alpha = value;
        Host.Get<RenderWorld>().IsCovered = value >= 1;
    }
}
