using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;
using SkiaSharp;

namespace Clipcaster.Game.Tests.Ui;

public class SettingsTests
{
    static TestGame Start()
    {
        var game = TestGame.WithoutScene();
        GameStateManager.get.ChangeGameState(FreeRoamStates.NoControl);
        GameStateManager.get.ChangeGameState(FreeRoamStates.Settings);
        game.Play(0.5f);
        return game;
    }

    [Fact]
    public void Settings_are_kept_when_saved_and_forgotten_otherwise()
    {
        using var game = Start();
        Assert.Equal(TextSpeed.Normal, SettingsManager.GameSettings.CurrentTextSpeed);
        // The first arrow key finds the first setting, the next ones change it.
        game.Press(Key.Down);
        game.Press(Key.Right);
        game.Press(Key.Down);
        game.Press(Key.Right);
        Assert.True(game.Shows(LocaleManager.getLiteral("_ui_settings_unsaved")));
        game.Press(Key.X);
        Assert.False(game.Shows(LocaleManager.getLiteral("_ui_settings_unsaved")));
        Assert.Equal("English", Shown("LanguageChoice"));
        game.Press(Key.Up);
        game.Press(Key.Right);
        game.Press(Key.Y);
        game.Play(0.5f);
        game.Press(Key.Enter);
        game.Play(0.5f);
        Assert.Equal((TextSpeed.Fast, "en"), (SettingsManager.GameSettings.CurrentTextSpeed, LocaleManager.currentLanguage));
        Assert.Null(UIManager.get.currentScreen);

        GameStateManager.get.ChangeGameState(FreeRoamStates.Settings);
        game.Play(0.5f);
        game.Press(Key.E);
        game.Drag("MusicVolume", new(-70, 0));
        Assert.Equal(0.25f, SoundManager.get.MusicVolume, 2);
        game.Press(Key.Escape);
        game.Play(0.2f);
        Assert.Equal(1, SoundManager.get.MusicVolume);

        string Shown(string setting) => game.Get<InterfaceStage>().Find(setting).Object.Find("Value")!.Get<Label>()!.Text;
    }

    [Fact]
    public void The_tabs_name_the_buttons_of_the_device_in_use()
    {
        using var game = Start();
        Assert.Equal("Q", Key());
        game.Input.ButtonDown(GamepadButton.Down);
        game.Frames(2);
        Assert.Equal("LB", Key());

        string Key() => game.Get<InterfaceStage>().Find("LeftKey").Object.Get<KeyCap>()!.Control!.Label;
    }

    [Fact]
    public void The_mouse_alone_changes_the_language()
    {
        using var game = Start();
        game.Click(game.Get<InterfaceStage>().Find("LanguageChoice").Object.Find("More")!.Get<Area>()!);
        game.Click("Save");
        game.Play(0.5f);
        game.Click("Keep");
        game.Play(0.5f);
        Assert.Equal("es", LocaleManager.currentLanguage);
        Assert.Null(UIManager.get.currentScreen);
    }

    [Fact]
    public void Full_screen_is_chosen_here_as_by_its_key()
    {
        using var game = TestGame.Start();
        game.Click("Settings");
        game.WaitForScreen<UISettings>();
        game.Play(0.5f);
        var row = game.Get<InterfaceStage>().Find("ScreenMode").Object;
        // What the key does meanwhile is no change that waits to be saved.
        foreach (bool full in (bool[])[true, false])
        {
            game.Device.FullScreen = full;
            game.Play(0.5f);
            Assert.Equal((full ? 1 : 0, false), (row.GetInChildren<UISlider>()!.LastSliderValue, ((UISettings)UIManager.get.currentScreen!).HasChanges()));
        }
        game.Click(row.Find("More")!.Get<Area>()!);
        game.Click("Save");
        game.Play(0.5f);
        Assert.False(game.Device.FullScreen);
        game.Click("Keep");
        game.Play(0.5f);
        Assert.True(game.Device.FullScreen && SettingsManager.GameSettings.IsFullscreen);
    }

    [Fact]
    public void Whoever_came_by_keys_loses_no_key_press_to_find_the_focus()
    {
        using var game = TestGame.Start();
        game.Play(1);
        game.Press(Key.Down);
        game.Press(Key.Enter);
        game.WaitForScreen<UISettings>();
        game.Play(0.5f);
        game.Press(Key.Down);
        Assert.Equal("LanguageChoice", EventSystem.Current.Selected?.Name);
    }

    [Fact]
    public void What_was_changed_is_not_lost_to_the_credits()
    {
        using var game = TestGame.Start();
        game.Click("Settings");
        game.WaitForScreen<UISettings>();
        game.Press(Key.Down);
        game.Press(Key.Right);
        game.Click("Credits");
        game.Play(0.5f);
        game.Click("Keep");
        game.WaitForScreen<UICredits>();
        Assert.Equal(TextSpeed.Fast, SettingsManager.GameSettings.CurrentTextSpeed);
    }

    [Fact]
    public void A_photo_that_is_gone_leaves_no_frame_of_the_credits_empty()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        using var bitmap = new SKBitmap(16, 9);
        foreach (var (number, trend) in DataManager.get.db.TrendData.Fill().Take(24).Index())
        {
            var used = trend.GetVariation();
            (used.image_section, used.image_id) = (SocivaPostDB.ImageFolder, SocivaPostDB.ImageIdOf(number));
            if (number % 6 == 0)
                SaveGamedataManager.get.SaveTexture(GameManager.GameId, used.image_section, used.image_id, SKImage.FromBitmap(bitmap));
        }
        GameStateManager.get.ChangeGameState(FreeRoamStates.Credits);
        game.Play(1.5f);
        Assert.All([1, 2, 3, 4], frame => Assert.NotNull(UIManager.get.currentScreen!.Object.Find($"Photo{frame}")!.Get<Picture>()!.Sprite));
    }
}
