using Clipcaster.Game.Dialogues;

namespace Clipcaster.Game.Tests;

public static partial class ScreenOpeners
{
    public static void GameStateUIDialogue(TestGame game)
    {
        string longest = string.Join(' ', Enumerable.Repeat("wonderful", 11));
        GameStateDialogue.Instance.Initialize("Reme", longest, null, [new Answer(longest[..59], null), new Answer("No.", null)]);
        GameStateManager.get.ChangeGameState(GameStateDialogue.AssetName);
        game.PlayUntil(() => game.Answers().Length == 2);
    }
}
