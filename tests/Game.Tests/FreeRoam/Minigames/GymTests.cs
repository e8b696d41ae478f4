using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.FreeRoam;

public class GymTests
{
    static EnergyDataManager Energy => DataManager.get.energy;

    static TestGame AtTheGym(float hour = 10)
    {
        var game = TestGame.StartAt(SceneType.Street_Beach, hour);
        DataManager.get.db.Variable.SetVariable(Gates.WorkTires, 1);
        return game;
    }

    [Theory]
    [InlineData("Do push-ups (50 energy)", 0.4f, 110)]
    [InlineData("Do dips (50 energy)", 0.9f, 100)]
    public void Two_calm_taps_a_second_finish_the_exercise_that_raises_the_energy(string machine, float secondsBetweenTaps, int maximum)
    {
        using var game = AtTheGym();
        var done = game.Hear("ExerciseDone");
        Energy.SetNewExerciseNumber(9);
        game.Use(machine);
        var screen = game.WaitForScreen<UIExercise>();
        Assert.Equal(50, Energy.CurrentEnergy, 1f);

        Action[] presses = [() => game.Press(Key.Space), () => game.Press(GamepadButton.South), () => game.Click("Cheer")];
        for (int tap = 0; tap < 60 && screen.Exists(); tap++)
        {
            presses[tap % 3]();
            game.Play(secondsBetweenTaps);
        }
        game.WaitForFreeRoam();
        Assert.InRange(TimeManager.get.Time.Hour + TimeManager.UIHourOffset, 11, 12);
        Assert.Equal(maximum, Energy.GetCurrentMaxEnergy);
        Assert.Equal(maximum > 100 ? (1, 0) : (0, 9), (done.Count, Energy.GetCurrentExercises));
    }

    [Theory]
    [InlineData(0, 100)]
    [InlineData(1, 50)]
    public void Only_who_has_begun_pays(int pushes, int left)
    {
        using var game = AtTheGym();
        game.Use("Lift weights (50 energy)");
        game.WaitForScreen<UIExercise>();
        for (int push = 0; push < pushes; push++)
            game.Press(Key.Space);
        game.Press(Key.Escape);
        game.WaitForFreeRoam();
        Assert.Equal(left, Energy.CurrentEnergy, 1f);
    }

    [Fact]
    public void Whoever_hammers_on_after_an_exercise_does_not_pay_for_another()
    {
        using var game = AtTheGym();
        var done = game.Hear("ExerciseDone");
        game.Use("Lift weights (50 energy)");
        game.WaitForScreen<UIExercise>();
        Hammer(until: () => done.Count > 0);
        Hammer(until: () => false);
        Assert.Equal((1, 50), (done.Count, (int)MathF.Round(Energy.CurrentEnergy)));

        game.Play(1.2f);
        game.Press(Key.Space);
        game.WaitForScreen<UIExercise>();

        void Hammer(Func<bool> until)
        {
            for (int tap = 0; tap < 40 && !until(); tap++)
            {
                game.Press(Key.Space);
                game.Play(0.15f);
            }
        }
    }

    [Fact]
    public void Nobody_is_promised_more_energy_than_there_is()
    {
        using var game = AtTheGym();
        var done = game.Hear("ExerciseDone");
        Energy.saveGameEnergy.energy_max = Energy.MaxEnergy;
        Energy.SetNewExerciseNumber(9);
        game.Use("Lift weights (50 energy)");
        game.WaitForScreen<UIExercise>();
        Assert.True(game.Shows("You can't get any fitter"));
        for (int tap = 0; tap < 40 && done.Count == 0; tap++)
        {
            game.Press(Key.Space);
            game.Play(0.15f);
        }
        Assert.Empty(NotificationManager.get.GetNotifications(NotificationQueueType.EnergyModified));
    }

    [Fact]
    public void A_tap_in_each_of_four_frames_a_second_fills_the_bar_in_good_time()
    {
        using var game = AtTheGym();
        var done = game.Hear("ExerciseDone");
        game.Use("Lift weights (50 energy)");
        game.Play(1);
        for (int frame = 0; frame < 24; frame++)
        {
            game.Input.KeyDown(Key.Space);
            game.Input.KeyUp(Key.Space);
            game.Step(0.25f);
        }
        Assert.Single(done);
    }

    [Fact]
    public void A_tired_player_is_turned_away()
    {
        using var game = AtTheGym();
        Energy.ModifyEnergy(-60);
        var refusals = game.HearRefusals();
        game.Use("Lift weights (50 energy)");
        game.WaitForFreeRoam();
        Assert.Equal(["_error_message_not_enough_energy"], refusals);
    }

    [Fact]
    public void Being_called_away_in_the_last_second_gives_the_input_back()
    {
        using var game = AtTheGym();
        game.Use("Lift weights (50 energy)");
        game.Play(1);
        game.Press(Key.Space);
        game.PlayUntil(() => !InputManager.inputs.UI.enabled);
        GameStateManager.get.ChangeGameState(FreeRoamStates.Pause);
        game.Play(1.5f);
        Assert.True(EventSystem.Current.SendNavigationEvents);
        game.Press(Key.Escape);
        game.WaitForFreeRoam();
    }

    [Fact]
    public void The_night_ends_an_exercise()
    {
        using var game = AtTheGym();
        game.Use("Lift weights (50 energy)");
        game.Play(1);
        TimeManager.get.CheatForceSetTime(0.99f);
        game.WaitForState(FreeRoamStates.Faint);
        Assert.False(PlayerManager.get.CharacterBase!.isAnchored);
        Assert.Equal(1, PlayerManager.get.animator!.Speed);
    }
}
