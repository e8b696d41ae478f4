using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Tests;

/// <summary>Opens the screens that need something to show, each by a method named like its state. A feature adds its own beside its tests.</summary>
public static partial class ScreenOpeners
{
    public static void GameStateReadItem(TestGame game)
    {
        var note = GameStateManager.get.GetGameState<GameStateUIGeneric>("GameStateReadItem")!.GetData<UIMessageData>()!;
        (note.title, note.message) = (LocaleKey.Parse("_item_food_sandwich"), LocaleKey.Parse("_item_food_sandwich_desc"));
        GameStateManager.get.ChangeGameState(FreeRoamStates.Note);
    }
}
