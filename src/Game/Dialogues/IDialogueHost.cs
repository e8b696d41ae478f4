namespace Clipcaster.Game.Dialogues;

/// <summary>A game state that shows conversations itself instead of making way for <see cref="GameStateDialogue"/>.</summary>
public interface IDialogueHost
{
    /// <summary>Has the run <see cref="DialogueRun.Play"/> on a talking screen, and <see cref="DialogueRun.Finish"/> afterwards.</summary>
    void OpenDialogue(DialogueRun run);
}
