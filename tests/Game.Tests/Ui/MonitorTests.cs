using Clipcaster.Engine.Interface;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Tests.Ui;

public class MonitorTests
{
    sealed class Ear(List<string> heard) : IGameEventListener
    {
        public void OnBroadcast(GameEventData data) => heard.Add($"{data.GetEvent()!.Name} {((MonitorScreenEventData)data).screenID}");

        public string? GetObjectName() => "Ear";
    }

    [Fact]
    public void The_monitor_at_home_shows_only_what_is_meant_for_computers()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var screen = (Template)game.Assets.ReadText("<Object name='Upload'><Canvas /><UIScreen /></Object>")!;
        var monitors = UIManager.get.monitorScreens;
        foreach (var (id, shown) in new[] { (MonitorScreenID.AFKBar, false), (MonitorScreenID.PC, true) })
        {
            monitors.ShowScreen(screen, id, 0, 0);
            game.Play(0.1f);
            Assert.Equal(shown ? monitors.Picture : null, game.Scenes.Find<WorldPicture>()?.Canvas);
        }
        monitors.HideScreen();
        game.Play(0.1f);
        Assert.Null(game.Scenes.Find<WorldPicture>());
    }

    [Fact]
    public void A_monitor_keeps_its_screen_when_the_time_of_another_is_up()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var heard = new List<string>();
        foreach (string channel in new[] { "MonitorScreenStarted", "MonitorScreenEnded" })
            game.Assets.Load<MonitorScreenEvent>(channel)!.AddListener(new Ear(heard));
        var screen = (Template)game.Assets.ReadText("<Object name='Upload'><Canvas /><UIScreen /></Object>")!;
        var monitors = UIManager.get.monitorScreens;
        monitors.ShowScreen(screen, MonitorScreenID.PC, 0, 1);
        monitors.ShowScreen(screen, MonitorScreenID.AFKBar, 0, 0);
        game.Play(2);
        Assert.NotNull(monitors.Picture);
        monitors.HideScreen();
        Assert.Null(monitors.Picture);
        Assert.Equal(["MonitorScreenStarted PC", "MonitorScreenEnded PC", "MonitorScreenStarted AFKBar", "MonitorScreenEnded AFKBar"], heard);
    }
}
