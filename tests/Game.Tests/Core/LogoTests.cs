using Clipcaster.Engine.Videos;

namespace Clipcaster.Game.Tests.Core;

public class LogoTests
{
    [Fact]
    public void The_logo_plays_and_leads_to_the_title_even_when_it_is_missing()
    {
        using var game = TestGame.Empty();
        ClipcasterGame.Start(game);
        game.Play(1);
        Assert.True(game.Scenes.Find<VideoPlayer>()!.IsPlaying);
        game.WaitForScene("Splashscreen", atMost: 4);

        game.Scenes.Load(ClipcasterGame.FirstScene, _ => game.Scenes.Find<VideoPlayer>(includeInactive: true)!.Source = "NoMovie");
        game.Play(0.2f);
        Assert.Contains(game.TakeErrors(), error => error.Contains("NoMovie"));
        game.WaitForScene("Splashscreen", atMost: 1);
    }
}
