using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.WholeGame;

/// <summary>What may break into any state of the game. Each kind is a class, so that they run side by side.</summary>
public abstract class InterruptionTests
{
    [Fact]
    public void The_player_walks_on_afterwards_whatever_they_were_doing()
    {
        using var game = TestGame.WithEverything();
        game.FrameTime = 0.1f;
        foreach (string state in StateOpeners.All(game))
        {
            StateOpeners.Enter(game, state);
            Interrupt(game);
            Assert.All(game.TakeErrors(), error => Assert.Fail($"{state}: {error}"));
        }
    }

    /// <summary>As the picture fades, behind the loading screen, and as the new place wakes.</summary>
    [Fact]
    public void And_also_on_the_way_from_one_place_to_another()
    {
        using var game = TestGame.WithEverything();
        game.FrameTime = 0.1f;
        game.Reload();
        bool hadArrived = false;
        for (int frames = 0; !hadArrived; frames++)
        {
            game.Travel(SceneType.Shop_Tomos);
            game.GetBackToWalking();
            GameStateChangeScene.TravelTo(new WalkPointName("StreetCenter_Lumen"));
            game.Frames(frames);
            hadArrived = !QuorelController.IsLoading && !UILoading.IsActive;
            InterruptJourney(game);
            Assert.All(game.TakeErrors(), error => Assert.Fail($"After {frames} frames: {error}"));
        }
    }

    protected abstract void Interrupt(TestGame game);

    /// <summary>Where two loadings meet, either may win, as long as the player walks on.</summary>
    protected virtual void InterruptJourney(TestGame game) => Interrupt(game);

    public class NightFalls : InterruptionTests
    {
        protected override void Interrupt(TestGame game)
        {
            var clock = TimeManager.get;
            int today = (int)clock.Time.Value;
            clock.TimeLeap(today + (clock.HourDayEnds + 0.01f) / clock.HoursPerDay - clock.Time.Value);
            game.Play(2);
            game.GetBackToWalking();
            Assert.Equal((today + 1, SceneType.Home_Basic), ((int)TimeManager.get.Time.Value, SceneManager.get.currentScene));
        }
    }

    public class PlaceChanges : InterruptionTests
    {
        protected override void Interrupt(TestGame game)
        {
            game.Travel(SceneType.CityHall_Office);
            game.GetBackToWalking();
        }

        protected override void InterruptJourney(TestGame game)
        {
            SceneManager.get.LoadScene(SceneType.CityHall_Office);
            game.GetBackToWalking();
        }
    }

    [Collection(LongestFirst.Long)]
    public class GameIsReloaded : InterruptionTests
    {
        protected override void Interrupt(TestGame game)
        {
            game.Reload();
            game.GetBackToWalking();
        }

        protected override void InterruptJourney(TestGame game)
        {
            Loader.LoadMainMenu();
            game.GetBackToWalking();
        }
    }

    public class WindowIsClosed : InterruptionTests
    {
        protected override void Interrupt(TestGame game)
        {
            // Whoever falls asleep is not asked: the game would end as soon as the night is saved.
            var state = GameStateManager.get.currentState;
            bool isAsleep = state is GameStateSleepProgress or GameStateDayEnds || state?.Name == FreeRoamStates.Faint;
            if (!isAsleep && !ClosingQuestion.MayClose())
            {
                game.PlayUntil(() => game.Shows("Stay"), what: "The question");
                game.Play(0.5f);
                game.Click("Stay");
            }
            game.GetBackToWalking();
            Assert.False(game.Device.QuitRequested);
        }
    }
}
