using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Tests;

public static partial class ScreenOpeners
{
    public static void GameStateUINetworkCreators(TestGame game)
    {
        foreach (var (desk, id) in new[] { ClipcasterID.Teo, ClipcasterID.Noor, ClipcasterID.Xavier }.Index())
            DataManager.get.db.Clipcaster.GetByID(id)!.collaborator = desk + 1;
        DataManager.get.network.MakeVideo(DataManager.get.db.Clipcaster.GetByID(ClipcasterID.Teo)!);
        GameStateManager.get.ChangeGameState("GameStateUINetworkCreators");
    }
}
