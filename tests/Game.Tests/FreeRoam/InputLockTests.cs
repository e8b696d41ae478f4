using Clipcaster.Engine.Input;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.FreeRoam;

public class InputLockTests
{
    [Fact]
    public void No_lock_outlives_its_scene()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        GameStateManager.get.LockInputIfIdle(true, LockInputPriority.High);
        game.Travel(SceneType.Street_CityCenter);
        game.Press(Key.Escape);
        game.WaitForScreen<UIMobileMenu>();
    }

    [Fact]
    public void Who_is_busy_when_the_day_ends_faints_afterwards()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var states = GameStateManager.get;
        states.LockInputIfIdle(true, LockInputPriority.High);
        TimeManager.get.TimeLeap(20.1f / 24);
        game.Play(0.5f);
        Assert.IsType<GameStateIdle>(states.currentState);
        states.LockInputIfIdle(false, LockInputPriority.High);
        game.Frames(2);
        Assert.IsType<GameStatePlayAnimation>(states.currentState);
    }
}
