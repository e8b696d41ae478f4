using Clipcaster.Engine.Interface;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Dialogues;

/// <summary>One conversation from its first line to the actions at its end, with all that it nests.</summary>
/// <param name="speaker">Who says the lines that name nobody.</param>
/// <param name="body">Stands in for a speaker who is no character of the story.</param>
public sealed class DialogueRun(DialogueGraph graph, ClipcasterID speaker, CharacterBase? body = null)
{
    readonly Queue<Action> actions = new();

    /// <summary>How to continue the outer conversation when a nested one ends.</summary>
    readonly Stack<Action> returns = new();

    UITalking screen = null!;
    Action whenRead = null!;
    bool waitsForPlayer;

    /// <summary>Puts on a screen what the player has yet to read or to answer.</summary>
    Action? showLine,
        showAnswers;

    public ClipcasterID Speaker => speaker;

    /// <summary>Lines written for another of the townspeople are said by this speaker too.</summary>
    public bool ForcesSpeaker { get; init; }

    /// <summary>Shown instead of the speaker's own name and portrait.</summary>
    public (string Name, Sprite? Portrait)? ShownAs { get; init; }

    /// <summary>Called after its actions.</summary>
    public Action? WhenOver { get; init; }

    /// <summary>Begins, or goes on where it was cut short.</summary>
    /// <param name="whenRead">Called when nothing is left to show. It is the moment to close the screen and to <see cref="Finish"/>.</param>
    public void Play(UITalking screen, Action whenRead)
    {
        (this.screen, this.whenRead) = (screen, whenRead);
        screen.Stage.Begin(BodyOf(speaker), graph.focus, graph.isPosed);
        if (!waitsForPlayer)
        {
            Advance(() => graph.Begin(this));
            return;
        }
        showLine?.Invoke();
        showAnswers?.Invoke();
    }

    /// <summary>Runs the actions that the conversation came past, in their order.</summary>
    public void Finish()
    {
        while (actions.TryDequeue(out var action))
            action();
        WhenOver?.Invoke();
    }

    internal void AtTheEnd(Action action) => actions.Enqueue(action);

    /// <param name="isQuestion">Answers follow, which come without another press.</param>
    internal void Say(ClipcasterID who, string text, DialogueEmotion? emotion, bool isQuestion, Action goOn, string? subject = null)
    {
        if (who == ClipcasterID.None || (ForcesSpeaker && who is not (ClipcasterID.you or ClipcasterID.Drone)))
            who = speaker;
        var shownAs = who == speaker ? ShownAs : null;
        showLine = () =>
            screen.Say(
                new Speech(text)
                {
                    Speaker = who,
                    Name = shownAs?.Name ?? (who == ClipcasterID.None ? graph.speakerName?.locale : null),
                    Portrait = shownAs?.Portrait,
                    Body = BodyOf(who),
                    Emotion = emotion,
                    IsQuestion = isQuestion,
                    Subject = subject == null ? null : GameHost.Current.Scenes.FindObject(subject),
                },
                () => Advance(goOn)
            );
        showAnswers = null;
        showLine();
        waitsForPlayer = true;
    }

    internal void Ask(IEnumerable<(string Text, Action GoOn)> answers)
    {
        showAnswers = () => screen.ForceNewAnswers([.. answers.Select(answer => new Answer(answer.Text, () => Advance(answer.GoOn)))]);
        showAnswers();
        waitsForPlayer = true;
    }

    internal void Nest(DialogueGraph inner, Action goOn)
    {
        returns.Push(goOn);
        inner.Begin(this);
    }

    /// <summary>If the flow returns without having shown a line or answers, it has reached its end or failed.</summary>
    void Advance(Action flow)
    {
        waitsForPlayer = false;
        flow();
        while (!waitsForPlayer && returns.TryPop(out var outer))
            outer();
        if (!waitsForPlayer)
            whenRead();
    }

    CharacterBase? BodyOf(ClipcasterID who) => (who == speaker ? body.OrNull() : null) ?? CharacterBodies.Present(who);
}
