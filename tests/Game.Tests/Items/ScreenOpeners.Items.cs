using Clipcaster.Game.Items;

namespace Clipcaster.Game.Tests;

public static partial class ScreenOpeners
{
    public static void GameStateUIContextualMenu(TestGame game)
    {
        var corner = new SceneObject("Corner");
        corner.Add<ItemActionWorkbenchFashion>();
        corner.Add<InteractiveContextualMenu>().ExecuteAction();
    }
}
