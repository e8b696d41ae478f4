using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;

namespace Clipcaster.Game.Dialogues;

/// <summary>
/// A character says a few lines at the edge of the picture, while the player goes on playing. A click completes the line,
/// another brings the next. Lines wait while a screen is open, unless they say where on it they may stand.
/// </summary>
public sealed class UITalkingPopup : UIPopup, IPointerClick
{
    sealed class Remark(UITalkingPopupData data, Action? onFinish)
    {
        public UITalkingPopupData Data => data;
        public Action? OnFinish => onFinish;
        public Queue<LocaleKey> Unread { get; } = new(data.lines);
        public string Text => (InputManager.get.ControllerActive && data.withPad is { } withPad ? withPad : Unread.Peek()).locale;
        public bool IsOver => Unread.Count == 0 || data.IsStale?.Invoke() == true;
    }

    /// <summary>Seconds after its last letter from which a line counts as read.</summary>
    const float Glance = 1.5f;

    readonly List<Remark> waiting = [];

    [Authored]
    SpeechBox box = null!;

    /// <summary>Holds the box at one edge or corner.</summary>
    [Authored]
    LayoutGroup places = null!;

    /// <summary>The box is wider over the world than over a screen, which has less room.</summary>
    [Authored]
    float width = 456,
        widthOnScreen = 360;

    [Authored]
    ReadingTime readingTime = new() { Shortest = 2 };

    Remark? shown;
    float timeLeft,
        stoodComplete;

    public override bool OutlastsScreens => true;

    /// <summary>Whether a line is there to be read.</summary>
    public static bool IsSpeaking => UIManager.get.popups.GetPopup(PopupType.UITalkingPopup) is UITalkingPopup { IsActive: true, shown: not null };

    public static void Show(UITalkingPopupData data, Action? onFinish) =>
        (UIManager.get.popups.ShowPopup(PopupType.UITalkingPopup) as UITalkingPopup)?.Init(data, onFinish);

    /// <summary>Ends the present line early, because the player has already done what it explains.</summary>
    public static void CutShort()
    {
        if (UIManager.get.popups.GetPopup(PopupType.UITalkingPopup) is not UITalkingPopup { IsActive: true, shown: not null } popup)
            return;
        popup.box.Complete();
        popup.timeLeft = 0;
    }

    public void Init(UITalkingPopupData data, Action? onFinish)
    {
        waiting.Add(new Remark(data, onFinish));
        if (shown == null)
            ShowNext();
    }

    public void PointerClicked(PointerEvent pointer)
    {
        if (pointer.Button != MouseButton.Left)
            return;
        if (box.IsComplete)
            timeLeft = 0;
        box.Complete();
    }

    /// <summary>The player has taken up another device, and the line may name its buttons.</summary>
    public override void OnBroadcast(GameEventData data)
    {
        base.OnBroadcast(data);
        if (shown is { IsOver: false })
            box.Reword(shown.Text);
    }

    protected override void WhenEnabled() => InputManager.get.currentDeviceChanged?.AddListener(this);

    protected override void WhenDisabled() => InputManager.get.OrNull()?.currentDeviceChanged?.RemoveListener(this);

    protected override void EachFrame()
    {
        KeepOffButtons();
        timeLeft -= Host.Clock.Delta;
        stoodComplete = box.IsComplete ? stoodComplete + Host.Clock.Delta : 0;
        if (shown is { IsOver: false } && HasRoom(shown) && !(timeLeft <= 0 && box.IsComplete))
            return;
        // A line that had to make way before anybody could have read it comes again from its beginning.
        if (shown is { IsOver: false } && (timeLeft <= 0 || stoodComplete >= Glance))
            shown.Unread.Dequeue();
        ShowNext();
    }

    /// <summary>The HUD's row of buttons grows with the game, until it reaches under the box.</summary>
    void KeepOffButtons()
    {
        float margin = places.Padding.X;
        float bottom =
            UIManager.get.uiHUD.OrNull()?.ButtonCorner is { } buttons && box.Get<Area>()!.Bounds.Right > buttons.X
                ? places.Get<Area>()!.Bounds.Bottom - buttons.Y + margin / 2
                : margin;
        places.Padding = places.Padding with { W = bottom };
    }

    static bool HasRoom(Remark remark) =>
        !UILoading.IsActive
        && !GameStateManager.get.IsInHeartScene
        && (
            UIManager.get.currentScreen.OrNull() is { } screen
                ? remark.Data.place != null && screen is not UITalking
                // Waits until the drone's speech bubble is finished.
                : DroneNotificationsListener.Current is not { IsSpeaking: true }
        );

    void ShowNext()
    {
        var read = waiting.FindAll(remark => remark.IsOver);
        waiting.RemoveAll(read.Contains);
        shown = waiting.Find(HasRoom);
        box.Object.SetActive(shown != null);
        if (shown != null)
        {
            string text = shown.Text;
            places.Align = shown.Data.place ?? Anchor.Bottom;
            box.Get<Area>()!.Size = new(shown.Data.place == null ? width : widthOnScreen, 0);
            box.Show(new Speech(text) { Speaker = shown.Data.speaker });
            (timeLeft, stoodComplete) = (readingTime.Of(text), 0);
        }
        else if (waiting.Count == 0)
            UIManager.get.popups.HidePopup(popupType);
        foreach (var remark in read)
            Host.Guard(() => remark.OnFinish?.Invoke(), this);
    }
}
