using Clipcaster.Engine.Graphs;
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.Logic;
using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Career;

/// <summary>Whether a desk is free.</summary>
public sealed class DialogueConditionCanAddCollaborator : TrueFalseCondition
{
    protected override bool IsTrue => Data.network.CanAddCollaborator();
}

/// <summary>Whether somebody would take a desk.</summary>
public sealed class DialogueConditionHireCollaborator : TrueFalseCondition
{
    readonly InPort<ClipcasterID> clipcasterID = new();

    protected override bool IsTrue => Data.network.ChecksRequirementsToBeCollaborator(clipcasterID.Value);
}

/// <summary>Whether this person is in the crew; without a person, whether anybody is.</summary>
public sealed class IsCollaboratorCondition : TrueFalseCondition
{
    readonly InPort<ClipcasterID> clipcasterID = new();

    protected override bool IsTrue =>
        clipcasterID.Value == ClipcasterID.None ? Data.network.GetAllCollaborators().Count > 0 : Data.network.IsCollaborator(clipcasterID.Value);
}

/// <summary>Hires somebody, or dismisses them and lets them have their say.</summary>
public sealed class DialogueActionSetCollaborator : ActionNode
{
    readonly InPort<ClipcasterID> clipcasterID = new();

    [Authored]
    bool dismiss;

    public override void ExecuteAction()
    {
        if (!dismiss)
        {
            Data.network.AddCollaborator(clipcasterID.Value);
            return;
        }
        Data.network.RemoveCollaborator(clipcasterID.Value);
        GameStateDialogue.LaunchWhenFree(Data.network.DialogueDismissCollaborator, clipcasterID.Value, applyTalk: false);
    }
}
