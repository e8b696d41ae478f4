namespace Clipcaster.Game.Tests.Core;

public sealed class ReportTests
{
    [Theory]
    [InlineData("")]
    [InlineData("reportHost='localhost:1'")]
    public void Reports_need_a_host_and_harm_nobody_when_it_is_away(string host)
    {
        using var game = TestGame.Empty();
        var lines = new List<string>();
        game.Log.Written += line => lines.Add(line.Message);
        var reporter = ((Template)game.Assets.ReadText($"<Object name='Reports'><ReportLog {host} /></Object>")!).Instantiate().Get<ReportLog>();
        game.Frames(2);
        Log.Exception(new InvalidOperationException("Oops"));
        game.TakeErrors();

        Assert.Equal(host != "", reporter.Exists());
        if (host != "")
            game.PlayUntil(
                () =>
                {
                    Thread.Sleep(1);
                    return lines.Count(line => line.Contains("localhost:1")) == 2;
                },
                3000,
                "The end of both attempts"
            );
    }
}
