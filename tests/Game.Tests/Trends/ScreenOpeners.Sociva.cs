using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests;

public static partial class ScreenOpeners
{
    public static void GameStateUISocivaEditor(TestGame game)
    {
        GameStateTakePhoto.Open(PhotoMode.QuickCapture);
        game.WaitForScreen<UISocivaEditor>();
    }

    public static void GameStateUISociva(TestGame game)
    {
        var db = DataManager.get.db;
        foreach (var trend in db.TrendData.All(row => row.trend is TrendName.BunForTheDrone or TrendName.Fountain or TrendName.Edgar))
        {
            new TrendQuality { trend = trend.trend, qualityLevel = 4 }.ApplyQuality();
            trend.PostGlimmoPost();
        }
        var release = db.ItemData.GetByTrend(TrendName.OracleMountain)!;
        db.SocivaPostDB.PostPromotion(release, release.brand);
        db.SocivaPostDB.PostPrivateMessage("_post_quay", ["#Boats"], ClipcasterID.Xavier, publish_post: true, ClipcasterID.Xavier, SceneType.Street_CityPort);
        GameStateManager.get.ChangeGameState(SocivaStates.App);
    }
}
