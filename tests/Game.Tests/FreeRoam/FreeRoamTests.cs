using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Core;
using Clipcaster.Game.Data;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.FreeRoam.Phone;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.FreeRoam;

/// <summary>What can be reached from free roam, with the keys alone and with the mouse alone.</summary>
public class FreeRoamTests
{
    static string State => GameStateManager.get.currentState!.Name;

    static TestGame AtHome()
    {
        var game = TestGame.Start("Scenes/Home_Basic");
        game.PlayUntil(() => State == "GameStateIdle");
        game.Play(0.5f);
        return game;
    }

    static void Picture(TestGame game, string name)
    {
        if (Environment.GetEnvironmentVariable("CLIPCASTER_PICTURES") is not { } folder)
            return;
        foreach (var (width, height) in new[] { (1280, 720), (1920, 1080), (1024, 768) })
            game.SavePicture(Path.Combine(folder, $"{name}-{width}x{height}.png"), width, height);
    }

    [Fact]
    public void Phone_and_pause_open_and_close_with_their_keys()
    {
        using var game = AtHome();
        Picture(game, "hud");
        game.Press(Key.F);
        game.Play(0.6f);
        Assert.IsType<UIMobile>(UIManager.get.currentScreen);
        Picture(game, "phone");
        game.Press(Key.Escape);
        game.Play(0.6f);
        Assert.Equal("GameStateIdle", State);

        game.Press(Key.Escape);
        game.Play(0.6f);
        Assert.IsType<UIMobileMenu>(UIManager.get.currentScreen);
        Assert.False(SoundManager.get.MusicEnabled);
        Picture(game, "pause");
        game.Press(Key.Escape);
        game.Play(0.6f);
        Assert.Equal("GameStateIdle", State);
        Assert.True(SoundManager.get.MusicEnabled);
    }

    [Fact]
    public void A_letter_is_read_and_put_away()
    {
        using var game = AtHome();
        bool closed = false;
        UIMessage.Show(LocaleKey.Parse("_ui_pause_title"), LocaleKey.Parse("_ui_daily_summary_no_videos"), () => closed = true);
        game.Play(0.6f);
        Picture(game, "message");
        Assert.False(closed);
        game.Press(Key.Enter);
        game.Play(0.6f);
        Assert.True(closed);
        Assert.Equal("GameStateIdle", State);
    }
}
