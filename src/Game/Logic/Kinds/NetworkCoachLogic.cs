using Clipcaster.Game.Dialogues;

namespace Clipcaster.Game.Logic;

/// <summary>The graph of the button that calls the coach of the creators' house. It lights up when he has news.</summary>
public sealed class NetworkCoachLogic : VisualLogic
{
    const string ButtonState = "NetworkCoachButton_State";

    [Authored]
    DialogueGraph defaultDialogue = null!;

    DialogueGraph? currentDialogue;

    public void EnableAlertOnButton(DialogueGraph? dialogue)
    {
        currentDialogue = dialogue;
        DataManager.get.db.Variable.SetVariable(ButtonState, 1);
    }

    public void DisableAlertOnButton() => DataManager.get.db.Variable.SetVariable(ButtonState, 0);

    /// <summary>The news once, and the usual talk after that.</summary>
    public DialogueGraph? GetDialogue()
    {
        var dialogue = currentDialogue ?? defaultDialogue;
        currentDialogue = null;
        return dialogue;
    }
}
