using Clipcaster.Engine.Graphs;
using Clipcaster.Game.Logic;

namespace Clipcaster.Game.Dialogues;

/// <summary>
/// A conversation: a logic graph that plays from its top, in which lines and answers hold the flow until the player has
/// read or chosen. Its actions are put off until it ends.
/// </summary>
public sealed class DialogueGraph : VisualLogic
{
    /// <summary>Whether the camera comes to those who talk.</summary>
    [Authored]
    public bool focus = true;

    /// <summary>Shown over the lines of somebody whom the story knows by name, but who has no friendship and no routine.</summary>
    [Authored]
    public LocaleKey? speakerName { get; private set; }

    /// <summary>Set by a heart scene, which has placed everybody: then nobody turns to the player.</summary>
    internal bool isPosed;

    /// <summary>The talk that plays it now.</summary>
    internal DialogueRun Playing { get; private set; } = null!;

    protected override bool BeginsAtTop => true;

    string ResumeVariable => SavedName("resume");

    internal void Begin(DialogueRun run)
    {
        Playing = run;
        Init();
        RestoreVariables();
        if (DataManager.get.db.VariableString.GetByID(ResumeVariable) is { } saved && FindNode(saved.value) is ResumePointNode point)
            Enter(point);
        else
            Pass(Top);
    }

    internal void ResumeAt(ResumePointNode point) => DataManager.get.db.VariableString.SetVariable(ResumeVariable, point.Id);

    protected override void Execute(SentenceNode node)
    {
        if (node is not ActionNode { WaitsForEndOfTalk: true } action)
        {
            node.Execute();
            return;
        }
        Playing.AtTheEnd(() => Guard(action, action.ExecuteAction));
        Pass(action.next);
    }

    protected override string? FindProblem(Node node) =>
        node is WaitingNode or EntryNode
            ? $"A conversation cannot wait for a {node.GetType().Name}. Put it into the graph that opens the conversation."
            : FindNameProblem(node);
}
