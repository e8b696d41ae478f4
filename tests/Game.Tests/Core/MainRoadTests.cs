using System.Numerics;
using Clipcaster.Engine.Input;
using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.Core;

/// <summary>From the menu through a day and back, as a player does it.</summary>
public class MainRoadTests
{
    [Fact]
    public void A_game_goes_on_where_the_night_has_saved_it()
    {
        string saves = Directory.CreateTempSubdirectory("clipcaster-test").FullName;
        string id;
        float money;
        Vector3 bed;
        using (var game = TestGame.Start(saves: saves))
        {
            Assert.False(game.CanClick("Load game"));
            game.BeginNewGame();
            Assert.IsType<GameStateIdle>(GameStateManager.get.currentState);
            Assert.False(SaveGamedataManager.get.ExistsAnySavegame());

            DataManager.get.money.AddMoney(77);
            (id, money) = (GameManager.GameId, DataManager.get.money.GetMoney());
            game.GoToBed();
            bed = PlayerManager.get.Player!.Position;
            game.ReadSummary();
            game.PlayUntilLoaded();
            Assert.Equal(1, (int)TimeManager.get.Time.Value);
        }
        using (var game = TestGame.Start(saves: saves))
        {
            game.Click("Continue");
            game.PlayUntil(() => SceneManager.get is { currentScene: SceneType.Home_Basic });
            game.PlayUntilLoaded();
            Assert.Equal((id, money, 1), (GameManager.GameId, DataManager.get.money.GetMoney(), (int)TimeManager.get.Time.Value));
            Assert.InRange(Vector3.Distance(bed, PlayerManager.get.Player!.Position), 0.3f, 1.6f);

            game.PlayUntil(() => GameStateManager.get.currentState is GameStateIdle);
            game.Play(0.5f);
            Assert.False(game.Shows("Go to bed"));
            game.Press(Key.Escape);
            game.Play(0.5f);
            // Nothing is lost so early, so nobody asks.
            game.Click("Main menu");
            game.WaitForScene("MainMenu");
            game.PlayUntilLoaded();
            game.Click("Load game");
            game.Play(0.5f);
            // The first of the list has the focus.
            game.Press(Key.Y);
            game.Play(0.5f);
            game.Click("Yes");
            game.PlayUntil(() => !SaveGamedataManager.get.ExistsAnySavegame());
            game.Play(0.5f);
            Assert.False(game.CanClick("Load game"));
        }
        Directory.Delete(saves, recursive: true);
    }

    [Fact]
    public void A_night_that_cannot_be_saved_is_told_and_leaves_the_last_save()
    {
        using var game = TestGame.Start();
        game.BeginNewGame();
        game.SleepThroughNight();
        string slot = SaveGamedataManager.get.GetAllSavegames().Single();
        byte[] before = File.ReadAllBytes(slot);

        game.Get<Disk>().BeforeStep = _ => throw new IOException("The disk is full.");
        game.GoToBed();
        game.ReadSummary(() => UIManager.get.popups.IsAsking);
        game.Get<Disk>().BeforeStep = null;
        Assert.Contains(game.TakeErrors(), error => error.Contains("Something was wrong with the save"));
        Assert.Equal(before, File.ReadAllBytes(slot));
        // The morning waits behind the question.
        game.Play(3);
        game.Click("Play on");
        game.ReadSummary();
        game.PlayUntilLoaded();
        Assert.Equal(before, File.ReadAllBytes(slot));
        Assert.Equal("GameStateIdle", GameStateManager.get.currentState?.Name);
    }

    [Fact]
    public void A_summary_that_fails_holds_up_neither_the_save_nor_the_morning()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var channel = DataManager.get.vidoraChannel;
        // The new day is announced just before the summary.
        var dawn = new SceneObject("Dawn").Add<GameEventListener>();
        dawn.SetEvent(TimeManager.get.GetTimeEvent(TimeManager.ETimeEvent.Day)!, _ => DataManager.get.vidoraChannel = null!);
        game.GoToBed();
        game.ReadSummary();
        DataManager.get.vidoraChannel = channel;
        game.PlayUntilLoaded();
        Assert.NotEmpty(game.TakeErrors());
        Assert.True(SaveGamedataManager.get.ExistsAnySavegame());
        Assert.Equal("GameStateIdle", GameStateManager.get.currentState?.Name);
    }

    [Fact]
    public void Ten_nights_pass_one_after_the_other()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        for (int day = 1; day <= 10; day++)
        {
            game.SleepThroughNight();
            Assert.Equal((day, 0), ((int)TimeManager.get.Time.Value, TimeManager.get.Time.Hour));
            Assert.IsType<GameStateIdle>(GameStateManager.get.currentState);
        }
        Assert.Equal(DataManager.get.saveGame.money, SaveGamedataManager.get.GetMostRecentMeta()!.Money);
    }

    [Fact]
    public void A_damaged_game_leads_back_to_the_menu_and_stays_as_it_is()
    {
        string saves = Directory.CreateTempSubdirectory("clipcaster-test").FullName;
        string slot;
        using (var game = TestGame.Start(saves: saves))
        {
            game.BeginNewGame();
            game.SleepThroughNight();
            slot = SaveGamedataManager.get.GetAllSavegames().Single();
        }
        byte[] damaged = File.ReadAllBytes(slot)[..^100];
        File.WriteAllBytes(slot, damaged);
        using (var game = TestGame.Start(saves: saves))
        {
            game.Click("Continue");
            game.WaitForScene("Home_Basic");
            game.WaitForScene("MainMenu");
            game.PlayUntilLoaded();
            game.TakeErrors();
            game.Play(0.5f);
            game.Click("Yes");
            game.Play(0.5f);
            Assert.True(game.CanClick("New game"));
            Assert.Equal(damaged, File.ReadAllBytes(slot));
        }
        Directory.Delete(saves, recursive: true);
    }
}
