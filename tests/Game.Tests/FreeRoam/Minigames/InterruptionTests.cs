using Clipcaster.Engine.Input;
using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Input;
using Clipcaster.Game.Items;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.FreeRoam;

public class InterruptionTests
{
    [Theory]
    [InlineData(SceneType.Bar_Ancla, "Play darts")]
    [InlineData(SceneType.Street_Beach, "Paint the wall")]
    [InlineData(SceneType.Street_CityHall, "Take a scooter")]
    public void The_night_ends_a_pastime_with_one_faint_and_the_summary(SceneType place, string hint)
    {
        using var game = TestGame.StartAt(place, 20);
        game.Give("item_spray");
        game.Give("item_scooter_permit", InventorySpace.Wallet);
        game.Use(hint);
        game.Play(1);
        Assert.IsNotType<GameStateIdle>(GameStateManager.get.currentState);

        TimeManager.get.TimeLeap(TimeManager.get.HourDayEnds / 24f - TimeManager.get.Time.Value + 0.001f);
        game.WaitForState(FreeRoamStates.Faint);
        game.Play(1);
        Assert.False(UIManager.get.currentScreen.Exists());
        Assert.False(PlayerManager.get.CharacterBase!.IsHiding);
        Assert.Empty(game.Scenes.FindAll<Vehicle>());
        game.WaitForScreen<UIDailySummary>();
    }

    [Fact]
    public void Free_roam_hears_its_own_keys_alone_whatever_was_left_switched_on_or_off()
    {
        using var game = TestGame.StartAt(SceneType.Street_CityHall, 9);
        game.Give("item_unicycle", InventorySpace.Wallet);
        game.Press(Key.H);
        InputManager.inputs.Walking.Disable();
        InputManager.inputs.UI.Enable();

        GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
        game.WaitForFreeRoam();
        Assert.False(InputManager.inputs.UI.enabled);
    }
}
