using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.World;

public class DoorTests
{
    [Fact]
    public void Only_the_players_own_home_lets_them_in()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        foreach (var (street, opens) in new[] { (SceneType.Street_CityPort, false), (SceneType.Street_CityHall, false), (SceneType.Street_CityCenter, true) })
        {
            game.Travel(street);
            Assert.Equal((street, opens), (street, SpawnerManager.get.GetDefaultAnchor()!.Get<InteractiveScene>()!.CanEnter));
        }
    }

    [Fact]
    public void A_door_opened_by_pad_keeps_the_player_waiting_for_little_more_than_a_second()
    {
        using var game = TestGame.Start("Scenes/Shop_Lumen");
        Assert.True(game.StandAt(game.Scenes.FindObject("Lumen_Exit")!.Get<InteractiveSpot>()!));
        double pressed = game.Clock.RealTime;
        game.Press(GamepadButton.South);
        game.WaitForPlace(SceneType.Street_CityCenter);
        game.PlayUntilLoaded();
        // The rest of one and a half seconds belongs to building the place, which takes no time on a test's clock.
        Assert.InRange(game.Clock.RealTime - pressed, 0.6, 1.3);
    }

    [Fact]
    public void Who_turns_back_before_leaving_stays()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        (GameStateChangeScene.nextScene, GameStateChangeScene.delayExecution) = (SceneType.Street_CityCenter, 1);
        GameStateManager.get.ChangeGameState(WorldStates.ChangeScene);
        game.Play(0.5f);
        GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
        game.Play(1.5f);
        Assert.Equal((SceneType.Home_Basic, false), (SceneManager.get.currentScene, QuorelController.IsLoading));

        GameStateManager.get.ChangeGameState(WorldStates.ChangeScene);
        game.WaitForPlace(SceneType.Street_CityCenter);
        game.PlayUntilLoaded();
    }

    [Fact]
    public void A_door_opens_and_shuts_at_its_hours()
    {
        using var game = TestGame.Start("Scenes/Street_CityPort");
        game.Play(0.5f);
        var bar = (Template)game.Assets.ReadText("<Object name='Bar'><InteractiveScene destination='Ancla_Exit' /><InteractiveSceneDoor /></Object>")!;
        var door = bar.Instantiate<InteractiveSceneDoor>()!;
        foreach (var (hour, opens) in new[] { (3, false), (4, true), (18, true), (19, false) })
        {
            TimeManager.get.CheatForceSetTime((hour + 0.02f) / 24);
            game.Play(0.2f);
            Assert.Equal((hour, opens), (hour, door.IsOpen));
        }
    }

    [Theory]
    [InlineData(SceneType.Street_CityCenter, "PanSol", "Open from 8:00am to 8:00pm.")]
    [InlineData(SceneType.Street_CityCenter, "Flora", "Open from 10:00am to 8:00pm.")]
    [InlineData(SceneType.Street_CityCenter, "StreetCenter_Lumen", "Closed. Open every day from 10:00am to 8:00pm.")]
    [InlineData(SceneType.Street_CityPort, "DayStall", "Open from 10:00am to 8:00pm.")]
    public void A_shut_door_counter_or_stall_says_its_own_hours(SceneType street, string shop, string words)
    {
        using var game = TestGame.StartAt(street, 21);
        Assert.True(game.StandAt(game.Scenes.FindObject(shop)!.GetInChildren<InteractiveSpot>()!));
        Assert.Contains(words, game.Scenes.FindAll<UIWorldTooltipsText>().Select(sign => sign.Object.GetInChildren<Label>()!.Text));
    }
}
