/*
 * Plays the way from program start to the main menu as a player would, by clicks, keys and waiting
 * for scenes. The tests start the game on an empty TestGame, or take one that is already started,
 * and then look at buttons, device and clock. Where something must outlast a restart, two games
 * run one after the other on the same saves folder, and the first is disposed before the second
 * opens.
 */
using Clipcaster.Engine.Audio;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.FreeRoam;

namespace Clipcaster.Game.Tests.Core;

public class BootTests
{
    [Fact]
    public void The_game_goes_from_the_logo_over_the_title_to_the_menu()
    {
        string saves = Directory.CreateTempSubdirectory("clipcaster-boot").FullName;
        using (var game = TestGame.Empty(saves))
        {
            ClipcasterGame.Start(game);
            game.WaitForScene("Splashscreen");
            Assert.InRange(game.Clock.RealTime, 2.5, 4);
            game.Frames(5);
            // The clock runs on from the start, so the way to the menu is measured from the click.
            double pressed = game.Clock.RealTime;
            game.Click("Start");
            game.WaitForScene("MainMenu");
            game.PlayUntilLoaded();
            Assert.InRange(game.Clock.RealTime - pressed, 0, 1.8);
            Assert.False(game.Get<RenderWorld>().IsCovered);
            Assert.Equal(FreeRoamStates.NoControl, GameStateManager.get.currentState?.Name);
        }
        // With the same saves folder this is a second start, for which the logo may take half a
        // second at most instead of at least 2.5.
        using (var game = TestGame.Empty(saves))
        {
            ClipcasterGame.Start(game);
            game.WaitForScene("Splashscreen");
            // Whoever has seen the logo wants to play.
            Assert.InRange(game.Clock.RealTime, 0, 0.5);
        }
        Directory.Delete(saves, recursive: true);
    }

    [Fact]
    public void The_title_follows_the_preferences_and_the_menu_keeps_the_window_as_it_is()
    {
        string saves = Directory.CreateTempSubdirectory("clipcaster-boot").FullName;
        using (TestGame.Start(saves: saves))
        {
            LocaleManager.ChangeLocaleLanguege("es");
            SettingsManager.GameSettings.IsFullscreen = true;
            PlayerPrefsCustom.SetFloat("generalVolume", 0);
            PlayerPrefsCustom.Save();
        }
        // What the first game saved must hold as early as the title: full screen, a general volume
        // of 0 as -80 on the mixer, and Spanish, which the label clicked below proves.
        using (var game = TestGame.Empty(saves))
        {
            ClipcasterGame.Start(game);
            game.WaitForScene("Splashscreen");
            game.Frames(5);
            Assert.True(game.Device.FullScreen);
            Assert.Equal(-80, game.Get<AudioMixer>().Master.Volume);
            // The player's key for the full screen works here, too.
            game.Device.FullScreen = false;
            game.Click("Haz clic para empezar");
            game.WaitForScene("MainMenu");
            game.PlayUntilLoaded();
            // Loading the menu must not bring back the saved full screen; the setting follows the
            // window instead.
            Assert.False(game.Device.FullScreen);
            Assert.False(SettingsManager.GameSettings.IsFullscreen);
        }
        Directory.Delete(saves, recursive: true);
    }

    [Fact]
    public void The_news_show_once_and_lead_back_to_the_menu()
    {
        using var game = TestGame.Empty();
        ClipcasterGame.Start(game, "Scenes/MainMenu");
        game.PlayUntil(() => game.Scenes.Find<UIMainMenuVersionUpdatePanel>() != null, what: "The news");
        game.PlayUntilLoaded();
        game.Press(Key.Enter);
        game.Play(0.5f);
        Assert.Null(game.Scenes.Find<UIMainMenuVersionUpdatePanel>());
        Assert.True(game.CanClick("New game"));

        game.Click("What's new");
        game.Play(0.5f);
        Assert.NotNull(game.Scenes.Find<UIMainMenuVersionUpdatePanel>());
        // The first Escape closes the news, the second asks whether to leave.
        game.Press(Key.Escape);
        game.Play(0.5f);
        game.Press(Key.Escape);
        game.Play(0.5f);
        Assert.True(game.CanClick("Stay"));
        game.Click("Leave");
        game.Play(0.5f);
        Assert.True(game.Device.QuitRequested);
    }

    [Fact]
    public void Whoever_asks_for_the_menu_twice_still_gets_there()
    {
        using var game = TestGame.Start();
        Loader.LoadMainMenu();
        game.Frames(3);
        // Only three frames lie between the two requests, with no wait for the first to finish
        // loading.
        Loader.LoadMainMenu();
        game.PlayUntilLoaded();
        Assert.True(game.CanClick("New game"));
    }

    [Fact]
    public void The_menu_speaks_spanish()
    {
        using var game = TestGame.Empty();
        // Set before Start, so the menu has to take its language from the device, as the test
        // chooses none.
        game.Device.Language = "es";
        ClipcasterGame.Start(game, "Scenes/MainMenu");
        game.Frames(2);
        game.PlayUntilLoaded();
        // The news lie over the menu on a fresh start and have to go before its buttons can be
        // clicked.
        game.Press(Key.Escape);
        game.Play(0.3f);
        Assert.True(game.CanClick("Nueva partida"));
    }
}
