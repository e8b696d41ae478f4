using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Tests;

public static partial class ScreenOpeners
{
    public static void GameStateUINetworkOrders(TestGame game)
    {
        DataManager.get.db.Clipcaster.GetByID(ClipcasterID.Alcaldesa)!.relation_level = SocialRelationLevel.Acquaintance;
        game.DrawOrders();
        GameStateManager.get.ChangeGameState(MissionStates.Orders);
    }

    public static void GameStateUIQuests(TestGame game)
    {
        game.OpenMission("sample_done", "missionType='Main'").Complete();
        game.OpenMission(
            "sample_open",
            "missionType='Main' goal='3' completionTime='2' moneyReward='50' itemsReward='item_deco_cat' localeDescription='_ui_quest_no_story'"
        );
        GameStateManager.get.ChangeGameState(MissionStates.Log);
    }
}
