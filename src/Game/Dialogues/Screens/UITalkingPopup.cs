using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Dialogues;

/// <summary>
/// A character says a few lines in a corner, while the player goes on playing. A click completes the line, another brings
/// the next. It steps aside for as long as a screen is open, and what is said meanwhile waits for its turn.
/// </summary>
public sealed class UITalkingPopup : UIPopup, IPointerClick
{
    readonly Queue<(UITalkingPopupData Data, Action? OnFinish)> waiting = new();

    [Authored]
    SpeechBox box = null!;

    [Authored]
    ReadingTime readingTime = new() { Shortest = 2 };

    FrameTask? talking;
    float timeLeft;

    public override bool OutlastsScreens => true;

    public static void Show(UITalkingPopupData data, Action? onFinish) =>
        (UIManager.get.popups.ShowPopup(PopupType.UITalkingPopup) as UITalkingPopup)?.Init(data, onFinish);

    public void Init(UITalkingPopupData data, Action? onFinish)
    {
        waiting.Enqueue((data, onFinish));
        if (talking is null or { IsFinished: true })
            talking = Run(Talk());
    }

    public void PointerClicked(PointerEvent pointer)
    {
        if (pointer.Button != MouseButton.Left)
            return;
        if (box.IsComplete)
            timeLeft = 0;
        box.Complete();
    }

    IEnumerator<Wait?> Talk()
    {
        // Taken off only when read, so that lines which were cut short come again with the next.
        while (waiting.TryPeek(out var talk))
        {
            foreach (var text in talk.Data.lines)
            {
                box.Show(new Speech(text.locale) { Speaker = talk.Data.speaker });
                timeLeft = readingTime.Of(text.locale);
                while (timeLeft > 0 || !box.IsComplete)
                {
                    box.Object.SetActive(!UIManager.get.currentScreen.Exists() && !UILoading.IsActive);
                    yield return null;
                    if (box.Object.ActiveSelf)
                        timeLeft -= Host.Clock.Delta;
                }
            }
            waiting.Dequeue();
            Host.Guard(() => talk.OnFinish?.Invoke(), this);
        }
        UIManager.get.popups.HidePopup(popupType);
    }
}
