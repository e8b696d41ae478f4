using Clipcaster.Game.Characters;
using Clipcaster.Game.House;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests;

public sealed partial class TestGame
{
    /// <summary>From the main menu through the making of a character to the first home, taking whatever is offered.</summary>
    public void BeginNewGame()
    {
        Click("New game");
        WaitForScreen<UICharCreation>();
        Click("Done");
        Play(0.5f);
        Click("Yes");
        WaitForScreen<UICharRegister>();
        Click("NameDice");
        Play(0.3f);
        Click("ChannelDice");
        Play(0.3f);
        Click("Done");
        WaitForScreen<UITramWelcome>();
        Click("Skip");
        WaitForScreen<UIHomeSelection>();
        Click("Move in");
        PlayUntil(() => SceneManager.get is { currentScene: SceneType.Home_Basic });
        PlayUntilLoaded();
    }
}
