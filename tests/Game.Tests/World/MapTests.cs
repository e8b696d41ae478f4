using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Core;
using Clipcaster.Game.Data;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.World;

public class MapTests
{
    [Fact]
    public void The_map_shows_what_the_player_knows_and_where_they_are()
    {
        using var game = TestGame.Start("Scenes/TramWelcomeScene");
        bool isSettled = false;
        DataManager.get.SetStartupPreference(EMapSpot.home_port, () => isSettled = true);
        Assert.True(isSettled);
        SceneManager.get.LoadScene(SceneType.Home_Basic);
        game.PlayUntil(() => SceneManager.get.currentScene == SceneType.Home_Basic);
        game.PlayUntilLoaded();
        game.Seconds(0.3f);

        game.Press(Key.M);
        game.WaitForScreen<UIWorldMap>();
        Assert.Equal(["CentreStop", "HallStop", "HomePort", "PortStop"], Pins().Order());
        Assert.Equal("Flat at the port", Shown());
        Assert.True(game.Get<InterfaceStage>().Find("HomePort").Object.Find("New")!.ActiveSelf);
        game.Point("HallStop");
        Assert.Equal("City hall station", Shown());

        game.Press(Key.Escape);
        game.Seconds(0.3f);
        Assert.IsType<GameStateIdle>(GameStateManager.get.currentState);
        Assert.Empty(DataManager.get.worldMap.GetAllMapData(onlyNews: true, includeMissions: true));

        string Shown() => game.Get<InterfaceStage>().Find("SpotName").Object.Get<Label>()!.Text;
        IEnumerable<string> Pins() => game.Get<InterfaceStage>().Find("Town").Object.Children.Where(pin => pin.ActiveSelf).Select(pin => pin.Name);
    }
}
