using Clipcaster.Engine.Graphs;
using Clipcaster.Game.Items;
using Clipcaster.Game.Logic;
using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Dialogues;

/// <summary>A step that only a conversation can take.</summary>
public abstract class DialogueNode : SentenceNode
{
    protected DialogueGraph Dialogue => (DialogueGraph)Graph;

    protected DialogueRun Run => Dialogue.Playing;
}

/// <summary>Somebody says something, and the conversation waits until the player has read it.</summary>
public sealed class LineNode : SpokenNode
{
    /// <summary>The speaker; if left out, the person with whom the talk began.</summary>
    readonly InPort<ClipcasterID> who = new();

    [Authored]
    DialogueEmotion? emotion;

    /// <summary>
    /// Who says a line of the drone's while that lies broken. Without anybody it is left out; the drone itself is named where the talk mends it.
    /// </summary>
    [Authored]
    ClipcasterID whileBroken;

    /// <summary>An object of the place that the camera looks at meanwhile. A talk that is held elsewhere goes without.</summary>
    [Authored]
    string? shows;

    public override void Execute()
    {
        bool isSilenced = who.Value == ClipcasterID.Drone && DataManager.get.drone.DroneState == ItemState.Broken;
        if (isSilenced && whileBroken == ClipcasterID.None)
            ExecutePort(next);
        else
            Run.Say(isSilenced ? whileBroken : who.Value, Words, emotion, isQuestion: next.Targets is [AnswersNode], () => ExecutePort(next), shows);
    }
}

/// <summary>Lets the player choose among the answers within it. When none of them is offered, the conversation ends.</summary>
public sealed class AnswersNode : DialogueNode
{
    /// <summary>As many as fit above the line.</summary>
    const int Most = 7;

    readonly SentencePort answers = new() { HoldsAlternatives = true };

    public override void Execute()
    {
        var offered = answers.Targets.Cast<AnswerNode>().Where(answer => answer.IsOffered).ToList();
        if (offered.Count > 0)
            Run.Ask(offered.Select(answer => (answer.Words, (Action)(() => Logic.Enter(answer)))));
    }

    protected override string? FindProblem() =>
        Needs(
            answers.IsWritten && answers.Targets.Count is > 0 and <= Most && answers.Targets.All(target => target is AnswerNode),
            $"1 to {Most} answers within it, and nothing else"
        );
}

/// <summary>Something the player can say. What stands within it follows when they do.</summary>
public sealed class AnswerNode : SpokenNode
{
    readonly InPort<bool> condition = new(true);

    public bool IsOffered => condition.Value;

    public override void Execute() => ExecutePort(next);

    protected override string? FindProblem() =>
        next is { Targets: [], IsStopped: false } ? "This answer leads nowhere. If it ends the conversation, write <Stop /> within it."
        : !Graph.GetNodes<AnswersNode>().Exists(question => question.MainPorts[0].Targets.Contains(this)) ? "An answer stands within <Answers>."
        : base.FindProblem();
}

/// <summary>Plays another conversation and goes on after it.</summary>
public sealed class TalkNode : DialogueNode
{
    readonly SentencePort next = new();
    readonly InPort<DialogueGraph> dialogue = new();

    public override void Execute() => Run.Nest(dialogue.Value!, () => ExecutePort(next));

    protected override string? FindProblem() => Needs(dialogue.IsWritten, "its dialogue");
}

/// <summary>Once the conversation has reached this point, the next talk starts from here.</summary>
public sealed class ResumePointNode : DialogueNode
{
    readonly SentencePort next = new();

    public override void Execute()
    {
        Dialogue.ResumeAt(this);
        ExecutePort(next);
    }

    protected override string? FindProblem() => Needs(Id != "", "an id, which the save remembers");
}

/// <summary>The character with whom the conversation began.</summary>
public sealed class SpeakerValueNode : BaseVariableNode
{
    [Output]
    ClipcasterID value => ((DialogueGraph)Graph).Playing.Speaker;

    protected override string? FindProblem() => Needs(Graph is DialogueGraph, "a conversation around it");
}
