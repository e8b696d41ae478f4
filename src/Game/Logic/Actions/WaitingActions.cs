using System.Numerics;
using Clipcaster.Engine.Graphs;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Logic;

/// <summary>Waits some seconds, and at least until the next frame.</summary>
public sealed class DelayActionNode : WaitingNode
{
    /// <summary>In metres.</summary>
    const float TalkingDistance = 4;

    [Authored]
    float timeDelaySeconds;

    /// <summary>Also waits, before and after, until the player stands free with nothing open.</summary>
    [Authored]
    bool waitForIdle;

    /// <summary>With <see cref="waitForIdle"/>, also waits until the player is near this person, be it on another day.</summary>
    [Authored]
    ClipcasterID beside;

    bool IsPlayerFree =>
        States is { IsInIdleState: true, IsInHeartScene: false }
        && !QuorelController.IsLoading
        && !UILoading.IsActive
        && PlayerManager.get.CharacterBase.OrNull() is { IsOnOrMovingToAnchor: false } player
        && (beside == ClipcasterID.None || IsNear(player));

    public override void Execute() => Start(Delay());

    bool IsNear(CharacterBase player) =>
        NPCManager.get.GetStoryNPCByID(beside) is { CharBase.IsHiding: false } other
        && Vector3.Distance(other.Object.Position, player.Object.Position) < TalkingDistance;

    IEnumerator<Wait?> Delay()
    {
        while (waitForIdle && !IsPlayerFree)
            yield return null;
        yield return Wait.Seconds(timeDelaySeconds);
        while (waitForIdle && !IsPlayerFree)
            yield return null;
        GoOn();
    }
}

/// <summary>Opens a conversation, and goes on when it is over and the player free again.</summary>
public sealed class DialogueAction : WaitingNode
{
    readonly InPort<ClipcasterID> _clipcasterId = new();
    readonly InPort<DialogueGraph> _dialogue = new();

    public override void Execute()
    {
        Log.Info("Logic launch dialogue " + Graph.Name, Graph);
        GameStateDialogue.LaunchDialogue(_dialogue.Value, _clipcasterId.Value, whenOver: () => Start(GoOnWhenIdle()));
    }

    protected override string? FindProblem() => Needs(_dialogue.IsWritten, "its dialogue");
}

/// <summary>Somebody says a few lines while the player goes on playing. The flow does not wait until they are read.</summary>
public sealed class DialoguePopupAction : WaitingNode
{
    [Authored]
    float StartDelayInSeconds = 1;

    /// <summary>Raised when the last line was read.</summary>
    [Authored]
    GameEvent? EventAtFinish;

    [Authored]
    UITalkingPopupData data = new();

    public override void Execute() => Start(Show());

    protected override string? FindProblem() => Needs(data.lines.Count > 0, "data with lines");

    IEnumerator<Wait?> Show()
    {
        if (StartDelayInSeconds > 0)
            yield return Wait.Seconds(StartDelayInSeconds);
        Logic.Guard(this, () => UITalkingPopup.Show(data, () => EventAtFinish?.Broadcast()));
        Start(GoOnWhenIdle());
    }
}

/// <summary>Shows a message or asks for a text, and goes on whichever button the player takes. A question may lead elsewhere when they decline.</summary>
public sealed class ShowPopupAlertAction : WaitingNode
{
    readonly SentencePort declined = new();

    [Authored]
    PopupType Type = PopupType.UIAlert;

    [Authored]
    LocaleKey Message = new(),
        Label_Ok = new();

    /// <summary>Without it there is one button.</summary>
    [Authored]
    LocaleKey? Label_Cancel;

    [Authored]
    bool canConfirmWhenInputTextIsFocused;

    /// <summary>Carries what the player typed; nothing when they cancelled.</summary>
    [Authored]
    StringEvent? TextEvent;

    public override void Execute() => Start(ShowNextFrame());

    protected override string? FindProblem() =>
        Needs(
            Type is PopupType.UIAlert or PopupType.UIConfirm or PopupType.UIConfirmDisconection or PopupType.UIAlertInputText,
            "a type of popup that shows a message"
        ) ?? Needs(Message.key != "" && Label_Ok.key != "", "its message and label_Ok");

    IEnumerator<Wait?> ShowNextFrame()
    {
        yield return null;
        Logic.Guard(this, Show);
    }

    void Show()
    {
        string message = new LocaleKey { key = Wordings.Next(Message.key), parameters = Message.parameters }.locale;
        string? cancel = Label_Cancel is { key: not "" } ? Label_Cancel.locale : null;
        switch (UIManager.get.popups.ShowPopup(Type))
        {
            case UIAlertPopup alert when cancel == null:
                alert.Init(Type, message, Label_Ok.locale, GoOn);
                break;
            case UIAlertPopup alert:
                alert.Init(Type, message, Label_Ok.locale, cancel, GoOn, () => ExecutePort(declined));
                break;
            case UIAlertInputTextPopup input when cancel == null:
                input.Init(message, Label_Ok.locale, OnAlertInputComplete, canConfirmWhenInputTextIsFocused);
                break;
            case UIAlertInputTextPopup input:
                input.Init(
                    message,
                    Label_Ok.locale,
                    cancel,
                    Label_Ok.locale,
                    OnAlertInputComplete,
                    () => OnAlertInputComplete(null),
                    canConfirmWhenInputTextIsFocused,
                    ""
                );
                break;
        }
    }

    void OnAlertInputComplete(string? inputText)
    {
        TextEvent?.Broadcast(new StringEventData(inputText));
        UIManager.get.popups.HidePopup(Type);
        GoOn();
    }
}

/// <summary>Goes on when a character has shown an emotion. When they are not here, the flow ends.</summary>
public sealed class PlayEmotionAction : WaitingNode
{
    [Authored]
    DialogueParticipantEmotion emotion = null!;

    public override void Execute()
    {
        emotion.PlayEmotion(GoOn);
    }
}
