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

    [Theory]
    [InlineData("Duel Ziggy")]
    [InlineData("Lift weights (50 energy)")]
    public void No_round_is_lost_while_the_window_asks_whether_to_close(string hint)
    {
        using var game = TestGame.StartAt(SceneType.Street_Beach, 17);
        DataManager.get.db.Variable.SetVariable("Dancing_Challenge_tutorial_seen", 1);
        game.Use(hint);
        game.Play(1);
        for (int push = 0; push < 5; push++)
            game.Press(Key.Space);
        var pastime = GameStateManager.get.currentState;
        Assert.False(ClosingQuestion.MayClose());
        game.Play(20);
        game.Click("Stay");
        game.Play(0.5f);
        Assert.Same(pastime, GameStateManager.get.currentState);
        game.PlayUntil(() => GameStateManager.get.currentState != pastime);
    }

    [Fact]
    public void The_question_whether_to_close_comes_once_the_keys_can_answer_it()
    {
        using var game = TestGame.StartAt(SceneType.Street_Beach, 17);
        var done = game.Hear("ExerciseDone");
        game.Use("Lift weights (50 energy)");
        game.Play(1);
        while (done.Count == 0)
            game.Press(Key.Space);
        Assert.False(ClosingQuestion.MayClose());
        game.PlayUntil(() => UIManager.get.popups.IsAsking);
        game.Play(0.5f);
        game.Press(Key.Escape);
        game.WaitForFreeRoam();
        Assert.False(UIManager.get.popups.IsAsking);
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
