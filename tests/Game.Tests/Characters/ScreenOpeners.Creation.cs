using Clipcaster.Engine.Interface;
using Clipcaster.Game.Characters;

namespace Clipcaster.Game.Tests;

public static partial class ScreenOpeners
{
    /// <summary>It opens with the name being typed, and meanwhile the arrows belong to the text.</summary>
    public static void GameStateUICharRegister(TestGame game)
    {
        GameStateManager.get.ChangeGameState("GameStateUICharRegister");
        game.WaitForScreen<UICharRegister>();
        EventSystem.Current.Editing?.EndEdit();
    }
}
