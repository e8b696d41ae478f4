using Clipcaster.Engine.Input;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Dialogues;

/// <summary>The screen of a conversation. One press completes the line, the next goes on; answers stand above it.</summary>
public sealed class UITalking : UIScreen
{
    readonly List<SceneObject> buttons = [];

    [Authored]
    SpeechBox box = null!;

    /// <summary>Shown while a press leads on.</summary>
    [Authored]
    SceneObject goOnHint = null!;

    [Authored]
    SceneObject answerList = null!;

    [Authored]
    Template answerButton = null!;

    Action? whenRead;
    bool isQuestion;
    long lastChoice = -1;

    [Authored]
    public DialogueStage Stage { get; private set; } = null!;

    /// <summary>Called after an answer whose action put nothing new on the screen.</summary>
    public Action? WhenUnanswered { get; set; }

    public void Say(Speech speech, Action whenRead)
    {
        ClearAnswers();
        (this.whenRead, isQuestion) = (whenRead, speech.IsQuestion);
        box.Show(speech);
        Stage.Show(speech.Body, speech.Emotion);
        Stage.LookAt(speech.Subject);
    }

    /// <summary>Shows these answers in place of any others. The line stays.</summary>
    public void ForceNewAnswers(IReadOnlyList<Answer> answers)
    {
        ClearAnswers();
        box.Complete();
        (whenRead, isQuestion) = (null, false);
        foreach (var answer in answers)
        {
            var button = answerButton.Instantiate(answerList);
            button.Get<Caption>()!.Text = LocaleManager.StripTags(answer.Text);
            button.Get<UIButtonBase>()!.onClick.AddListener(() => Choose(answer));
            buttons.Add(button);
        }
        SoundManager.get.PlaySound("dialogue_response_show");
        SetFirstSelected(buttons.FirstOrDefault(), forceSelection_keyboard: true);
    }

    protected override void WhenStarted() => SoundManager.get.PlaySound("dialogue_open");

    protected override void EachFrame()
    {
        if (isQuestion && box.IsComplete)
            GoOn();
        goOnHint.SetActive(whenRead != null && box.IsComplete);
    }

    protected override void OnSubmit(InputContext context) => Press(context);

    protected override void OnCancel(InputContext context) => Press(context);

    void Press(InputContext context)
    {
        // The press that chose an answer must not complete the line that follows it.
        if (!context.IsPressed || lastChoice == Host.Clock.Frame)
            return;
        if (box.IsComplete)
            GoOn();
        else
            box.Complete();
    }

    void GoOn()
    {
        var read = whenRead;
        (whenRead, isQuestion) = (null, false);
        read?.Invoke();
    }

    void Choose(Answer answer)
    {
        if (buttons.Count == 0)
            return;
        lastChoice = Host.Clock.Frame;
        SoundManager.get.PlaySound("dialogue_response_select");
        var unanswered = WhenUnanswered;
        ClearAnswers();
        answer.OnAction?.Invoke();
        if (buttons.Count == 0 && whenRead == null)
            unanswered?.Invoke();
    }

    void ClearAnswers()
    {
        foreach (var button in buttons)
        {
            button.SetActive(false);
            button.Destroy();
        }
        buttons.Clear();
    }
}
