using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Items;

/// <summary>Opens the menu of the actions on its own object.</summary>
public sealed class InteractiveContextualMenu : InteractiveContextual
{
    public void ExecuteAction()
    {
        GameStateManager.get.GetGameState<GameStateUIGeneric>(ItemStates.ContextualMenu)!.GetData<UIContextualMenuData>()!.GameActionMenuItem =
            Get<ItemActions>();
        GameStateManager.get.ChangeGameState(ItemStates.ContextualMenu);
    }

    protected override void Execute() => ExecuteAction();
}
